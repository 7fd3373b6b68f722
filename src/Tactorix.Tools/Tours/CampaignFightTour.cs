using Tactorix.Battle.Screens.Shop;

namespace Tactorix.Tools.Tours;

/// <summary>The preparation of a campaign fight, with the button that places the best army.</summary>
internal sealed class CampaignFightTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(3);
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(3);
        Game.Click(BattleShopWindow.instance.ShopMonsters[0]);
        Game.Rest();
        Look("campaign");
    }
}
