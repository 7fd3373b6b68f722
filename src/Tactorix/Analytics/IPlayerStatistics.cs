namespace Tactorix.Analytics;

/// <summary>Notes what becomes of a player.</summary>
public interface IPlayerStatistics
{
    void SendLicenseConfirm(int version);

    void SendLeagueAchieved(int league);

    /// <summary>Tells the analytics service the player's ids with other services.</summary>
    /// <param name="adverId">The platform's id for advertisers.</param>
    /// <param name="apsData">What the attribution service knows of the install.</param>
    /// <param name="onSent">Runs when the service has them.</param>
    void SendPlayerForeginInfo(string appsId, string adverId, string apsData, Action onSent);
}
