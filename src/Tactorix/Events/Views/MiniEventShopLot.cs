using System.Globalization;
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events.MiniEvents;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views;

/// <summary>The card of a lot in an event's shop.</summary>
public sealed class MiniEventShopLot : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    private CanvasText _name = null!;
    private CanvasText _amount = null!;
    private RewardVisualContainerLot _rewardContainer = null!;
    private SceneItem _saleSticker = null!;
    private CanvasText _saleStickerValue = null!;
    private Animator _animator = null!;
    private SceneItem _lockedState = null!;
    private CanvasGroup _canvasGroup = null!;
    private MiniEventButton _buyButton = null!;

    private ConsumableWatch? _watch;
    private MiniEventLotButton? _purchase;

    public MiniEventShopLotData CurrentEventShopLot { get; private set; } = null!;

    /// <param name="onBuyLotFinish">
    /// Gets the lot when it has been bought, and null when the player may have got the missing resources.
    /// </param>
    public void Init(MiniEventShopLotData lot, Action<MiniEventShopLotData?> onBuyLotFinish, float scale, LotPurchaseServices services)
    {
        CurrentEventShopLot = lot;
        var config = lot.MiniEventShopLotConfigData;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        Localization.Localize(_name, string.Create(CultureInfo.InvariantCulture, $"#me_shop_lot_{config.Id}"));
        _amount.Owner.SetActive(lot.BuyTimes != 0);
        _amount.Text = LeftText(lot);
        _saleSticker.SetActive(config.Sale.Length > 0 && !lot.IsSoldOut);
        _saleStickerValue.Text = config.Sale;
        _lockedState.SetActive(lot.IsSoldOut);
        if (lot.Rewards is [var reward, ..])
            _rewardContainer.Init(reward, config.Visual, VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo);
        _purchase = new(_buyButton, lot, services);
        _purchase.OnBuyLotFinish += isBought => onBuyLotFinish(isBought ? lot : null);
        Watch();
    }

    public void BuyLots() => _purchase?.BuyLots();

    /// <summary>The page has just been switched on, perhaps after another window that has changed what the player has.</summary>
    public void PrepareForAnimation()
    {
        UpdateBuyButtonAppearance();
        Watch();
        _canvasGroup.Alpha = 0;
        _rewardContainer.Hide();
    }

    public void Show()
    {
        _animator.SetTrigger(ShowTrigger);
        _rewardContainer.AnimateShow();
    }

    /// <summary>The page is no longer seen.</summary>
    public void Hidden() => _watch?.End();

    public void UpdateBuyButtonAppearance() => _purchase?.UpdateBuyButtonAppearance();

    /// <summary>How often a lot can still be bought.</summary>
    internal static string LeftText(IMiniEventLotData lot) => string.Create(
        CultureInfo.InvariantCulture,
        $"{Localization.Localize("#event_shop_lot_buy_count")} {lot.BuyTimes - lot.GetBuyCount()}/{lot.BuyTimes}");

    protected override void OnDestroyed() => Hidden();

    private void Watch() => (_watch ??= new(UpdateBuyButtonAppearance)).Begin(CurrentEventShopLot.CurrentResourceForBuy);
}
