/*
 * Looks up the mini-event service anew on each call, asks it about one event id, and picks short
 * or full texts by the caller's flag.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Events.Unlocks;

/// <summary>Holds while a certain mini-event runs.</summary>
public sealed class MiniEventUnlock(int miniEventId) : IEventUnlock
{
    /// <summary>
    /// Comparing with true turns a missing service into false, so the item stays locked while no
    /// module is found.
    /// </summary>
    public bool IsUnlocked => Module?.HasActiveMiniEvent(miniEventId) == true;

    public bool HasGoToOption => true;

    private static IMiniEventModule? Module => Locator.GetService<IMiniEventModule>();

    public string GetTitle() => Localization.Localize("#event_unlock_mini_event_title");

    public string GetDescription(bool full) =>
        Localization.Localize(full ? "#event_unlock_mini_event_descr_full" : "#event_unlock_mini_event_descr");

    public string GetLockText(bool full) =>
        Localization.Localize(full ? "#event_unlock_mini_event_lock_full" : "#event_unlock_mini_event_lock");

    public void GoTo() => Module?.OpenMiniEventsWindow(miniEventId);
}
