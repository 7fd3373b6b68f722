/*
 * Shows one-button messages whose texts are put together at run time. The public methods choose a
 * text key, put a number or time in place of %val% where there is one, and hand the text to
 * ShowMessage, which wraps it in a StateData for ShowWindow. Times come in on the server's clock
 * and are shown in the device's time zone.
 */
using System.Globalization;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

// Messages that contain a number or a time.
public sealed partial class InfoWindow
{
    private const string Mishap = "i_dmg";
    private const string Repair = "i_icon_repair_1";

    /// <summary>Shows how leaving a match has changed the player's fame.</summary>
    public static void ShowFameLost(int fameDelta, Action? onClose = null)
    {
        // The sign chooses the text and the number is shown without it: -15 gives the lost message
        // with "15". Zero means that the match had not started.
        var key = fameDelta switch
        {
            > 0 => "#info_window_fame_gain_message",
            < 0 => "#info_window_fame_lost_message",
            _ => "#info_window_leave_match_not_started",
        };
        ShowMessage(
            "#info_window_fame_lost_title",
            Filled(key, Math.Abs(fameDelta).ToString(CultureInfo.InvariantCulture)), Mishap, 0.75f, onClose);
    }

    /// <param name="maintenanceTime">On the server's clock, as all times here.</param>
    public static void ShowUpcomingMaintenance(DateTime maintenanceTime, Action? onClose = null) => ShowMessage(
        "#info_window_upcoming_maintenance_title",
        Filled("#info_window_upcoming_maintenance_descr", DeviceTime(maintenanceTime)), Repair, 0.3f, onClose);

    /// <summary>Shows nothing if the end is unknown.</summary>
    public static void ShowEndingMaintenance(DateTime? maintenanceEndTime, Action? onClose = null)
    {
        // Without an end time onClose runs at once, so a caller that continues from it is not held
        // up.
        if (maintenanceEndTime is { } end)
            ShowMessage(
                "#info_window_upcoming_maintenance_title",
                Filled("#info_window_ending_maintenance_descr", DeviceTime(end)), Repair, 0.3f, onClose);
        else
            onClose?.Invoke();
    }

    /// <summary>For players who try to play during maintenance, or shortly before.</summary>
    public static void ShowMaintenanceInfo(DateTime? maintenanceTime, bool isEnding, Action? onClose = null)
    {
        // The ending text needs a time, so isEnding without one falls back to the general text,
        // which is then shown unfilled.
        var key = isEnding && maintenanceTime != null
            ? "#info_window_maintenance_clicked_ending_descr"
            : "#info_window_maintenance_clicked_descr";
        var message = maintenanceTime is { } time ? Filled(key, DeviceTime(time)) : Localization.Localize(key);
        ShowMessage("#info_window_maintenance_clicked_title", message, Repair, 0.3f, onClose);
    }

    public static void ShowInGameAuthFailed(Action? onClose = null) => ShowMessage(
        "#info_window_InGameAuthFailed_title", Localization.Localize("#info_window_InGameAuthFailed_descr"), Mishap, 0.75f, onClose);

    private static void ShowMessage(string titleKey, string message, string icon, float iconScale, Action? onClose)
    {
        // The texts are set directly, so no keys are needed and the table isn't consulted.
        var state = new StateData
        {
            Title = Localization.Localize(titleKey),
            Message = message,
            ButtonText = Localization.Localize("#info_window_button_ok"),
            Icon = icon,
            IconScale = iconScale,
        };
        ShowWindow(state, onClose: onClose);
    }

    /// <summary>
    /// Replaces each %val% in the localized text; a text without it comes back unchanged.
    /// </summary>
    private static string Filled(string key, string value) => Localization.Localize(key).Replace("%val%", value);

    private static string DeviceTime(DateTime serverTime)
    {
        // DateTimeOffset throws if a Local or Utc time is given an offset that doesn't fit its
        // kind, so the kind is cleared first. The offset is the one valid at that time, daylight
        // saving included: half past two in the afternoon, two hours ahead of UTC, ends in "14:30
        // UTC+2".
        var time = DateTime.SpecifyKind(MyUtil.RoundToMinutes(DateTimeModule.ServerToLocal(serverTime)), DateTimeKind.Unspecified);
        return new DateTimeOffset(time, DateTimeModule.Device.LocalTimeZone.GetUtcOffset(time))
            .ToString("yyyy'-'MM'-'dd HH':'mm 'UTC'z", CultureInfo.InvariantCulture);
    }
}
