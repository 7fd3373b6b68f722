/*
 * Holds reported battle pass events in a queue until the caller wants them shown.
 * PerformEventsVisual then empties the queue and chains one window per event, in order of arrival.
 */
using Tactorix.Meta.Hub;

namespace Tactorix.Events.BattlePass.Widgets;

/// <inheritdoc/>
public sealed class BattlePassWindowsResolver : IBattlePassEventVisualResolver
{
    private Queue<BattlePassEventData> _events = [];

    public bool HasEventsToPerform => _events.Count > 0;

    public void InformEvent(BattlePassEventData eventData)
    {
        GameModeUtils.ResetRushUnlockSeen();
        _events.Enqueue(eventData);
    }

    public IPromise PerformEventsVisual()
    {
        IPromise shown = new Deferred().Resolve();
        // Empties the whole queue while building the chain, so a second call does not show the
        // same events again.
        while (_events.TryDequeue(out var next))
            shown = shown.Then(() => Show(next));
        return shown;
    }

    public void RemoveBattlePassStartEvent() => _events = new(_events.Where(IsEnd));

    /// <summary>
    /// Null or empty rewards count as a start, which RemoveBattlePassStartEvent drops.
    /// </summary>
    private static bool IsEnd(BattlePassEventData eventData) => eventData.AppliedRewards is { Count: > 0 };

    private static IPromise Show(BattlePassEventData eventData) => IsEnd(eventData)
        ? BattlePassInfoWindow.ShowBattlePassInfo(BattlePassInfoWindow.State.Finished, eventData.AppliedRewards)
        : BattlePassInfoWindow.ShowBattlePassInfo(BattlePassInfoWindow.State.Started, null);
}
