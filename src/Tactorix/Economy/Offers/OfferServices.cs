namespace Tactorix.Economy.Offers;

/// <summary>The part of the offers in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class OfferServices
{
    public static void RegisterScreens() => Locator.Register<IResourceOffers>(new ResourceOffers());

    public static void CreateBundleGroupsController()
    {
    }
}
