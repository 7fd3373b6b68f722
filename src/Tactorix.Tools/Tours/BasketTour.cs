/*
 * Plays through the idle chest and the fast rewards on the journey map, moving the clock so that
 * there is something to collect. Two skips of five hours fill the basket in two stages, with the
 * fast rewards looked at, then taken until none are left. Only then is the basket opened, its
 * promotion bars shown with made-up rewards, and its content collected so that the empty state can
 * be seen.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Map;
using Tactorix.Journey.Rewards;
using Tactorix.Journey.Services;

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
        // With the take above this makes four. The view then closes by itself, so the map is
        // awaited and the view opened again for the fifth, which uses up the day.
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

        var basket = Game.Open<IdleChestView>("Basket");
        Look();
        Game.Click("Ribbon");
        Game.Rest();
        Look("explained");
        // The second click puts the explanation away, so that it does not lie over the promotions.
        Game.Click("Ribbon");
        Game.Rest();
        ShowPromotions(basket);
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.CloseRankUps();
        Game.Open<IdleChestView>("Basket");
        Look("empty");
    }

    /// <summary>The basket's friends with their promotion bars, as no window lists them.</summary>
    private void ShowPromotions(IdleChestView basket)
    {
        var grid = basket.GetGridCollectionInfos()[0];
        // This fabric is separate from the one the window uses, so the elements made here can be
        // hidden together at the end.
        var elements = new JourneyRewardFabric<MonsterRewardElement>(new JourneyBlueprintFabric(), new JourneyAssetManager(), null);
        Locator.Require<IJourneyModule>().Reset(); // takes the basket's own rewards away
        grid.ResetAll();
        // The grid must be emptied first, or these two friends would stand among the basket's own
        // rewards.
        new PromoteGridCollectionController(grid, elements)
            .Init(
                Game.Receive("monster 1 3", "monster 56 40").ConvertAll(AbstractRewardInfo.ToAbstractRewardInfo),
                RewardUtils.VisualOptions.None);
        Game.Rest(0.6f);
        Look("promotions");
        elements.HideAll();
    }
}
