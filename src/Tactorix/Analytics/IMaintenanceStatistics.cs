namespace Tactorix.Analytics;

/// <summary>Counts who wanted to play while the server was closed.</summary>
public interface IMaintenanceStatistics
{
    void SendLoginIdOnMaintenance(string loginId);
}
