/*
 * Shows the rewards of one lot as a grid of cells and buys that lot on request. Init sets pass and
 * lot and hides the element when there is no lot; the other methods work on the cells this leaves
 * behind. The lot's state is worked out from the pass on each read, so it needs no update of its
 * own, but the cells do after a change.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.Cards.RewardItemVisualWdgt;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>What a level gives on one of the two rows.</summary>
public sealed class BattlePassRewardElement : SceneNode
{
    private const VisualOptions Options = VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView | VisualOptions.ShowInfo;

    // From the blueprint.
    private WidgetGrid rewardsGrid = null!;
    private List<BattlePassRewardItemVisualWdgt> visualElements = [];

    private IBattlePass _battlePass = null!; // set by Init
    private IBattlePassLot? _lot;
    private WidgetScrollView? _scroll;

    /// <summary>
    /// The null check has to come first, since State reads the lot.
    /// </summary>
    public bool CanClaim => _lot != null && State == BattlePassRewardItemVisualWdgt.State.Available;

    /// <summary>
    /// The order decides. A bought lot is Claimed whatever else holds, and a premium lot for level
    /// 10 on a pass without premium is Locked at level 5 as well as at level 12.
    /// </summary>
    private BattlePassRewardItemVisualWdgt.State State =>
        _battlePass.IsLotBought(_lot!) ? BattlePassRewardItemVisualWdgt.State.Claimed
        : _lot!.Type == LotType.Premium && !_battlePass.IsPremium ? BattlePassRewardItemVisualWdgt.State.Locked
        : _battlePass.Level < _lot.StepNumber ? BattlePassRewardItemVisualWdgt.State.NotAvailable
        : BattlePassRewardItemVisualWdgt.State.Available;

    /// <summary>
    /// The list can be longer than the present lot needs, so cells that are off are left out.
    /// </summary>
    private IEnumerable<BattlePassRewardItemVisualWdgt> Shown => visualElements.Where(cell => cell.Owner.ActiveSelf);

    /// <param name="lot">Without one nothing is shown.</param>
    public void Init(IBattlePass battlePass, IBattlePassLot? lot)
    {
        _battlePass = battlePass;
        _lot = lot;
        Owner.SetActive(lot != null);
        if (lot != null)
            UpdateVisual();
    }

    /// <summary>Collects the rewards and returns them.</summary>
    public List<IReward> Claim()
    {
        // Call only while CanClaim is true: without a lot this fails, and the state isn't checked
        // again here.
        _battlePass.BuyLot(_lot!);
        UpdateVisual();
        foreach (var cell in Shown)
            cell.PlayClaimedAnimation();
        // Copies, so that callers who combine rewards don't change those of the lot.
        return [.. _lot!.GetRewards().Select(reward => reward.Clone())];
    }

    public void AnimateUnlock()
    {
        foreach (var cell in Shown)
            cell.AnimateUnlock();
    }

    public void SetEffects(bool areOn)
    {
        foreach (var cell in Shown)
            cell.SetEffects(areOn);
    }

    public void PushRewards() => visualElements.ForEach(cell => cell.PushToPool());

    public void SetScrollView(WidgetScrollView scroll)
    {
        // Kept for cells that UpdateVisual adds later.
        _scroll = scroll;
        visualElements.ForEach(cell => cell.SetScrollView(scroll));
    }

    private void UpdateVisual()
    {
        var rewards = _lot!.GetRewards();
        // Adds cells where the list is too short for the rewards, then sets each one up.
        visualElements.GrowTo(rewards.Count, rewardsGrid.Transform).Fill(rewards, (cell, reward) =>
        {
            cell.Init(reward, Options);
            cell.UpdateState(State, _lot.IsEyeCatching);
            if (_scroll != null)
                cell.SetScrollView(_scroll);
        });
        rewardsGrid.Reposition();
    }
}
