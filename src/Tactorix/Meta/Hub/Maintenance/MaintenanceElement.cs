/*
 * Counts down to the start of a maintenance, then swaps the caption and counts down to its end.
 * Announcements arrive through UpdateVisual and Init, after which OnFrame keeps the text current.
 * One flag says that a countdown is running, the other that the start has passed; hiding the
 * element clears both.
 */
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Net.Maintenance;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Hub.Maintenance;

/// <summary>The countdown among widgets: to the start, and then to the end.</summary>
public sealed class MaintenanceElement : MaintenanceElementCore
{
    private const string MaintenanceIsAboutToEnd = "#maintenance_about_to_end";

    // From the blueprint.
    private LabelWidget _maintenanceText = null!, _timerText = null!;
    private SceneItem _maintenanceButton = null!;

    private bool _isMaintenanceUpcoming, _isMaintenanceStarting;
    /// <summary>
    /// The caption's key before the start, saved when the phase changes so that it can be put back.
    /// </summary>
    private string _maintenanceFromServerStart = "";

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_maintenanceButton, OnButtonClick);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ButtonEventListener.RemoveFunctionFromButton(_maintenanceButton);
    }

    protected override void OnFrame()
    {
        if (!_isMaintenanceUpcoming)
            return;
        var now = DateTimeModule.ServerNow;
        // Without an end time the start is the limit. With a start at 10:00 and an end at 11:00
        // the element hides at 11:00; with no end it hides at 10:00.
        if ((MaintenanceEndTime ?? MaintenanceStartTime) <= now)
            InactiveObjectAndTryRestoreLocalize();
        else
            TryStartMaintenance(now);
    }

    protected override void ShowMaintenanceWindow()
    {
        if (_isMaintenanceStarting)
            InfoWindow.ShowEndingMaintenance(MaintenanceEndTime);
        else
            base.ShowMaintenanceWindow();
    }

    protected override void UpdateVisual(MaintenanceData data)
    {
        // The base would only switch the item off; here the caption and both flags must be reset
        // too.
        if (data.IsDue)
            base.UpdateVisual(data);
        else
            InactiveObjectAndTryRestoreLocalize();
    }

    protected override void Init(DateTime start, DateTime? end)
    {
        base.Init(start, end);
        // Needs the times that the base has just stored, and fills the timer at once instead of on
        // the next frame.
        TryStartMaintenance(DateTimeModule.ServerNow);
        _maintenanceButton.SetActive(IsOnHub);
        var isSeen = Transform.Parent!.Owner.ActiveInHierarchy; // during a match the hub is inactive, and shows the window later
        // The upcoming flag is still false only on the first Init since the element was last
        // hidden, so later updates don't open the window again. That is why the flag is set last.
        if (IsOnHub && isSeen && !_isMaintenanceUpcoming && WindowQueueHelper.HasMaintenanceWindow()
            && WindowManager.instance.openedWindow.Live() is { Name: not WindowQueueHelper.MaintenanceInfoWindow })
        {
            // Taken off the queue because it is opened directly below; left there, it could appear
            // twice.
            WindowQueueHelper.RemoveMaintenanceWindow();
            this.NextFrame(ShowMaintenanceWindow); // the hub itself may be in the middle of opening
        }
        _isMaintenanceUpcoming = true;
    }

    private void TryStartMaintenance(DateTime now)
    {
        SetStarting(MaintenanceStartTime <= now);
        // A missing end time, or a text that would read the same, leaves the label untouched.
        if ((_isMaintenanceStarting ? MaintenanceEndTime : MaintenanceStartTime) is { } until && NewTimeUntil(until) is { } text)
            _timerText.Text = text;
    }

    private void SetStarting(bool isStarting)
    {
        // Beyond saving work, this protects the saved key: a second pass while starting would
        // overwrite it with the "about to end" key.
        if (isStarting == _isMaintenanceStarting)
            return;
        _isMaintenanceStarting = isStarting;
        var localize = _maintenanceText.Get<WidgetLocalize>()!;
        if (isStarting)
            _maintenanceFromServerStart = localize.Key;
        localize.Key = isStarting ? MaintenanceIsAboutToEnd : _maintenanceFromServerStart;
        Localization.Localize(_maintenanceText, localize.Key);
    }

    private void InactiveObjectAndTryRestoreLocalize()
    {
        SetStarting(false);
        _isMaintenanceUpcoming = false;
        Owner.SetActive(false);
    }
}
