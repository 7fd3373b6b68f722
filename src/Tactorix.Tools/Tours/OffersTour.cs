/*
 * Opens the offers in a game that has come far enough for them, visits two special offers, then
 * pictures every page of the bundle window and takes its free lot. The list of tabs is collected
 * once and serves both the round and the return to one page.
 */
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.Views;

namespace Tactorix.Tools.Tours;

/// <summary>The window of offers with all its pages, and the offers with windows of their own.</summary>
internal sealed class OffersTour : Tour
{
    protected override void Walk()
    {
        Game.OpenOffers();
        Game.Rest();
        Look("offers");
        Visit(() => Game.Click("LeftColumn/StarterPack"), "starter pack");
        Visit(() => Game.Click("LeftColumn/FirstPurchase"), "first purchase");

        Game.Click("LeftColumn/Offers");
        Game.UntilShown<BundleWindow>();
        Game.Rest(2);
        var tabs = new List<MiniEventPageButton>();
        BundleWindow.instance.GetAllInChildren(tabs, inactive: false);
        // Goes from the highest tab on the screen to the lowest.
        foreach (var tab in tabs.OrderByDescending(tab => tab.Transform.Position.Y))
        {
            Game.Click(tab);
            Game.Rest(1.5f);
            Look(((BundleButtonData)tab.ButtonData).BundleGroupData[0].StaticData.VisualType);
        }

        Game.Click(tabs.Find(tab => tab.Order == 3)!);
        Game.Rest(1.5f);
        // Single throws unless exactly one lot is free now.
        Game.Click(SceneItem.FindNode<BundleHorizontalPage>()!.Lots().Single(lot => lot.BundleData.IsFreeNow).Transform.Child("Face/Buy")!);
        Game.DismissRewards();
        Game.Rest(2);
        Look("taken");
    }
}
