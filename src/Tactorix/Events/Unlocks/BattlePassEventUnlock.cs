/*
 * Ties an event to one battle pass: open while that pass is the current one, otherwise with a text
 * that says why not. The controller is looked up at each use, and without it the event counts as
 * locked.
 */
using Tactorix.Config.Texts;
using Tactorix.Events.BattlePass;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.Unlocks;

/// <summary>Holds while a certain battle pass runs.</summary>
public sealed class BattlePassEventUnlock(int id) : IEventUnlock
{
    public bool IsUnlocked => Controller?.GetCurrentBattlePass()?.GetData().ID == id;

    public bool HasGoToOption => true;

    private static IBattlePassController? Controller => Locator.GetService<IBattlePassController>();

    public string GetTitle() => Localization.Localize("#event_unlock_battlepass_title");

    public string GetDescription(bool full) =>
        Localization.Localize(full ? "#event_unlock_battlepass_descr_full" : "#event_unlock_battlepass_descr");

    public string GetLockText(bool full) => Localization.Localize(full ? GetFullLockKey() : "#event_unlock_battlepass_lock");

    public void GoTo() => WindowSwitcher.GoToBattlePass(scrollToEnd: true);

    private string GetFullLockKey()
    {
        // A pass missing from the config, or a player without battle pass data, reads as expired.
        if (Controller?.GetConfig().GetBattlePassDataByID(id) is not { } pass || Controller.GetUserData() is not { startTime: var start })
            return "#event_unlock_battlepass_lock_expired";
        var now = DateTimeModule.ServerNow;
        // An unset start must be caught first, since it plus any usual duration lies far in the
        // past and would read as expired. With a start at 12:00 and a Duration of 3600, the text
        // is "coming" before 12:00, "unavailable" until 13:00 and "expired" after that.
        return start > now || start == default // before the player's first season
            ? "#event_unlock_battlepass_lock_coming"
            : start.AddSeconds(pass.Duration) < now ? "#event_unlock_battlepass_lock_expired"
            : "#event_unlock_battlepass_lock_unavailable";
    }
}
