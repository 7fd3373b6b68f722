using Tactorix.Match.Transport.Local;

namespace Tactorix.Tests.Match.Local;

/// <summary>The moves of a computer player in one situation each. Mages reach far; slayers are the strongest and cost 5 coins.</summary>
public sealed class ComputerPlayerTests : LocalMatchTest
{
    [Theory]
    [InlineData("12@2:1 13@2:2 8@1:1", "", 4, "-1", 1, "BuySlot")] // worth it for the second round
    [InlineData("12@2:1 13@2:2 8@1:1", "", 4, "-1", 2, "None")]
    [InlineData("12@2:1 13@2:2", "", 4, "-1", 1, "None")] // there is room
    [InlineData("", "", 4, "-1 3 2 1", 9, "BuyUnit 2 from 2")] // anything to begin with
    [InlineData("12@2:1 8@1:1", "0@3:1", 4, "3 -1 1 2", 9, "BuyUnit 1 from 2")] // a copy
    [InlineData("12@2:1 13@2:2 8@1:2", "", 4, "3", 9, "None")] // too dear
    [InlineData("", "2@2:1", 0, "-1", 9, "PlaceUnit 12")]
    [InlineData("8@1:1", "2@1:2", 0, "-1", 9, "PlaceUnit 9")]
    [InlineData("12@2:1 8@1:1 9@1:2", "0@3:1 1@2:1", 0, "-1", 9, "PlaceUnit 12")] // in place of the weakest
    [InlineData("8@2:1 9@1:2 10@1:1", "", 0, "-1", 9, "PlaceUnit 12")] // a guardian belongs in front
    [InlineData("12@2:2 13@2:3 8@1:2", "0@2:1 1@2:1 2@1:1 3@3:1", 1, "2", 9, "BuyUnit 2 from 0")] // a full hand, but it merges
    [InlineData("12@3:2 13@3:3 14@3:1", "0@2:1 1@1:1 2@3:1 3@1:2", 4, "3", 9, "SellUnit u_me4_2_1_4")] // a full hand
    [InlineData("12@3:2 13@3:3 14@3:2", "0@3:1 1@3:1 2@1:1 3@1:2", 4, "2", 9, "None")] // no better monster on offer
    [InlineData("12@3:2 13@3:2 8@1:2", "0@1:1 1@2:1 2@2:1 3@3:1", 4, "3", 9, "SellUnit u_me4_2_1_5")] // whose merges have come less far
    [InlineData("12@2:1 13@2:2 8@1:2", "", 5, "-1", 9, "RefreshShop")]
    public void A_computer_player_decides(string board, string hand, int coins, string offers, int slotPrice, string move) =>
        Assert.Equal(move, Decide(new(Mode), board, hand, coins, offers, slotPrice));

    [Fact]
    public void A_computer_player_with_low_health_saves_less()
    {
        Assert.Equal("None", Decide(new(Mode), "12@2:1 13@2:2 8@1:2", "", 3, "-1", 9));
        Assert.Equal("RefreshShop", Decide(new(Mode), "12@2:1 13@2:2 8@1:2", "", 3, "-1", 9, hp: 20));
        Assert.Equal("None", Decide(new(Mode) { RefreshShopIsLocked = true }, "12@2:1 13@2:2 8@1:2", "", 50, "-1", 99));
    }

    private static string Decide(LocalServerAi ai, string board, string hand, int coins, string offers, int slotPrice, int hp = 40)
    {
        var player = Record(Me, board, hand, coins, hp: hp);
        player.hand.slots = 4;
        var move = ai.MakeDecision(
            new() { monsters = [.. offers.Split(' ').Select(int.Parse)], slot_price = slotPrice, refresh_shop_price = 2 },
            player, round: 2);
        return move.decisionType switch
        {
            AiDecision.DecisionType.BuyUnit => $"BuyUnit {move.unitToBuy} from {move.positionInShop}",
            AiDecision.DecisionType.PlaceUnit => $"PlaceUnit {move.unitPlace}",
            AiDecision.DecisionType.SellUnit => $"SellUnit {move.placeUnitUid}",
            var other => $"{other}",
        };
    }
}
