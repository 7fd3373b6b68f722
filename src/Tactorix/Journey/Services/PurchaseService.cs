/*
 * Sells the premium trophy and the gem fund, and tells their prices and whether they were bought.
 * Each method first turns an id into a bank lot, which may be null, and then goes through the
 * shared helpers WasBought, PriceOf and Buy, which accept null. Payment itself runs in the
 * purchase module and answers through callbacks.
 */
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Services;

/// <inheritdoc/>
public sealed class PurchaseService(
    ITrophyStaticDataCollectionService trophyService, IGemFundGetUserData gemFundUserData, IGemFundStaticDataCollection gemFundCollection,
    IPurchaseModule purchaseModule, IBankModule bankModule) : IPurchaseService
{
    /// <summary>
    /// Handlers are attached to the bank module itself, which holds them until they are removed.
    /// </summary>
    public event Action? RestoredLot
    {
        add => bankModule.RestoredLot += value;
        remove => bankModule.RestoredLot -= value;
    }

    public void BuyTrophyPremium(int id, Action<bool> paymentVerify, Action paymentFailure) =>
        Buy(PremiumLot(id), paymentVerify, paymentFailure, "BuyTrophyPremium payment failed. PaymentVerifiedCallback is not success.");

    public bool IsTrophyPremiumBought(int id) => WasBought(PremiumLot(id));

    public List<GemFundBankLot> GemFundLots() => [.. gemFundCollection.GetAllGemFunds().Select(fund => new GemFundBankLot(fund))];

    public IReadOnlyList<TrophyBankLot> GetPremiumTrophyLots() => BankItemsDataHelper.TrophyBankLotData;

    public string GetTrophyPremiumPrice(int id) => PriceOf(PremiumLot(id));

    /// <summary>
    /// Either source is enough: the user data's flag is asked first, and the bank's purchase count
    /// only when that is false.
    /// </summary>
    public bool IsGemFundBought(int id) => gemFundUserData.IsGemFundBought || WasBought(GemFundLot(id));

    public string GetGemFundPrice(int id) => PriceOf(GemFundLot(id));

    public void BuyGemFund(int gemFundId, Action<bool>? onSuccess, Action? onFailure) =>
        Buy(GemFundLot(gemFundId), onSuccess, onFailure, "BuyGemFund Payment failed. PaymentVerifiedCallback is not success.");

    /// <summary>
    /// Makes a new lot object at each call, so compare lots by their ids and not by reference.
    /// </summary>
    public GemFundBankLot? GemFundLot(int gemFundId) => gemFundCollection.GetGemFundStaticData(gemFundId) is { } fund ? new(fund) : null;

    /// <summary>
    /// Null when no lot on sale has the trophy's premium lot id; the price is then empty, the
    /// trophy counts as not bought, and buying fails at once.
    /// </summary>
    private TrophyBankLot? PremiumLot(int trophyId)
    {
        var lotId = trophyService.GetTrophyData(trophyId).PremiumLotId;
        return GetPremiumTrophyLots().FirstOrDefault(lot => lot.Id == lotId);
    }

    private bool WasBought(BankLotData? lot) => lot != null && bankModule.GetPurchasedTimes(lot.StringID) > 0;

    private string PriceOf(BankLotData? lot) => lot == null ? "" : bankModule.GetPriceString(lot);

    /// <summary>
    /// Reports failure at most once per call. If the module calls back with false and then also
    /// reports a failure, the first runs onFailure and the second stops at hasFailed. A null lot
    /// fails before this method returns, without reaching the purchase module.
    /// </summary>
    private void Buy(BankLotData? lot, Action<bool>? onSuccess, Action? onFailure, string notVerified)
    {
        var hasFailed = false;
        if (lot == null)
            Fail();
        else
            purchaseModule.BuyLot(lot, failureCallback: Fail, paymentVerifiedCallback: OnVerified);

        void OnVerified(bool success)
        {
            if (success)
            {
                onSuccess?.Invoke(false);
                return;
            }
            Log.Error(notVerified);
            Fail();
        }

        // The bank reports a lot that the player can't afford through both callbacks.
        void Fail()
        {
            if (hasFailed)
                return;
            hasFailed = true;
            onFailure?.Invoke();
        }
    }
}
