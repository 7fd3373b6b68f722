using Tactorix.Match.Participants;
using Tactorix.Match.Shop;

namespace Tactorix.Tests.Match.Local;

/// <summary>The client shows each action before the match side's response: both must have the same result.</summary>
public sealed class MatchSideAgreementTests : LocalMatchTest
{
    [Theory]
    [InlineData("", "")] // into the hand
    [InlineData("", "1@1:1 3@1:1")] // a merge in the hand
    [InlineData("5@1:1 12@1:1", "")] // on the board, in the place of the first
    [InlineData("12@2:1 9@1:1", "0@3:1 2@1:1")]
    [InlineData("0@1:1 4@1:2", "0@1:1 1@1:2")] // one merge completes the next
    [InlineData("4@1:2 8@1:2 9@1:1", "2@1:1")]
    [InlineData("0@1:1 2@1:1 14@1:2", "1@1:2")] // a unit on the board stays after a merge on the board
    [InlineData("", "0@1:1 1@1:1 2@2:1 3@3:1")] // a full hand that a merge empties
    public void A_purchase_goes_as_it_was_shown(string board, string hand)
    {
        Begin(board, hand);
        var players = new ServerParticipantsContainer(Server, Me, Mode);
        var shop = new ServerBattleShopController(Server, players, Mode);
        Frames(1);
        var me = players.GetLocalParticipantController()!;
        Shop.RefreshShop(Me, 1, new());
        Server.InvokeOnShopUpdated(Me, Shop.GetPlayer(Me)!);

        shop.BuyMonster(shop.GetAvailableMonsters(me)[1]!, 1, me, false);
        var shown = Tell();
        Frames(1);

        Assert.Equal(shown, Tell());
        Assert.Equal([Mage, -1, Mage], Shop.GetPlayer(Me)!.monsters);

        (string, string, string, int) Tell()
        {
            var player = me.GetParticipant();
            var names = player.GetArmy().Values.Concat(player.GetHand().Values).Select(monster => monster.MonsterUid).Order();
            return (Board(player), Hand(player), string.Join(' ', names), player.GetCoins());
        }
    }
}
