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
        Game.GiveGoldenRow();
        GoOnWith(1640);
        Look("golden");
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.Rest(3);
        Look("full");
        GoOnWith(500);
        Look("endless");
    }

    /// <summary>Earns stamps elsewhere, and comes back.</summary>
    private void GoOnWith(int stamps)
    {
        Game.Back();
        Game.Rest();
        Game.GiveStamps(stamps);
        Game.OpenMenu(rest: 3);
    }
}
