using Tactorix.Battle.Screens.Shop;
using Tactorix.Tools.Matches;

namespace Tactorix.Tools.Tours;

/// <summary>The preparation of a campaign fight, with the button that places the best army, and what newcomers are told then.</summary>
internal sealed class CampaignFightTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(3);
        Game.EditProfile(profile => profile.Bit("TutorialBit", "")["tutorials"]!.AsObject().Remove("shut_shop"));
        Game.OpenMap();
        Game.BeginFight();
        Game.UntilShown<BattleShopWindow>();
        Game.Rest(3);
        Buy(0);
        Look("campaign");
        for (var i = 1; i < 3; i++)
            Buy(i);
        for (var row = 0; ClickingPlayer.Seat(Game.Hand, new(3, row)); row++)
            Game.Rest(2);
        Look("campaign-seated");
    }

    private void Buy(int offer)
    {
        Game.Click(BattleShopWindow.instance.ShopMonsters[offer]);
        Game.Rest();
    }
}
