using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Player.Wallet;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>The player's groups of offers, from the tables to the server.</summary>
public sealed class OfferTests : ShopTest
{
    private static IBundleGroupsController Groups => Locator.GetService<IBundleGroupsController>()!;

    private static IBundleServerDataController State => Locator.GetService<IBundleServerDataController>()!;

    [Fact]
    public void Groups_begin_end_and_follow_each_other()
    {
        Begin();
        Assert.Equal(["starterPack", "recharge", "daily", "teatime", "weekly", "monthly", "league", "hosts", "season"], Groups.GroupsForShow.Keys);
        Assert.True(Groups.ShouldShowBundlesPimp(checkActivitiesBundles: false));
        var offers = Offers();

        Game.Restart();
        Assert.Equal(offers, Offers()); // nothing is drawn anew
        Game.CheckAgreement();

        Buy("starterPack", 1);
        Game.Settle();
        Assert.Equal(2, Groups.ActualGroups["starterPack"].StaticData.Id);
        Assert.Equal(4, Groups.ActualGroups["recharge"].StaticData.Id); // the first payment has brought the present
        Assert.False(Groups.GroupsForShow.ContainsKey("starterPack"));
        Buy("recharge", 5);
        Game.Settle();
        Assert.False(Groups.ActualGroups.ContainsKey("recharge"));
        Game.CheckAgreement();

        Game.Skip(TimeSpan.FromDays(1));
        Game.Settle();
        Assert.True(Groups.GroupsForShow.ContainsKey("starterPack"));
        Assert.Equal(2, State.GetGenerateGroupTimes("daily"));
        Game.CheckAgreement();
    }

    private static List<string> Offers() => [.. Groups.ActualGroups.Values.SelectMany(group => group.SaveData.bundles.Keys)];

    private static IBundleData Offer(string type, int id) => Groups.ActualGroups[type].BundlesForShow.Single(offer => offer.Id == id);

    private void Begin()
    {
        Game.ReachLeague(14);
        Game.WinCampaign(10);
        Game.Settle();
    }

    private void Buy(string type, int id)
    {
        var isGranted = false;
        BankModule.instance.StartBuyLot(null, Offer(type, id), granted => isGranted = granted);
        Game.Until(() => isGranted);
        Game.UntilShown<BankRewardWindow>();
        Game.Rest();
        Game.Back();
        Game.Settle();
    }
}
