using Tactorix.Economy.Shop;

namespace Tactorix.Economy.Offers;

// TODO: incomplete; the remaining members come with the offers.

/// <summary>One offer.</summary>
public interface IBundleData : IPurchaseLotData
{
    string Unique_Id { get; }

    string Type { get; }
}
