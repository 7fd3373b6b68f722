/*
 * Fills, plays and gives back the reward cells of the unlock window. InitRewards flattens the
 * rewards into one list and fits the cells to it, AnimateRewards reveals them in a routine, and
 * HideRewards plays them out before running the continuation it was given. That continuation waits
 * in _afterRewardsHide, which also tells OnClose that closing is under way. ReleaseRewards runs
 * when the window has hidden.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Meta.Hub.PopUps;

// The rewards that come with the unlock.
public sealed partial class UnlockBuildingsWindow
{
    private const VisualOptions CellOptions =
        VisualOptions.HideMonsterPromote | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo;

    // From the blueprint. The first cell is the template for more.
    private SceneItem _rewardsContainer = null!;
    private WidgetGrid _rewardsGrid = null!;
    private List<RewardItemVisualWdgt> _rewardElements = [];
    private List<ChangePosList> _sceneItemsPosInfo = [];
    /// <summary>
    /// In seconds: the pause after a cell appears, the pause after a cell starts to leave, and the
    /// final wait before the window may go.
    /// </summary>
    private float animsDelay = 0.075f, delayEffects = 0.01f, delayBeforeClose = 0.1f;

    private List<IReward> _currentRewards = [];
    private Routine? _showTask;
    private Action? _afterRewardsHide; // set while they are hiding

    /// <summary>
    /// Needs at least as many cells as rewards, which InitRewards arranges. With five cells and
    /// three rewards, the first three take part.
    /// </summary>
    private List<RewardItemVisualWdgt> FilledCells => _rewardElements[.._currentRewards.Count];

    protected override void OnDisabled() => FinishHidingRewards(); // a window that covers this one must not stop it from closing

    private void InitRewards(List<IReward> rewards)
    {
        // A chest is replaced by its contents, and one without a list adds nothing: a chest of
        // three plus a single reward gives four cells.
        _currentRewards = [.. rewards.SelectMany(reward =>
            reward.RewardType == RewardType.chest ? RewardUtils.GetChestRewardsList(reward) ?? [] : [reward])];
        _sceneItemsPosInfo.ForEach(place => place.Apply(_currentRewards.Count > 0));
        _rewardsContainer.SetActive(_currentRewards.Count > 0);
        _rewardElements.GrowTo(_currentRewards.Count, _rewardsGrid.Transform)
            .Fill(_currentRewards, (cell, reward) => cell.Init(reward, CellOptions));
    }

    private void AnimateRewards()
    {
        _rewardsGrid.Reposition();
        FilledCells.ForEach(cell => cell.PrepareForAnim());
        _showTask = RunRoutine(ShowCells());
    }

    private IEnumerator ShowCells()
    {
        foreach (var cell in FilledCells)
        {
            cell.Animate();
            yield return Wait.Seconds(animsDelay);
        }
    }

    private void HideRewards(Action then)
    {
        // Otherwise the reveal could go on animating cells that are already being hidden.
        StopRoutine(_showTask);
        _afterRewardsHide = then;
        if (_currentRewards.Count > 0 && Owner.ActiveInHierarchy)
            RunRoutine(HideCells());
        else
            FinishHidingRewards();
    }

    private IEnumerator HideCells()
    {
        foreach (var cell in FilledCells)
        {
            cell.AnimateHide(null, delayBeforeClose);
            yield return Wait.Seconds(delayEffects);
        }
        // Three rewards take 3 × 0.01 + 0.1 = 0.13 seconds in all.
        yield return Wait.Seconds(delayBeforeClose);
        Time.Scale = 1;
        FinishHidingRewards();
    }

    private void FinishHidingRewards()
    {
        // Cleared before the call, so that a second arrival, such as OnDisabled during the hiding,
        // finds null and the continuation runs once.
        var then = _afterRewardsHide;
        _afterRewardsHide = null;
        then?.Invoke();
    }

    private void ReleaseRewards()
    {
        _rewardElements.ForEach(cell => cell.PushToPool());
        RewardUtils.SetMonstersPresented(_currentRewards.Select(reward => reward.MonsterId));
    }

    /// <summary>Something that makes room when there are rewards.</summary>
    public sealed record ChangePosList
    {
        public required SceneItem sceneItem { get; init; }
        public required Vector3 hasRewardsPos { get; init; }
        public Vector3 hasRewardsScale { get; init; } = Vector3.One;
        public required Vector3 haveNoRewardsPos { get; init; }
        public Vector3 haveNoRewardsScale { get; init; } = Vector3.One;

        public void Apply(bool hasRewards)
        {
            sceneItem.Transform.LocalPosition = hasRewards ? hasRewardsPos : haveNoRewardsPos;
            sceneItem.Transform.LocalScale = hasRewards ? hasRewardsScale : haveNoRewardsScale;
        }
    }
}
