/*
 * Wires up the offers: RegisterScreens provides the service that sells a lacking resource, and
 * CreateBundleGroupsController builds the player's groups from the profile and the tables, brings
 * them up to date and ties them to the bank's events.
 */
using Tactorix.Economy.Shop;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>Sets up the offers at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class OfferServices
{
    public static void RegisterScreens() => Locator.Register<IResourceOffers>(new ResourceOffers());

    public static void CreateBundleGroupsController()
    {
        BundleUtils.ShowForceWindow = false;
        BundleUtils.ShowForceWindowName = ""; // of the player before
        var state = new BundleServerDataController(new BundleBit());
        // Has to be registered before the groups are first updated, because conditions of the
        // class UnlockBundleGroupData find the player's history through Locator when they are
        // checked.
        Locator.Register<IBundleServerDataController>(state);
        var groups = Locator.Require<IBundleGroupsDataHelper>();
        var controller = new BundleGroupsController(
            groups.BundleGroups, Locator.Require<IBundlesDataHelper>().Bundles, groups.BundleGroupTypes, state,
            new BundleEndTriggersResolver(), new BundleNextBundleGroupResolver(groups), new DateTimeModule());
        Locator.Register<IBundleGroupsController>(controller);
        controller.ReplaceLostRewards();
        controller.UpdateActualGroups();
        BankModule.instance.VerifiedLot += controller.UpdateActualGroups;
        BankModule.instance.OfferRestored += (lot, _) => BundleUtils.RestoreBundleGroupInfo(state, lot);
    }
}
