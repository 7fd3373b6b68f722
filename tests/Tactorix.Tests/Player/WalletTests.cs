/*
 * Checks the modules that hold the player's resources, items and payments, through both their
 * values and their messages to the server. Changes are collected in an action from ProfileHandler,
 * and FinishAction closes it before Told returns what was sent. Resources such as scroll_common
 * are spent through the wallet but stored as items, so they are reported under "item".
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;

namespace Tactorix.Tests.Player;

public sealed class WalletTests : PlayerTest
{
    private static UserResourceModule Wallet => UserResourceModule.instance;

    [Fact]
    public void Each_resource_change_is_reported_with_its_balance()
    {
        Login("""{"ItemBit":{"itemCollection":{"scroll_common":2}}}""");
        var calls = 0;
        Wallet.RegisterResourceListener("label", () => calls++);
        // A second listener under the same label is not added: the count ends at 3, one for each
        // successful change, and refused spending calls nobody.
        Wallet.RegisterResourceListener("label", () => calls += 100);
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.BuyInternalLot);

        // 500 + 700 is cut to 1000, and 1000 - 300 leaves 700. The message still names the full
        // reward of 700, so only the sync part tells the true balance.
        Assert.True(Wallet.ChangeResource(ResourceType.gold, 700, action)); // stops at 1000
        Assert.True(Wallet.SpendResource(ResourceType.gold, 300, action));
        Assert.True(Wallet.SpendResource(ResourceType.scroll_common, 2, action));
        // One more than the balance is refused as a whole: nothing is spent, and the action gets
        // no entry.
        Assert.False(Wallet.SpendResource(ResourceType.gold, 701, action));
        ExpectLogged("701 of gold can't be spent: there are 700");
        Assert.False(Wallet.SpendResource(ResourceType.scroll_common, 1, action));
        ExpectLogged("1 of scroll_common can't be spent");
        ProfileHandler.Instance.FinishAction(action);

        Assert.Equal(700, Wallet[ResourceType.gold]);
        Assert.Equal(0, Wallet[ResourceType.scroll_common]);
        Assert.Equal(3, calls);
        Assert.Equal(
            """BuyInternalLot {"resources_spent":{"gold":300},"item_use":{"scroll_common":2},"rewards":[{"type":"resource","quantity":700,"id":"gold"}]} """
            + """sync{"resource":{"gold":700},"item":{"scroll_common":0}}""",
            Assert.Single(Told()));
    }

    [Fact]
    public void A_change_callback_hears_only_of_its_own_item()
    {
        Login();
        var calls = new List<string>();
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.UseItem);
        // The callback removes itself while it is being called, which must not disturb the running
        // notification. The second scroll therefore goes unheard.
        void Once()
        {
            calls.Add("scroll");
            ItemModule.instance.RemoveConsumableChangedCallback("scroll_common", Once);
        }
        ItemModule.instance.AddConsumableChangedCallback("scroll_common", Once);
        ItemModule.instance.AddConsumableChangedCallback("enchanting_stone_rare", () => calls.Add("stone"));
        ItemModule.instance.AddConsumable("scroll_common", 1, action);
        ItemModule.instance.AddConsumable("scroll_common", 1, action);
        Assert.Equal(["scroll"], calls);

        // An id that no table knows is logged and also thrown, so the caller can't take it for a
        // success.
        Assert.Throws<ArgumentOutOfRangeException>(() => ItemModule.instance.AddConsumable("soup", 1, action));
        ExpectLogged("Cannot find soup");
    }

    [Fact]
    public void Payments_are_those_of_the_player_who_is_logged_in_now()
    {
        Login("""{"OffersBit":{"PaymentsCount":7}}""");
        Assert.Equal(7, BankModule.instance.PaymentsCount);
        // The second login must replace the count of 7 that was just read; a module that kept the
        // first player's record would report 7 here.
        Login("""{"OffersBit":{"PaymentsCount":2}}""");
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.Sync);
        ProfileHandler.Instance.SyncPaymentInfo(action);
        ProfileHandler.Instance.FinishAction(action);
        Assert.Contains("\"PaymentsCount\":2", Assert.Single(Told()));
    }
}
