/*
 * Runs as one sequence on a single game state, so the order matters: the first trophy is claimed
 * and bought before the second is won, and the jump in time comes last.
 */
using Tactorix.Journey.Trophies;

namespace Tactorix.Tools.Tours;

/// <summary>A trophy: claimed, offered, bought, and another whose time has run out.</summary>
internal sealed class TrophyTour : Tour
{
    protected override void Walk()
    {
        Game.WinWithTrophy(5);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Game.Press("Step2/Claim/Collect");
        Game.ClaimRewards();
        Game.Rest(1.5f);
        Look();
        Game.Press("Time/Hint");
        Game.Rest();
        Look("timer");
        Game.Press("Time/Hint");
        Game.Rest();

        Game.Open<TrophyPremiumView>("Buy");
        Look();
        Game.Press("Frame/Buy");
        Game.ClaimRewards();
        Game.Rest(4);
        Look("golden");

        Game.WinWithTrophy(11);
        Game.OpenMap();
        Game.Open<TrophyView>("Trophies");
        Game.Open<TrophyPremiumView>("Buy");
        Look("all-ahead");
        Game.Back();
        Game.Rest();
        // The clock moves after Back has left the purchase view, so "over" is looked at without
        // another Open.
        Game.Skip(TimeSpan.FromDays(8));
        Game.Rest(2);
        Look("over");
    }
}
