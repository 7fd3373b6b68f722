using Tactorix.Journey.FastRewards;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Map;

namespace Tactorix.Tools.Tours;

/// <summary>The idle chest from full to empty, and a day's fast rewards.</summary>
internal sealed class BasketTour : Tour
{
    protected override void Walk()
    {
        Game.WinWithTrophy(25);
        Game.Grant("resource", "gems", 200);
        Game.OpenMap();
        Game.Skip(TimeSpan.FromHours(5));
        Game.Open<FastRewardsView>("FastRewards");
        Look();
        Game.Back();
        Game.Rest();
        Look("basket-ajar");

        Game.Skip(TimeSpan.FromHours(5));
        Game.Open<FastRewardsView>("FastRewards");
        Game.Press("Take");
        Game.ClaimRewards();
        Game.Rest();
        Look("priced");
        for (var use = 0; use < 3; use++)
        {
            Game.Press("Take");
            Game.ClaimRewards();
            Game.Rest();
        }
        Game.UntilShown<SectorView>();
        Look("basket-full");
        Game.Open<FastRewardsView>("FastRewards");
        Game.Press("Take");
        Game.Rest(0.3f);
        Look("used-up");
        Game.Back();
        Game.Rest(3);

        Game.Open<IdleChestView>("Basket");
        Look();
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.CloseRankUps();
        Game.Open<IdleChestView>("Basket");
        Look("empty");
    }
}
