using Tactorix.Config.GameConstants;

namespace Tactorix.Net.Maintenance;

/// <param name="MaintenanceStartTime">By the server's clock; the smallest date when nothing is planned.</param>
/// <param name="MaintenanceEndTime">Null if nobody knows.</param>
/// <param name="HasMaintenanceStartTime">Whether the start is so near that players should be told.</param>
public sealed record MaintenanceData(DateTime MaintenanceStartTime, DateTime? MaintenanceEndTime, bool HasMaintenanceStartTime);

/// <summary>Knows when the game server will be away.</summary>
public interface IMaintenanceController
{
    event Action<MaintenanceData>? OnMaintenanceStatusUpdated;

    MaintenanceData CurrentMaintenanceData { get; }

    /// <summary>Asks the server now.</summary>
    void UpdateMaintenanceData();

    /// <summary>Stops asking.</summary>
    void ResetTimer();
}

/// <summary>Asks again and again, as often as the constants say.</summary>
public sealed class MaintenanceController(ITimeHelper timeHelper) : IMaintenanceController
{
    private ITimeHelperEntry? _timeHelperEntry;

    public event Action<MaintenanceData>? OnMaintenanceStatusUpdated;

    public MaintenanceData CurrentMaintenanceData { get; private set; } = new(DateTime.MinValue, null, HasMaintenanceStartTime: false);

    public void StartTimer()
    {
        _timeHelperEntry = timeHelper.WaitUntil(DateTimeModule.now.AddMinutes(Constants.MinutesBeforeNewMaintenanceUpdate));
        _timeHelperEntry.GetPromise().Done(StartTimer);
        UpdateMaintenanceData();
    }

    public void ResetTimer()
    {
        _timeHelperEntry?.Stop();
        _timeHelperEntry = null;
    }

    public void UpdateMaintenanceData() => MaintenanceHandler.Instance.GetMaintenanceTime().Done(planned =>
    {
        var announceFrom = DateTimeModule.ServerNow.AddMinutes(Constants.MinutesBeforeMaintenanceInfoEnables);
        var data = new MaintenanceData(
            planned.maintenance_start, planned.maintenance_end, planned.maintenance_start != default && planned.maintenance_start < announceFrom);
        if (data == CurrentMaintenanceData)
            return;
        CurrentMaintenanceData = data;
        OnMaintenanceStatusUpdated?.Invoke(data);
    });
}
