/*
 * Opens the gem fund from the map after 37 trophies, tries the first step and buys the fund, then
 * wins again, reopens it and claims five times, collecting the rewards after each press.
 */
using Tactorix.Journey.GemFund;

namespace Tactorix.Tools.Tours;

/// <summary>The gem fund on sale, bought, and with a step to claim.</summary>
internal sealed class GemFundTour : Tour
{
    protected override void Walk()
    {
        Game.WinWithTrophy(37);
        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        Game.Press("Step1/Action");
        Game.Rest(0.5f);
        Look();
        Game.Press("Sale/Buy");
        Game.ClaimRewards();

        Game.WinWithTrophy(131);
        Game.OpenMap();
        Game.Open<GemFundView>("GemFund");
        for (var step = 0; step < 5; step++)
        {
            Game.Press("Step1/Action");
            Game.ClaimRewards();
            Game.Rest();
        }
        Look("bought");
    }
}
