/*
 * Collects the journey's idle rewards through its real windows: it opens the map, empties the
 * chest if it is full, takes fast rewards if they are unlocked, and returns to the main window.
 * Each window must be open and in focus before its button is pressed, hence the waiting between
 * the steps.
 */
using Tactorix.Config.Currencies;
using Tactorix.Journey;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.IdleChest;
using Tactorix.Meta.Hub;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Players;

/// <summary>Empties the idle chest, and takes the day's free fast rewards; with gems to spare also the second.</summary>
internal sealed class BasketRoutine : DailyRoutine
{
    private const int GemsToSpare = 150;

    public override TimeOfVisit When => TimeOfVisit.Gifts;

    protected override void Live()
    {
        // While the journey is locked, nothing is opened and no deed is recorded.
        if (!HubFeatures.IsOpen(FeatureType.journey))
            return;
        Game.OpenMap();
        Game.SeeThrough();
        var chest = Game.Open<IdleChestView>("Basket");
        if (chest.Transform.Child("Frame/Full")!.Owner.ActiveSelf)
        {
            Game.Press("Collect");
            Game.ClaimRewards();
            Did("basket");
        }
        Game.SeeThrough();
        if (Locator.Require<IJourneyConstants>().FastRewardsUnlock.IsUnlocked())
            TakeFastRewards();
        WindowSwitcher.GoToMainWindow(showFade: false);
        Game.Rest();
    }

    private void TakeFastRewards()
    {
        var offer = Game.Open<FastRewardsView>("FastRewards");
        if (offer.Transform.Child("Frame/Take/Free")!.Owner.ActiveSelf)
        {
            Take();
            // Read after the first helping, so gems gained by that one count too. With 149 gems it
            // stops here, with 150 it takes the second.
            if (UserResourceModule.instance[ResourceType.gems] >= GemsToSpare)
                Take();
        }
        Game.SeeThrough();
    }

    private void Take()
    {
        Game.Press("Take");
        Game.ClaimRewards();
        // The reward covers the window; the next press has to wait until it has the focus again.
        Game.Until(FastRewardsView.IsInstantiatedAndFocused);
        Game.Rest(); // clicks right after a reward buy nothing
        Did("quick helping");
    }
}
