/*
 * Opens the journey map, claims trophy steps if the badge shows that some are waiting, and goes
 * back to the main window. Claim works through the real buttons of the view.
 */
using Tactorix.Journey.Map;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Tools.Players;

/// <summary>Claims the free steps of the trophy that the day's wins have reached.</summary>
internal sealed class TrophyRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Collecting;

    protected override void Live()
    {
        if (!HubFeatures.IsOpen(FeatureType.journey))
            return;
        Game.OpenMap();
        Game.SeeThrough();
        if (SectorView.instance.Transform.Child("Trophies/Badge")!.Owner.ActiveInHierarchy)
            Claim(Game.Open<TrophyView>("Trophies"));
        // Also done when nothing was claimed, so that the next routine starts from the main
        // window.
        WindowSwitcher.GoToMainWindow(showFade: false);
        Game.Rest();
    }

    private void Claim(TrophyView trophy)
    {
        Game.SeeThrough(until: () => trophy.isFocused); // the golden row may offer itself
        // The button is looked up afresh after each claim, and the loop ends when the view has
        // none left.
        while (trophy.GetInChildren<TrophyClaimButtonElement>() is { } button)
        {
            Game.Click(button);
            Game.ClaimRewards();
            Game.Rest(1.5f);
            Did("trophy step");
        }
        Game.SeeThrough();
    }
}
