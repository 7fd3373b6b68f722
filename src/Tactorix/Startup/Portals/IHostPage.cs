namespace Tactorix.Startup.Portals;

/// <summary>The web page around the game. A program of its own has none.</summary>
public interface IHostPage
{
    /// <param name="functionCall">A line of script.</param>
    /// <param name="callback">The method that is to get the result; null for none.</param>
    /// <param name="sceneItemName">The item whose components have that method.</param>
    void Call(string functionCall, string? callback, string? sceneItemName);

    /// <summary>Shows the player of a portal where to sign in.</summary>
    void SetNeedToLogInState(Action onLoginClick);

    void SetAuthorizedState();
}
