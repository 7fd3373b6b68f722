using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;

namespace Tactorix.Economy.Shop;

// TODO: incomplete; the remaining members come with the bank.

/// <summary>Anything that can be bought through the bank.</summary>
public interface IPurchaseLotData
{
    IReadOnlyList<IReward> Rewards { get; }

    /// <summary>Identifies the lot in purchase records, update actions and statistics.</summary>
    string StringID { get; }

    float Price { get; }

    /// <summary>The resource that a purchase would be charged in now.</summary>
    ResourceType CurrentResourceForBuy { get; }
}
