/*
 * Turns match events into messages and rolls them from StartPoint to EndPoint, each in a free
 * lane. A message starts at once if no launch routine is running and a lane is free; otherwise it
 * waits in the queue. Waiting messages are taken up by the routine after each interval, or by a
 * line that finishes and frees its lane. ResetTicker brings lanes, queue, tweens and routine back
 * to idle together.
 */
using System.Collections;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>News about other players, as lines of text that move across the screen.</summary>
public sealed class TickerElement : SceneNode
{
    private const int QUEUE_LIMIT = 100;

    // From the blueprint. Each line has a lane of its own.
    public List<TickerItem> TickerElements = [];
    public Transform StartPoint = null!;
    public Transform EndPoint = null!;
    private float RollSpeedCoef = 80; // world units per second
    private float elementInterval = 1;

    /// <summary>
    /// Empty until the first reset, so no line can start before OnStarted has run.
    /// </summary>
    private readonly SortedSet<int> _freeTickerElementIndexes = [];
    private readonly Queue<TickerMessageData> _messageQueue = [];
    private readonly List<Tween> _tweenAnimations = [];
    /// <summary>
    /// Not null while the interval after a launch runs; new messages are queued meanwhile.
    /// </summary>
    private Routine? _launching;

    public void OnParticipantLose(IParticipant participant) =>
        Tell("#ticker_message_participant_lose", TickerMessageType.ParticipantLose, participant, "");

    public void OnStarThree(IParticipant participant, int monsterId) =>
        Tell("#ticker_message_star3", TickerMessageType.ThreeStarUnitGrade, participant, NameOf(monsterId));

    /// <summary>Reports that a player has a monster of the highest grade.</summary>
    public void OnGeneralStar(IParticipant participant, int monsterId) =>
        Tell("#ticker_message_general_star", TickerMessageType.GeneralStarUnitGrade, participant, NameOf(monsterId));

    /// <summary>Shows the message as soon as a lane is free and the previous line has moved far enough.</summary>
    public void LaunchTickerItem(TickerMessageData messageData)
    {
        if (!Owner.ActiveInHierarchy)
            return; // the window is not visible
        if (_launching == null && _freeTickerElementIndexes.Count > 0)
            LaunchTickerItemInternal(messageData);
        else if (_messageQueue.Count < QUEUE_LIMIT)
            _messageQueue.Enqueue(messageData);
        else
            Log.Error("Ticker message queue limit has been reached.");
    }

    /// <summary>Removes all news, including waiting ones.</summary>
    public void ResetTicker()
    {
        // Emptied first, so that a completion run by a kill would find nothing to launch. Counting
        // down keeps the remaining indexes valid if a kill removes its own tween.
        _messageQueue.Clear();
        for (var i = _tweenAnimations.Count - 1; i >= 0; i--)
            _tweenAnimations[i].Kill();
        _tweenAnimations.Clear();
        _launching?.Stop();
        _launching = null;
        for (var i = 0; i < TickerElements.Count; i++)
        {
            TickerElements[i].Owner.SetActive(false);
            _freeTickerElementIndexes.Add(i);
        }
    }

    protected override void OnStarted() => ResetTicker();

    protected override void OnDisabled() => ResetTicker();

    private static string NameOf(int monsterId) => MonsterDataHelper.GetMonsterStaticData(monsterId, 1).GetBattlefieldRarityColoredName();

    /// <summary>
    /// The unit is inserted before the name, so a player name that contains "%unit%" stays as it
    /// is.
    /// </summary>
    private void Tell(string key, TickerMessageType type, IParticipant participant, string unit) => LaunchTickerItem(
        new(
            Localization.Localize(key).Replace("%unit%", unit).Replace("%name%", participant.GetInfo()?.GetName() ?? participant.GetName()),
            type));

    private void LaunchTickerItemInternal(TickerMessageData messageData)
    {
        // Callers check for a free lane first, since Min of an empty set is 0, which would be a
        // lane in use.
        var index = _freeTickerElementIndexes.Min;
        _freeTickerElementIndexes.Remove(index);
        var item = TickerElements[index];
        item.Owner.SetActive(true);
        var start = StartPoint.Position.X;
        item.Transform.Position = item.Transform.Position with { X = start };
        item.Init(messageData);
        // Init has to come before this, as the length depends on the new text. Dividing the
        // distance by the speed moves long and short lines equally fast: from 1000 to an end point
        // at 0 with length 200, the line travels 1200 units in 15 seconds.
        var end = EndPoint.Position.X - item.GetLength();
        var tween = Tween.MoveX(item.Transform, end, (start - end) / RollSpeedCoef).SetEase(Ease.Linear);
        _tweenAnimations.Add(tween);
        tween.OnComplete(() =>
        {
            _tweenAnimations.Remove(tween);
            item.Owner.SetActive(false);
            _freeTickerElementIndexes.Add(index);
            // Needed when all lanes were busy and no routine was running, as nothing else would
            // then take up the queue.
            TryLaunchAnotherItem();
        });
        _launching ??= RunRoutine(WaitAndLaunchNext());
    }

    private void TryLaunchAnotherItem()
    {
        if (_messageQueue.Count > 0 && _freeTickerElementIndexes.Count > 0)
            LaunchTickerItemInternal(_messageQueue.Dequeue());
    }

    private IEnumerator WaitAndLaunchNext()
    {
        // Waits once even if the queue is empty, and keeps trying while messages wait for a lane.
        do
        {
            yield return Wait.Seconds(elementInterval);
            TryLaunchAnotherItem();
        }
        while (_messageQueue.Count > 0);
        _launching = null;
    }
}
