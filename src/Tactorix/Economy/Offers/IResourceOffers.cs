using Tactorix.Config.Currencies;

namespace Tactorix.Economy.Offers;

/// <summary>Shows a player who lacks a resource an offer that sells it.</summary>
public interface IResourceOffers
{
    /// <summary>Whether an offer on show sells the resource.</summary>
    bool HasBundleWithResource(ResourceType resource);

    /// <summary>Opens the first such offer, in the offers' window or in that of its event. False when there is none.</summary>
    bool ShowBundleWithResource(ResourceType resource);
}
