using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events.MiniEvents;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views;

/// <summary>A lot of a chain, in a row.</summary>
public sealed class MiniEventChainLot : SceneNode, IRecyclingCell
{
    private static readonly int ShowTrigger = Animator.Hash("Show");

    // From the blueprint.
    private RewardVisualContainer _rewardBlueprint = null!;
    private Transform _miniEventRewardContainer = null!;
    private SceneItem _soldOutState = null!;
    private LockVisualizer _lockedState = null!;
    private CanvasText _amount = null!;
    private MiniEventButton _buyButton = null!;
    private CanvasGroup _alpha = null!;
    private Animator _animator = null!;

    private readonly List<RewardVisualContainer> _rewardsVisual = [];
    private ConsumableWatch? _watch;
    private MiniEventLotButton? _miniEventLotButton;

    /// <summary>Null while the page is hidden.</summary>
    public MiniEventChainLotData? CurrentChainLot { get; private set; }

    public CanvasGroup Alpha => _alpha;

    /// <param name="onBuyLotFinish">
    /// Gets the lot when it has been bought, and null when the player may have got the missing resources.
    /// </param>
    /// <param name="onRewardWindowHideAction">Gets the lot when its rewards have been shown.</param>
    public void Init(
        int eventId, MiniEventChainLotData lotData, bool isLocked, Action<MiniEventChainLotData?> onBuyLotFinish,
        Action<MiniEventChainLotData> onRewardWindowHideAction, LotPurchaseServices services)
    {
        CurrentChainLot = lotData;
        _miniEventLotButton = new(_buyButton, lotData, services, eventId, () => onRewardWindowHideAction(lotData));
        _miniEventLotButton.SetLocked(isLocked);
        _miniEventLotButton.OnBuyLotFinish += isBought =>
        {
            onBuyLotFinish(isBought ? lotData : null);
            TryRefreshVisualization();
        };
        CreateRewards(lotData);
        _lockedState.SetInitialState();
        _lockedState.Owner.SetActive(isLocked);
        TryRefreshVisualization();
        (_watch ??= new(UpdateBuyButtonAppearance)).Begin(lotData.CurrentResourceForBuy);
    }

    public void TryRefreshVisualization()
    {
        if (CurrentChainLot is not { } lot)
            return;
        _soldOutState.SetActive(lot.IsSoldOut);
        _amount.Owner.SetActive(lot.BuyTimes != 0 && !lot.IsFreeNow);
        _amount.Text = MiniEventShopLot.LeftText(lot);
    }

    public void UpdateBuyButtonAppearance() => _miniEventLotButton?.UpdateBuyButtonAppearance();

    public void PlayShowAnimation() => _animator.SetTrigger(ShowTrigger);

    /// <summary>Breaks the lock. The callback runs once, also if the row gets another lot meanwhile.</summary>
    public void PlayLockAnimation(Action onAnimationEnd) => _lockedState.PlayAnimation(onAnimationEnd);

    /// <summary>Stops following the player's resources, and forgets the lot.</summary>
    public void TryRemoveConsumableCallback()
    {
        _watch?.End();
        CurrentChainLot = null;
    }

    protected override void OnDestroyed() => TryRemoveConsumableCallback();

    private void CreateRewards(MiniEventChainLotData lot)
    {
        while (_rewardsVisual.Count < lot.Rewards.Count)
            _rewardsVisual.Add(Blueprint.Clone(_rewardBlueprint, _miniEventRewardContainer));
        _rewardsVisual.Fill(
            lot.Rewards, (cell, reward) => cell.Init(
                reward, VisualOptions.HideMonsterPromote | VisualOptions.ShowInfo, showPromoteBar: false, showCNVSMonsterHint: false));
    }
}
