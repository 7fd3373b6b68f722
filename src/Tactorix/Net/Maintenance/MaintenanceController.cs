using Tactorix.Config.GameConstants;

namespace Tactorix.Net.Maintenance;

/// <param name="MaintenanceStartTime">Server time; <see cref="DateTime.MinValue"/> when nothing is planned.</param>
/// <param name="MaintenanceEndTime">Null if unknown.</param>
/// <param name="HasMaintenanceStartTime">Whether the start was near enough to warn players when the server was asked.</param>
public sealed record MaintenanceData(DateTime MaintenanceStartTime, DateTime? MaintenanceEndTime, bool HasMaintenanceStartTime)
{
    /// <summary>Whether players are to know of it now: it comes near or is under way.</summary>
    public bool IsDue => HasMaintenanceStartTime && !IsOver(MaintenanceEndTime);

    /// <summary>False for an unknown end.</summary>
    internal static bool IsOver(DateTime? end) => end <= DateTimeModule.ServerNow;
}

/// <summary>Provides the planned maintenance of the game server.</summary>
public interface IMaintenanceController
{
    event Action<MaintenanceData>? OnMaintenanceStatusUpdated;

    MaintenanceData CurrentMaintenanceData { get; }

    /// <summary>Sends a request now.</summary>
    void UpdateMaintenanceData();

    /// <summary>Stops the regular requests.</summary>
    void ResetTimer();
}

/// <summary>Sends requests regularly, at the interval in the constants.</summary>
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
        var isNear = planned.maintenance_start != default && planned.maintenance_start < announceFrom;
        var data = new MaintenanceData(
            planned.maintenance_start, planned.maintenance_end, isNear && !MaintenanceData.IsOver(planned.maintenance_end));
        if (data == CurrentMaintenanceData)
            return;
        CurrentMaintenanceData = data;
        OnMaintenanceStatusUpdated?.Invoke(data);
    });
}
