using Tactorix.Economy.Shop.Lots;
using Tactorix.Journey.GemFund;

namespace Tactorix.Journey.Services;

/// <summary>
/// Buys premium trophy and gem fund through the bank. Exactly one of a purchase's two actions runs, once; the success action's
/// recharge flag is always false. What has no lot is not bought, has an empty price and fails.
/// </summary>
public interface IPurchaseService
{
    /// <inheritdoc cref="Economy.Shop.IBankModule.RestoredLot"/>
    event Action? RestoredLot;

    /// <param name="id">Of the trophy.</param>
    void BuyTrophyPremium(int id, Action<bool> paymentVerify, Action paymentFailure);

    /// <summary>By the bank's record.</summary>
    bool IsTrophyPremiumBought(int id);

    List<GemFundBankLot> GemFundLots();

    IReadOnlyList<TrophyBankLot> GetPremiumTrophyLots();

    string GetTrophyPremiumPrice(int id);

    /// <summary>By the saved flag or the bank's record.</summary>
    bool IsGemFundBought(int id);

    string GetGemFundPrice(int id);

    void BuyGemFund(int gemFundId, Action<bool>? onSuccess, Action? onFailure);
}
