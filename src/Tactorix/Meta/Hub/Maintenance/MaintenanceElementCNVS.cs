/*
 * Counts down to the start of a maintenance and then shows a fixed caption, or hides if no end is
 * known. Init starts the timer, OnFrame redraws it, and UpdateTimerText stops it once the start
 * has passed.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Hub.Maintenance;

/// <summary>The countdown on a canvas: to the start only.</summary>
public sealed class MaintenanceElementCNVS : MaintenanceElementCore
{
    // From the blueprint.
    private CNVSButtonListener maintenanceButton = null!;
    private CanvasText timerText = null!;

    public bool TimerIsActive { get; private set; }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(maintenanceButton, OnButtonClick);

    protected override void OnFrame()
    {
        if (TimerIsActive)
            UpdateTimerText();
    }

    protected override void Init(DateTime start, DateTime? end)
    {
        base.Init(start, end);
        TimerIsActive = true;
        maintenanceButton.Enabled = IsOnHub;
    }

    private void OnLocalize()
    {
        // Without a controller the start time is still DateTime.MinValue, which UpdateTimerText
        // would take for a past start and hide the item.
        if (MaintenanceController != null && Owner.ActiveInHierarchy)
            UpdateTimerText();
    }

    private void UpdateTimerText()
    {
        if (MaintenanceStartTime > DateTimeModule.ServerNow)
        {
            if (NewTimeUntil(MaintenanceStartTime) is { } text)
                timerText.Text = text;
            return;
        }
        // From here OnFrame does nothing until the next Init.
        TimerIsActive = false;
        if (MaintenanceEndTime == null)
            Owner.SetActive(false);
        Localization.Localize(timerText, MaintenanceIsAboutToStart);
    }
}
