namespace Tactorix.Player;

/// <summary>Lets the profile follow the player's choice of language. Registered once tables and profile are loaded.</summary>
public interface IProfileLanguage
{
    /// <param name="code">"en" and so on.</param>
    void ChangeLanguage(string code);
}
