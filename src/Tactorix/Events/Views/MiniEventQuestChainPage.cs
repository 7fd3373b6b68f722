/*
 * Shows an event's quests as a chain in which collecting one opens the next. Init and OnEnabled
 * rebuild the sorted list and the active index, and the recycling list draws its rows through
 * SetCell. Each row calls back twice: Collect claims the quest, and GoOn runs once the rewards
 * have been seen. GoOn tells the window, moves the list on and animates the header. The list and
 * the index must be refreshed together, because SetCell compares row positions with the index.
 */
using System.Numerics;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.Views;

/// <summary>An event's quests, of which each opens the next.</summary>
public sealed class MiniEventQuestChainPage : MiniEventPage, IRecyclingSource
{
    private static readonly int ChainMove = Animator.Hash("EventQuestChainMove");

    // From the blueprint.
    private MiniEventHeader header = null!;
    private RecyclingList _scrollRect = null!;

    private Action? _updateMainWindowCallback;
    private IMiniEventColorsPreset _visualHelper = null!;
    private MiniEventQuestData? _eventData;
    private IMiniEventQuestModule _miniEventQuestModule = null!;
    private IRewardVisualization _rewardVisualization = null!;
    private List<IQuestDataMiniEvent> _currentQuestData = [];
    private int _activeQuestIndex;

    /// <summary>
    /// The cast keeps the fraction: 1920 by 1080 gives about 1.78, where whole-number division
    /// would give 1. The scale is 1 if the preset has none for that ratio.
    /// </summary>
    private float LineScale => _visualHelper.GetResolutionScale((float)Screen.Width / Screen.Height)?._questLineScale ?? 1;

    /// <param name="onQuestCollected">Runs when the player has seen a quest's rewards.</param>
    public void Init(
        MiniEventQuestData data, ITimerModel timerModel, IMiniEventColorsPreset visualHelper, IMiniEventQuestModule questModule,
        Action onQuestCollected, IRewardVisualization rewardVisualization, TimerInfo? timeInfo, Action<SuperBundleInfo>? enableSuperBundle)
    {
        _visualHelper = visualHelper;
        _eventData = data;
        _miniEventQuestModule = questModule;
        _rewardVisualization = rewardVisualization;
        RefreshQuestsData();
        SetActiveQuestIndex();
        // Needs the list refreshed above. The counter is shown only for a chain whose first row
        // has IsNextOnComplete false; an empty list doesn't match the pattern and gives no
        // counter.
        var hasCounter = data.IsAQuestChain && _currentQuestData is [{ IsNextOnComplete: false }, ..];
        header.Init(visualHelper, timerModel, data, timeInfo, hasCounter, isShowHint: false);
        _updateMainWindowCallback = onQuestCollected;
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    public override void Dispose() => header.Dispose();

    /// <summary>The page's animation calls it.</summary>
    public void ResetHeaderAnimationEvent() => header.ResetHeaderDescriptionAnimation();

    public int GetItemCount() => _currentQuestData.Count;

    public Vector2 GetScale() => new(LineScale);

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is not MiniEventQuestVisual row)
            return;
        var quest = _currentQuestData[index];
        row.Initialize(
            quest, useLock: true, LineScale, () => Collect(quest, row),
            showRewardsOnCollect: true, _rewardVisualization, () => GoOn(quest, row));
        // With the active index at 1, rows 0 and 1 stay open and row 2 is locked, unless it is
        // already completed.
        if (_eventData!.IsAQuestChain && index > _activeQuestIndex && !quest.IsCompleted)
            row.SetAsLocked(prevQuestLock: true);
    }

    protected override void OnCreated() => _scrollRect.Source = this;

    protected override void OnEnabled()
    {
        // The page may be enabled before Init has given it data. Later openings read the quests
        // again, as their state may have changed while the page was off.
        if (_eventData == null)
            return;
        RefreshQuestsData();
        SetActiveQuestIndex();
        header.SetDescription();
        _scrollRect.Rebuild();
    }

    /// <summary>
    /// Collected quests sink to the end: ids 1, 2 and 3 with 1 collected give 2, 3, 1.
    /// </summary>
    private void RefreshQuestsData() =>
        _currentQuestData = [.. _eventData!.ActualQuestsData
            .Where(quest => quest.Unlocked())
            .OrderBy(quest => quest.IsCollected)
            .ThenBy(quest => quest.Id)];

    private void SetActiveQuestIndex()
    {
        // Collected quests are left out because they sit at the end of the rows. The position
        // counts in the order of ActualQuestsData, which must agree with the id order for the
        // index to mean the same row. If no active quest is found, FindIndex gives -1 and the
        // index becomes 0.
        var open = _eventData!.ActualQuestsData.FindAll(quest => quest.Unlocked() && !quest.IsCollected);
        _activeQuestIndex = Math.Max(0, open.FindIndex(quest => quest.Id == _eventData.GetActiveQuest()?.Id));
    }

    private void Collect(IQuestDataMiniEvent quest, MiniEventQuestVisual row)
    {
        _miniEventQuestModule.CollectQuest(quest, isQa: false);
        SetActiveQuestIndex();
        row.SetButton(isAnimateCollect: false);
        // The animation plays only if the module really marked the quest as collected. The rows
        // keep their order until GoOn.
        if (quest.IsCollected)
            row.PlayAnimationCompleted(0);
    }

    /// <summary>The player has seen the rewards of a quest: the next one opens.</summary>
    private void GoOn(IQuestDataMiniEvent quest, MiniEventQuestVisual row)
    {
        _updateMainWindowCallback?.Invoke();
        if (this == null || !Owner.ActiveInHierarchy)
            return; // the event has ended with its last quest
        // In a chain the finished row hides first and the list is rebuilt afterwards. The page is
        // checked again in the callback, since it may be closed while the row is hiding.
        if (_eventData!.IsAQuestChain && !quest.IsNextOnComplete)
            row.PlayAnimationHide(() =>
            {
                if (this == null || !Owner.ActiveInHierarchy)
                    return;
                ShowQuests();
                PageAnimator.Play(ChainMove);
            });
        else
            ShowQuests();
        if (!header.IsCounterActive())
            return;
        header.TryAnimateDescription();
        header.AnimateCounter();
    }

    private void ShowQuests()
    {
        RefreshQuestsData();
        SetActiveQuestIndex();
        _scrollRect.Rebuild();
    }
}
