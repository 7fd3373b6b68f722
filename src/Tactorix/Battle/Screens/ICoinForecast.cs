namespace Tactorix.Battle.Screens;

/// <summary>The coins that the battle window promises for the end of the round.</summary>
public interface ICoinForecast
{
    /// <summary>Leaves the promise as it is until the coins have been counted on the screen.</summary>
    void Lock();
}
