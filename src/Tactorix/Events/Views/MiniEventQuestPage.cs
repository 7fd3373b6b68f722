/*
 * Lists an event's quests in priority order and reveals the rows one after another when the page
 * opens. Init copies and sorts the unlocked quests, OnEnabled rebuilds the list, and SetCell
 * gathers the hidden rows in _miniEventQuestVisuals for AnimateQuestItems to show. That list is
 * replaced and not cleared on opening, collecting and closing, so a running routine can tell by
 * reference that its rows are out of date.
 */
using System.Collections;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.Views;

/// <summary>An event's quests, which can be done in any order.</summary>
public sealed class MiniEventQuestPage : MiniEventPage, IRecyclingSource
{
    // From the blueprint.
    private float delayAfterHeader = 0.1f;
    /// <summary>
    /// Seconds between rows. With both delays at 0.1 the third row appears about 0.3 seconds after
    /// the routine starts.
    /// </summary>
    private float delayBetweenItems = 0.1f;
    private RecyclingList _scrollRect = null!;
    private MiniEventHeader header = null!;

    private MiniEventQuestData? _eventData;
    private Action? _updateMainWindowCallback;
    private IMiniEventQuestModule _questModule = null!;
    private IRewardVisualization _rewardVisualization = null!;
    private List<IQuestDataMiniEvent> _currentQuestData = [];
    private List<MiniEventQuestVisual> _miniEventQuestVisuals = [];

    /// <param name="onQuestCollected">Runs after each collection.</param>
    public void Init(
        MiniEventQuestData data, ITimerModel timerModel, IMiniEventColorsPreset visualHelper, IMiniEventQuestModule userQuestModule,
        Action onQuestCollected, IRewardVisualization rewardVisualization, TimerInfo? timeInfo, Action<SuperBundleInfo>? enableSuperBundle)
    {
        _eventData = data;
        _questModule = userQuestModule;
        _updateMainWindowCallback = onQuestCollected;
        _rewardVisualization = rewardVisualization;
        // FindAll returns a new list, so sorting it leaves the event's own order alone. Quests
        // unlocked later are not in it until Init runs again.
        _currentQuestData = data.ActualQuestsData.FindAll(quest => quest.Unlocked());
        SortQuests();
        header.Init(visualHelper, timerModel, data, timeInfo, isShowCounter: false, isShowHint: false);
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    public override void Dispose() => header.Dispose();

    public int GetItemCount() => _currentQuestData.Count;

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is not MiniEventQuestVisual row)
            return;
        var quest = _currentQuestData[index];
        row.Initialize(quest, useLock: false, scale: 1, () => Collect(quest), showRewardsOnCollect: true, _rewardVisualization);
        // Only rows filled with isInit set are hidden and noted for the reveal; other calls just
        // give the row its quest.
        if (!isInit)
            return;
        row.Owner.SetActive(false); // until it is revealed
        _miniEventQuestVisuals.Add(row);
    }

    protected override void OnCreated() => _scrollRect.Source = this;

    protected override void OnEnabled()
    {
        _miniEventQuestVisuals = [];
        // The routine starts from the filled callback, when SetCell has already gathered the rows.
        if (_eventData != null)
            _scrollRect.Rebuild(filled: () => RunRoutine(AnimateQuestItems(_miniEventQuestVisuals)));
    }

    protected override void OnDisabled()
    {
        _miniEventQuestVisuals.ForEach(row => row.Live()?.Owner.SetActive(false));
        _miniEventQuestVisuals = [];
    }

    private void Collect(IQuestDataMiniEvent quest)
    {
        _questModule.CollectQuest(quest, isQa: false);
        _miniEventQuestVisuals.ForEach(row => row.ResetAnimation());
        // Both names refer to the same new list, which SetCell fills during the rebuild. The
        // callback then switches on those rows at once, without the staggered reveal, and the new
        // reference makes a reveal still running skip its remaining rows.
        var rows = _miniEventQuestVisuals = [];
        SortQuests();
        _scrollRect.Rebuild(filled: () => rows.ForEach(row => row.Live()?.Owner.SetActive(true)));
        _updateMainWindowCallback?.Invoke();
    }

    private void SortQuests() =>
        _currentQuestData.Sort((q1, q2) => MiniEventUtils.SortMiniEventQuests(q1, q2, Constants.QuestTypesPriority));

    private IEnumerator AnimateQuestItems(List<MiniEventQuestVisual> rows)
    {
        // Set while the rows are still off, so that none flashes at full opacity between being
        // switched on and its animation taking over.
        rows.ForEach(row => row.Alpha.Alpha = 0);
        yield return Wait.Seconds(delayAfterHeader);
        // Loops over a copy, because SetCell may add to the list during the waits.
        foreach (var row in rows.ToList())
        {
            if (row == null || rows != _miniEventQuestVisuals) // collected meanwhile: all rows are there
                continue;
            row.Owner.SetActive(true);
            row.PlayShowAnimation();
            yield return Wait.Seconds(delayBetweenItems);
        }
    }
}
