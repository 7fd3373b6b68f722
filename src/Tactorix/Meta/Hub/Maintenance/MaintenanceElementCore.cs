/*
 * Holds what both countdowns share: the subscription to the maintenance controller, the announced
 * times and the text of the time left. Enabling the item subscribes and applies the current data;
 * UpdateVisual then passes due data to Init, which subclasses extend, and switches the item on or
 * off.
 */
using Tactorix.Net.Maintenance;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Hub.Maintenance;

/// <summary>Counts down to a maintenance that the server has announced. Its item begins switched on, and hides itself.</summary>
public abstract class MaintenanceElementCore : SceneNode
{
    protected const string MaintenanceIsAboutToStart = "#maintenance_about_to_start";

    // From the blueprint.
    private CurrentWindow currentWindow;
    private SceneItem _plate = null!; // off until there is something to show

    /// <summary>
    /// Remembers the time last drawn, so that the per-frame calls build a new string only when it
    /// would differ.
    /// </summary>
    private ShownSeconds _shown;

    public enum CurrentWindow
    {
        MainWindow = 0,
        BattlefieldWindow = 1,
    }

    protected IMaintenanceController? MaintenanceController { get; private set; }

    protected DateTime MaintenanceStartTime { get; private set; }

    protected DateTime? MaintenanceEndTime { get; private set; }

    protected bool IsOnHub => currentWindow == CurrentWindow.MainWindow;

    public void OnButtonClick() => ShowMaintenanceWindow();

    protected virtual void ShowMaintenanceWindow() => InfoWindow.ShowUpcomingMaintenance(MaintenanceStartTime);

    protected override void OnEnabled()
    {
        // Enabling again doesn't subscribe twice, while a controller that was missing is looked up
        // anew each time.
        if (MaintenanceController != null || (MaintenanceController = Locator.GetService<IMaintenanceController>()) == null)
            return;
        MaintenanceController.OnMaintenanceStatusUpdated += UpdateVisual;
        UpdateVisual(MaintenanceController.CurrentMaintenanceData);
    }

    /// <summary>
    /// The subscription outlives disabling, so a hidden item can be switched on by a later
    /// announcement. Overrides must call this base method, or the controller keeps the handler.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (MaintenanceController != null)
            MaintenanceController.OnMaintenanceStatusUpdated -= UpdateVisual;
    }

    protected virtual void UpdateVisual(MaintenanceData data)
    {
        // Init comes first, so the item appears with its times already set.
        if (data.IsDue)
            Init(data.MaintenanceStartTime, data.MaintenanceEndTime);
        Owner.SetActive(data.IsDue);
    }

    protected virtual void Init(DateTime start, DateTime? end)
    {
        MaintenanceStartTime = start;
        MaintenanceEndTime = end;
        // Forgets the last drawn time, so that a new announcement is compared with a fresh state.
        _shown = default;
        _plate.SetActive(true);
    }

    /// <summary>Null while it would read as it did the last time.</summary>
    protected string? NewTimeUntil(DateTime time) =>
        _shown.Change(time - DateTimeModule.ServerNow) ? DateTimeModule.TimeBetweenString(time) : null;
}
