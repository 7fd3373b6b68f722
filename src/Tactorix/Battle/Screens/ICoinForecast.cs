namespace Tactorix.Battle.Screens;

/// <summary>The displayed forecast of coins for the end of the round.</summary>
public interface ICoinForecast
{
    /// <summary>Keeps the forecast unchanged until the coins have been animated.</summary>
    void Lock();
}
