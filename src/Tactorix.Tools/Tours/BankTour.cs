/*
 * Walks through the shop as a player would: it buys gold until the gems run short, then buys gems,
 * then a subscription, and last opens the windows for missing resources. Walk prepares the account
 * and opens the bank, and the steps then run in a fixed order, since each starts on the page or
 * screen where the one before it stopped. Missing alone needs the bank closed, so Walk goes back
 * before calling it.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>Gold, gems and subscriptions, and what the player sees when something is missing.</summary>
internal sealed class BankTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(10);
        Game.ReachLeague(4);
        Game.Rest(2);
        Game.Click("Interface/BottomLeft/Tiles/Shop");
        Game.UntilShown<BankWindow>();
        Game.Rest(2);
        Gold();
        Gems();
        Subscriptions();
        Game.Back();
        Game.Rest(2);
        Missing();
    }

    private void Gold()
    {
        Game.Click("Tabs/Gold");
        Game.Rest(2);
        Look("gold");
        Game.Click("X4/Body/Buy");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("gold-taken");
        Game.Click("X3/Body/Buy");
        Game.UntilShown<NotEnoughWindow>();
        Game.Rest();
        Look("gems");
        // Ok leads on to the gems, and Gems depends on that, as it clicks no tab before its first
        // look.
        Game.Click("Frame/Ok");
        Game.Rest(2);
    }

    private void Gems()
    {
        Look("gems");
        Game.Click("X17/Body/Info");
        Game.Rest();
        Look("extra");
        Game.Back();
        Game.Rest();
        Game.Click("Sign/Board/Lot/Buy");
        Game.ClaimRewards();
        Game.Rest(); // clicks right after a reward buy nothing
        Game.Click("X12/Body/Buy");
        // The reward window is awaited here by itself, so that it can be looked at before
        // ClaimRewards takes it away.
        Game.UntilShown<BankRewardWindow>();
        Game.Rest(0.2f);
        Look("store");
        Game.ClaimRewards();
        // Dragging from one lot to another scrolls the grid, which brings the end of the list into
        // view.
        Game.Drag(Find("X15"), Find("X11"));
        Game.Rest(2);
        Look("gems-end");
        Visit(() => BankErrorWindow.ShowBankErrorWindow(null));
    }

    /// <summary>
    /// Gets a lot by its place in the resources page, since Drag takes items and not paths. The
    /// bank must be open.
    /// </summary>
    private static SceneItem Find(string lot) => BankWindow.instance.Transform.Child("Pages/Resources/Lots/Grid/" + lot)!.Owner;

    private void Subscriptions()
    {
        Game.Click("Tabs/Subscription");
        Game.Rest(2);
        Look("subscriptions");
        Game.Click("Premium/Buy");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("subscribed");
        Game.Click("Premium/Chest");
        Game.Rest(0.7f);
        Look("opening");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("collected");
        Game.Click("Base/Info");
        Game.Rest();
        Look("subscription");
        Game.Back();
        Game.Rest();
    }

    private void Missing()
    {
        Game.OpenCollection();
        Game.OpenFriend(1);
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gold, 90000, MonsterInfoWindow.NAME);
        Game.Rest(2);
        Look("gold");
        // Asked for while the window for gold is still open, so the two purchases are stacked.
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, 120, MonsterInfoWindow.NAME);
        Game.Rest(2);
        Look("second");
        Game.Click("Lots/First/Body/Buy");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("bought");
        // One round for each of the two purchases opened above. The Backs that follow leave the
        // friend and then the collection.
        for (var i = 0; i < 2; i++)
        {
            Game.Click("Frame/Close");
            Game.Rest(2);
        }
        Game.Back();
        Game.Rest();
        Game.Back();
        Game.Rest(2);
        Visit(() => NotEnoughWindow.ShowNotEnoughWindow(ResourceType.gold, 1500), "gold");
        Visit(() => NotEnoughWindow.ShowNotEnoughWindow(ResourceType.major_summon_resource, 9), "ladles");
        // The window is shown again for each resource without being closed in between, so a single
        // Back after the loop is enough.
        foreach (var resource in Enum.GetValues<ResourceType>().Where(resource => resource != ResourceType.no))
        {
            NotEnoughWindow.ShowNotEnoughWindow(resource, 12);
            Game.Rest(0.5f);
            Read($"not enough {resource}");
        }
        Game.Back();
    }
}
