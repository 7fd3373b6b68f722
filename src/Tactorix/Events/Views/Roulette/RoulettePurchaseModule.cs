/*
 * Runs a roulette spin from the server's draw to the purchase. SummonRoulette locks the buttons
 * and requests the draw; a usable answer goes to Buy, which fills the lot and hands it to the
 * bank, and a failure at either step goes to Fail. Init must come first, because Buy reads the
 * chests from its data.
 */
using Tactorix.Economy.Shop;
using Tactorix.Events.MiniEvents;
using Tactorix.Net.Summons;
using Tactorix.Player.SaveBits;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Events.Views.Roulette;

/// <summary>Buys spins, one purchase at a time.</summary>
public interface IRoulettePurchaseModule
{
    bool BuyingInProgress { get; }

    /// <summary>Lets the server draw, then pays and grants what was drawn. Nothing is paid for a spin that fails.</summary>
    /// <returns>Rejected when the player has read that it failed.</returns>
    IPromise SummonRoulette(int eventId, MiniEventRouletteLotData lot, EventRouletteSaveData saveData);

    /// <summary>Turns to another event.</summary>
    void Init(MiniEventRouletteData rouletteData);
}

/// <inheritdoc cref="IRoulettePurchaseModule"/>
public sealed class RoulettePurchaseModule(
    ILoadingVisualization loadingVisualization, Func<IBankErrorVisualization?> bankErrorVisualization) : IRoulettePurchaseModule
{
    private const float LoadingDelay = 0.4f;

    private MiniEventRouletteData _rouletteData = null!;

    public bool BuyingInProgress { get; private set; }

    public void Init(MiniEventRouletteData rouletteData) => _rouletteData = rouletteData;

    public IPromise SummonRoulette(int eventId, MiniEventRouletteLotData lot, EventRouletteSaveData saveData)
    {
        var spin = new Deferred();
        // The promise is already rejected when the caller gets it, so a Fail callback added then
        // runs at once. The spin in progress is untouched.
        if (BuyingInProgress)
            return spin.Reject();
        BuyingInProgress = true;
        ButtonListener.SetAllButtonsInteractive(false);
        loadingVisualization.ShowLoading(LoadingDelay);
        // Kept for the answer, so that an Init during the draw cannot swap this spin's chests.
        var roulette = _rouletteData;
        SummonHandler.Instance.GetRouletteSummons(new(eventId, lot.Count, saveData.spin_count), (error, lots) =>
        {
            // Lots without an entry in the save data are refused before payment. A missing event
            // service counts as a running event.
            if (error.noError && lots is { Count: > 0 } && lots.All(saveData.lots_rewards.ContainsKey) && IsRunning(eventId))
                Buy(roulette, lot, lots, saveData, spin);
            else
                Fail(spin);
        });
        return spin;
    }

    /// <summary>It may have ended while the server was drawing.</summary>
    private static bool IsRunning(int eventId) =>
        Locator.GetService<IMiniEventDataController>()?.HasEventWithCurrentId(MiniEventType.RouletteMiniEvent, eventId) != false;

    private void Buy(
        MiniEventRouletteData roulette, MiniEventRouletteLotData lot,
        IReadOnlyList<string> lots, EventRouletteSaveData saveData, Deferred spin)
    {
        lot.ClearRewards();
        lot.AddLotsRewards(lots);
        // With 90 points saved and 10 from this lot, reached is 100: an uncollected chest at 100
        // is added, one at 110 is not.
        var reached = saveData.progress + lot.SummonBarPoints;
        lot.AddChestsRewards([.. roulette.RouletteChestsData.Values
            .Where(chest => chest.Points <= reached
                && saveData.chests_rewards.GetValueOrDefault(MiniEventRouletteRewardBar.Key(chest.Id)) is { is_collected: false })
            .Select(chest => MiniEventRouletteRewardBar.Key(chest.Id))]);
        BankModule.instance.BuyLot(lot, paymentVerifiedCallback: isBought =>
        {
            if (!isBought)
            {
                Fail(spin);
                return;
            }
            Unlock();
            // Cleared before the promise settles, since callbacks run inside Resolve and may start
            // the next spin.
            BuyingInProgress = false;
            spin.Resolve();
        });
    }

    /// <summary>
    /// The buttons unlock at once, but new spins are rejected until the error window calls End.
    /// Without a window, End runs immediately.
    /// </summary>
    private void Fail(Deferred spin)
    {
        Unlock();
        if (bankErrorVisualization() is { } window)
            window.ShowBankErrorWindow(End);
        else
            End();

        void End()
        {
            BuyingInProgress = false;
            spin.Reject();
        }
    }

    private void Unlock()
    {
        loadingVisualization.HideLoading();
        ButtonListener.SetAllButtonsInteractive(true);
    }
}
