using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net;
using Tactorix.Player.Items;

namespace Tactorix.Economy.Shop;

public enum PaymentHandler
{
    /// <summary>Paid with money, in a store or on a portal.</summary>
    External = 0,

    /// <summary>Paid with the player's resources, or with an essence item.</summary>
    Internal = 1,
}

/// <summary>Anything that can be bought through the bank.</summary>
public interface IPurchaseLotData
{
    PaymentHandler Handler { get; }

    ProductKind ProductType => ProductKind.Consumable;

    IReadOnlyList<IReward> Rewards { get; }

    /// <summary>The bonus that comes with the lot.</summary>
    IReadOnlyList<IReward> GetExtraRewards() => [];

    /// <summary>Identifies the lot in purchase records, update actions and statistics.</summary>
    string StringID { get; }

    /// <summary>Whether the player holds enough of the item that pays instead of the price.</summary>
    bool HaveEssenceForBuy { get; }

    /// <summary>An amount of the price resource, of the essence item, or of money.</summary>
    float Price { get; }

    /// <summary>The former price, shown crossed out.</summary>
    float PrevPrice { get; }

    ResourceType PriceResource { get; }

    /// <summary>The resource that a purchase would be charged in now.</summary>
    ResourceType CurrentResourceForBuy { get; }

    float ResourceValue { get; }

    float PrevResourceValue { get; }

    /// <summary>Returns to the first price of the lot's chain of prices.</summary>
    void ResetMultiBuyDiscount() { }

    /// <summary>Gives the lot to the player and finishes the action, usually through <see cref="BankModule.ApplyLot"/>.</summary>
    void Apply(ProfileUpdateData updateData);

    /// <summary>The store product of the former price.</summary>
    string PrevSKU => "";

    /// <summary>The store product.</summary>
    string SKU { get; }

    /// <summary>The store transaction that was last verified for it.</summary>
    TransactionIdentifier? TransactionId { get; set; }

    void SpendEssence(ProfileUpdateData updateData) => ItemModule.instance.SpendConsumable(EssenceType, EssenceValue, updateData);

    bool IsFreeNow { get; }

    /// <summary>The id of the consumable that can pay for the lot; empty for none.</summary>
    string EssenceType { get; }

    int EssenceValue { get; }

    int PrevEssenceValue { get; }
}
