/*
 * Decides what a click on a roulette button leads to: a spin, or a way to get the missing
 * resource. The constructor hands BuyLots to the view as its click action, and the outcome of a
 * purchase goes out through OnBuyLotFinish, which the page listens to.
 */
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Meta.Quests.Views;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.Views.Roulette;

/// <summary>What a click on one of the wheel's buttons does.</summary>
public sealed class RouletteButton
{
    private readonly int _eventId;
    private readonly MiniEventRouletteLotData _currentLot;
    private readonly EventRouletteSaveData _saveData;
    private readonly IRoulettePurchaseModule _purchaseModule;
    private readonly IMiniEventResourceModule _resourceModule;

    public RouletteButton(
        int eventId, MiniEventRouletteButton buyButton, MiniEventRouletteLotData lot, EventRouletteSaveData saveData,
        IRoulettePurchaseModule purchaseModule, IMiniEventResourceModule resourceModule, ITimerModel timerModel)
    {
        _eventId = eventId;
        _currentLot = lot;
        _saveData = saveData;
        _purchaseModule = purchaseModule;
        _resourceModule = resourceModule;
        buyButton.Init(lot, resourceModule, BankModule.Deliberately(BuyLots, () => lot), timerModel);
    }

    /// <summary>Gets whether the spin was granted.</summary>
    public event Action<bool, MiniEventRouletteLotData>? OnBuyLotFinish;

    public void BuyLots()
    {
        // One purchase module serves both buttons, so a purchase from either blocks the other too.
        if (_purchaseModule.BuyingInProgress)
        {
            MiniEventLotButton.ShowNotYet();
            return;
        }
        var resource = _currentLot.CurrentResourceForBuy;
        var held = _resourceModule.GetResourceCount(resource);
        // A lot can be afforded when the price equals what is held, and a free one needs nothing.
        if (_currentLot.Price <= held || _currentLot.IsFreeNow)
            BuyLot();
        else if (Locator.GetService<IResourceOffers>()?.ShowBundleWithResource(resource) != true
            && !MiniEventLotButton.TryOpenEventWithResource(resource, _eventId))
            NotEnoughWindow.ShowNotEnoughWindow(resource, _currentLot.EssenceValue - held, buyAction: BuyLots);
    }

    private void BuyLot()
    {
        // On success the lock stays, for the page to release once rewards and chests are done. On
        // failure it is released before listeners hear of it.
        QuestProgressHandler.Instance.Live()?.SetBlocked(true, QuestProgressHandler.LockReason.Roulette);
        _purchaseModule.SummonRoulette(_eventId, _currentLot, _saveData).Done(() => OnBuyLotFinish?.Invoke(true, _currentLot)).Fail(() =>
        {
            QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Roulette);
            OnBuyLotFinish?.Invoke(false, _currentLot);
        });
    }
}
