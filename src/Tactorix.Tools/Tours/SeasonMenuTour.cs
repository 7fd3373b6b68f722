/*
 * Takes the Season Menu through its states by earning stamps, collecting, and buying levels and
 * the offer. The steps build on each other: gems are granted before the levels are bought, and
 * each amount of stamps adds to the progress so far. ClaimRewards follows each collecting or
 * buying, to clear the reward window before the menu is looked at.
 */
using Tactorix.Events.BattlePass.Levels;
using Tactorix.Events.BattlePass.Premium;

namespace Tactorix.Tools.Tours;

/// <summary>The Season Menu from its first opening to its endless end.</summary>
internal sealed class SeasonMenuTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(8);
        Game.OpenMenu(rest: 1);
        Look("reveal");
        Game.Rest(4);
        Look("new");
        GoOnWith(1260);
        Look("half-way");
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.Rest(3);
        Look("collected");
        Game.Grant("resource", "gems", 1000);
        var levels = Game.Open<BattlePassBuyLevelsWindow>("BuyLevels");
        Look();
        for (var i = 0; i < 6; i++)
            Game.Press("Levels/Plus");
        Game.Rest();
        Look("more");
        Game.Click(levels.Transform.Child("Frame/Buy")!.Owner);
        Game.ClaimRewards();
        Game.Rest(3);
        Look("bought-levels");
        Game.Open<BattlePassOfferWindow>("BattlePass/Buy");
        Look();
        Game.Press("Center/Buy");
        Game.ClaimRewards();
        Game.Rest(4);
        Look("golden-bought");
        GoOnWith(940);
        Look("golden");
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.Rest(3);
        Look("full");
        GoOnWith(500);
        Look("endless");
        Game.Open<BattlePassBuyLevelsWindow>("BuyLevels");
        // The state is the same as above, but the picture takes its name from the window on top.
        Look("endless");
        Game.Back();
        Game.Rest();
    }

    /// <summary>Earns stamps elsewhere, and comes back.</summary>
    private void GoOnWith(int stamps)
    {
        // Leaves the menu first, so that it is opened anew with the stamps already given.
        Game.Back();
        Game.Rest();
        Game.GiveStamps(stamps);
        Game.OpenMenu(rest: 3);
    }
}
