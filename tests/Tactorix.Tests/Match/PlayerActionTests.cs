/*
 * Checks what the local player's actions change on the client at once, and which requests they
 * send. A test reports a starting state with Side.Tell, acts through Player or the shop
 * controller, and compares board, hand, coins and Side.Requests. Units are written as
 * place@monster:grade, and their uids contain monster, grade and a running number, as in
 * u_me4_3_1_2. Refused actions must leave the state and the requests untouched, while later
 * reports must agree with what the client has already done.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Shop;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Quests;

namespace Tactorix.Tests.Match;

/// <summary>The local player's actions, before the match side's response.</summary>
public sealed class PlayerActionTests : MatchTest
{
    private readonly ServerBattleShopController _shop;

    public PlayerActionTests() => _shop = new(Side, Participants, Mode);

    /// <summary>
    /// Three units of the same monster and grade become one of the next grade, and the bought one
    /// counts as the third. In the fourth case board 0, hand 0 and the purchase make a grade 2 on
    /// board 0, which joins board 4 and hand 1 to become grade 3. Units on the board take no part
    /// during a fight.
    /// </summary>
    [Theory]
    [InlineData("", "0@1:1 2@1:1", false, "", "0@1:2", "hand 2")] // into the place of the first
    [InlineData("5@1:1", "1@1:1", false, "5@1:2", "", "hand 1")] // the board comes first
    [InlineData("5@1:1 6@1:1", "", true, "5@1:1 6@1:1", "0@1:1", null)] // the armies are fighting
    [InlineData("0@1:1 4@1:2", "0@1:1 1@1:2", false, "0@1:3", "", "board 4, hand 0, hand 1")] // one merge completes the next
    [InlineData("", "0@1:3 1@1:3", false, "", "0@1:3 1@1:3 2@1:1", null)] // nothing is above the highest grade
    [InlineData("", "0@1:1 1@1:1 2@2:1 3@3:1", false, "", "0@1:2 2@2:1 3@3:1", "hand 1")] // a full hand that a merge empties
    public void A_bought_monster_merges_at_once(string board, string hand, bool isFighting, string newBoard, string newHand, string? gone)
    {
        Side.Tell(Record(Me, board, hand));
        // The id -1 makes an empty slot, so the only offer stands at index 1 and a wrong index in
        // the merge event would be noticed.
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, monsters = [-1, Mage] });
        // Stays null if no merge is announced. Otherwise it lists the places that were emptied,
        // not the one where the merged monster stands.
        string? told = null;
        Player.OnMergeMonsters += (monster, cells, places, indexInShop) => told = string.Join(", ", cells
            .Select(cell => $"board {FightUtils.GetPositionId(cell)}")
            .Concat(places.Order().Select(place => $"hand {place}")))
            + (indexInShop == 1 ? "" : " at the wrong place in the shop");

        _shop.BuyMonster(_shop.GetAvailableMonsters(Player)[1]!, 1, Player, isFighting);

        AssertUnits(board: newBoard, hand: newHand);
        Assert.Equal(gone, told);
        Assert.Equal(9, Player.GetParticipant().GetCoins());
        Assert.Equal([null, null], _shop.GetAvailableMonsters(Player));
        // The new uid's number is the count of units before the purchase plus one. With 5@1:1 on
        // the board and 1@1:1 in the hand the bought unit is u_me4_1_1_3, even though it merges at
        // once.
        var units = Board(Player.GetParticipant()).Length == 0 && board.Length == 0 ? hand : board + " " + hand;
        Assert.Equal(
            $"BuyUnit 1 u_me4_1_1_{units.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length + 1} 1 {!isFighting}",
            Side.Requests.Single());
    }

    /// <summary>
    /// In the first case the four places of the hand are taken and no two units match the offer; in
    /// the second, 4 coins do not cover the price.
    /// </summary>
    [Theory]
    [InlineData("0@1:1 1@1:2 2@2:1 3@2:2", 10, 0, "Cannot buy")] // no room, no merge
    [InlineData("", 4, 1, "Cannot buy")] // too dear
    public void A_purchase_that_cannot_be_leaves_all_as_it_was(string hand, int coins, int place, string reason)
    {
        Side.Tell(Record(Me, "", hand, coins));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, monsters = [Guardian, Slayer] });
        // The list is copied before the purchase, so the comparison at the end is with the earlier
        // state.
        var offers = _shop.GetAvailableMonsters(Player).ToList();

        _shop.BuyMonster(offers[place]!, place, Player, false);

        ExpectLogged(reason);
        Assert.Equal(hand, Hand(Player.GetParticipant()));
        Assert.Equal(coins, Player.GetParticipant().GetCoins());
        Assert.Equal(offers, _shop.GetAvailableMonsters(Player));
        Assert.Empty(Side.Requests);
    }

    /// <summary>
    /// The client names its first unit u_me4_1_1_1, and the report uses the same uid for its first
    /// unit. That match lets the existing object live on.
    /// </summary>
    [Fact]
    public void A_bought_monster_stays_the_same_object_when_the_match_side_reports_it()
    {
        Side.Tell(Record(Me));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, monsters = [Mage] });
        _shop.BuyMonster(_shop.GetAvailableMonsters(Player)[0]!, 0, Player, false);
        var bought = InHand(0);
        Player.MoveMonsterFromHandToField(bought, FightUtils.GetBattlePosition(5));

        Side.Tell(Record(Me, "5@1:1"));

        Assert.Same(bought, OnBoard(5)); // or the board would place it again
    }

    /// <summary>
    /// The first purchase takes the offer out of the shop, so the second finds it at index -1 and
    /// must neither charge nor add anything.
    /// </summary>
    [Fact]
    public void An_offer_can_be_bought_once()
    {
        Side.Tell(Record(Me));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, monsters = [Mage] });
        var offer = _shop.GetAvailableMonsters(Player)[0]!;

        _shop.BuyMonster(offer, 0, Player, false);
        _shop.BuyMonster(offer, 0, Player, false);

        ExpectLogged("Invalid monster index -1");
        Assert.Equal(9, Player.GetParticipant().GetCoins());
        Assert.Equal("0@1:1", Hand(Player.GetParticipant()));
    }

    [Fact]
    public void A_refresh_without_the_coins_is_refused()
    {
        Side.Tell(Record(Me, coins: 1));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3, refresh_shop_price = 2 });

        Player.RefreshShop(_shop);

        ExpectLogged("Cannot refresh");
        Assert.Empty(Side.Requests);
    }

    /// <summary>
    /// Monster 1 goes to hand 3 and monster 3 to hand 0. Monster 1 then changes places with monster
    /// 2 on cell 5, and next with monster 3. Finally monster 3 goes to the free place 2 in the
    /// hand.
    /// </summary>
    [Fact]
    public void Moving_to_an_occupied_place_swaps_the_monsters()
    {
        Side.Tell(Record(Me, "5@2:1", "0@1:1 3@3:1"));
        var changes = 0;
        Player.GetParticipant().OnUpdated += () => changes++;

        Player.MoveMonsterInHand(InHand(0), 3);
        Player.MoveMonsterFromHandToField(InHand(3), FightUtils.GetBattlePosition(5));
        Player.SwapInHandAndField(OnBoard(5), InHand(0));
        Player.MoveMonsterFromFieldToHand(OnBoard(5), 2);

        AssertUnits(board: "", hand: "0@1:1 2@3:1 3@2:1");
        // Each swap sends one request, which names only one of the two units and its new place.
        Assert.Equal(
            ["u_me4_1_1_2 3 Hand", "u_me4_1_1_2 5 Desk", "u_me4_1_1_2 0 Hand", "u_me4_3_1_3 2 Hand"],
            Side.Requests.Select(request => request.Replace("ChangeUnitPosition ", "")));
        Assert.Equal(4, changes); // views see each move once
    }

    /// <summary>
    /// A unit that the first report already has on the board counts as placed before, so taking it
    /// back and putting it down again gives nothing. A unit from the hand counts the first time
    /// only.
    /// </summary>
    [Fact]
    public void Each_unit_is_placed_once_for_the_quests_also_after_a_return_to_the_match()
    {
        var placed = 0;
        Locator.Register(Stub.Of<IBattleQuests>(("RegisterDelayed", (Func<object?[], object?>)(_ => placed++))));
        Side.Tell(Record(Me, "5@1:1", "0@2:1"));

        Player.MoveMonsterFromFieldToHand(OnBoard(5), 1);
        Player.MoveMonsterFromHandToField(InHand(1), FightUtils.GetBattlePosition(5));
        Assert.Equal(0, placed);

        Player.MoveMonsterFromHandToField(InHand(0), FightUtils.GetBattlePosition(6));
        Player.MoveMonsterFromFieldToHand(OnBoard(6), 0);
        Player.MoveMonsterFromHandToField(InHand(0), FightUtils.GetBattlePosition(6));
        Assert.Equal(1, placed);
    }

    /// <summary>
    /// The first three calls pass a monster that is not where the method looks for it, and the
    /// fourth finds no free place. Each must be refused before a request goes out.
    /// </summary>
    [Fact]
    public void A_move_of_a_monster_that_is_elsewhere_is_refused()
    {
        Side.Tell(Record(Me, "5@2:1", "0@1:1 1@1:2 2@2:2 3@3:1"));

        Player.MoveMonsterFromHandToField(OnBoard(5), FightUtils.GetBattlePosition(6));
        Player.MoveMonsterInHand(OnBoard(5), 1);
        Player.MoveMonsterFromFieldToHand(InHand(0), 1);
        Player.MoveMonsterFromFieldToHand(OnBoard(5), 0); // the hand is full

        ExpectLogged("any monster 2 in stash");
        ExpectLogged("any monster 2 on hand");
        ExpectLogged("any monster 1 on field");
        ExpectLogged("Cannot add to hand monster: 2");
        AssertUnits(board: "5@2:1", hand: "0@1:1 1@1:2 2@2:2 3@3:1");
        Assert.Empty(Side.Requests);
    }

    /// <summary>
    /// The event tells where the unit stood: place -1 for one from the board, EmptyPosition for one
    /// from the hand.
    /// </summary>
    [Fact]
    public void A_sale_pays_from_board_and_hand()
    {
        Side.Tell(Record(Me, "5@1:2", "2@3:1"));
        var sold = new List<(BattlePosition, int)>();
        Player.OnSellMonster += (_, cell, place) => sold.Add((cell, place));

        Player.SellMonster(OnBoard(5));
        Player.SellMonster(InHand(2));

        Assert.Equal([(FightUtils.GetBattlePosition(5), -1), (BattlePosition.EmptyPosition, 2)], sold);
        Assert.Equal(10 + 2 + 5, Player.GetParticipant().GetCoins());
        AssertUnits(board: "", hand: "");
        Assert.Equal(["SellUnit u_me4_1_2_1", "SellUnit u_me4_3_1_2"], Side.Requests);
    }

    /// <summary>
    /// One payment raises the slots from 3 to 5: 4 coins less the price of 3 leave 1. Both calls
    /// send a request, though the second changes neither coins nor slots.
    /// </summary>
    [Fact]
    public void A_slot_brings_the_free_ones_after_it()
    {
        Side.Tell(Record(Me, coins: 4, slots: 3));
        Side.Tell(Me, new SocketsPlayerShopData { slot_price = 3 });

        Player.BuySlot();
        Player.BuySlot(); // there are no more than five

        Assert.Equal(5, Player.GetParticipant().CurrentSlotsCount);
        Assert.Equal(1, Player.GetParticipant().GetCoins());
        Assert.Equal(["BuySlot", "BuySlot"], Side.Requests);
    }

    /// <summary>
    /// The round start changes the units at once but holds back the event, which
    /// CheckMergeUpdatedAfterBattle raises. The merged unit stands on cell 3, so cell 5 and hand
    /// place 1 are the one cell and one place reported as emptied.
    /// </summary>
    [Fact]
    public void Monsters_merge_at_the_start_of_a_round_and_show_it_later()
    {
        Side.Tell(Record(Me, "3@1:1 5@1:1", "1@1:1 2@2:1"));
        var told = new List<string>();
        Player.OnMergeMonsters += (monster, cells, places, _) => told.Add($"{monster.MonsterUid} {cells.Count} {places.Count}");

        Player.UpdateParticipantStateAtRoundStart(2);

        AssertUnits(board: "3@1:2", hand: "2@2:1");
        Assert.Empty(told);

        Player.CheckMergeUpdatedAfterBattle();

        Assert.Equal(["u_me4_1_2_3 1 1"], told);
    }

    /// <summary>
    /// A merge may be made by the client and then reported, or be seen first in a report. Either
    /// way it counts once.
    /// </summary>
    [Fact]
    public void Each_merge_counts_once_for_the_quests_whoever_has_made_it()
    {
        var merges = 0;
        Locator.Register(Stub.Of<IBattleQuests>(("RegisterDelayed", with => merges += with[0] is QuestType.MergeUnitsInFight ? 1 : 0)));
        Side.Tell(Record(Me, "3@1:1 5@1:1", "1@1:1 2@2:2"));

        Player.UpdateParticipantStateAtRoundStart(2);
        var merged = Record(Me, "3@1:2");
        // The report has to carry the uid that the client's own merge produced, so that it
        // confirms this unit instead of bringing a new one.
        merged.collection = new()
        {
            [OnBoard(3).MonsterUid] = new() { uid = OnBoard(3).MonsterUid, monster_id = 1, grade = 2, promote = 1 },
        };
        merged.desk.units_position = new() { [OnBoard(3).MonsterUid] = 3 };
        Side.Tell(merged);
        Assert.Equal(1, merges);

        // This grade 2 unit of monster 2 was not merged by the client, so its first report adds
        // the second count and the repetition adds none.
        Side.Tell(Record(Me, "3@2:2")); // merged by the match side
        Side.Tell(Record(Me, "3@2:2"));
        Assert.Equal(2, merges);
    }

    /// <summary>
    /// The stronger unit on cell 3 may look like an upgrade of the weaker one, most of all when
    /// both are monster 1, but a swap must not be announced as a merge.
    /// </summary>
    [Theory]
    [InlineData("1@2:2")]
    [InlineData("1@1:2")]
    public void A_stronger_monster_that_takes_a_weaker_ones_place_is_no_merge(string hand)
    {
        Side.Tell(Record(Me, "3@1:1", hand));
        // Called before the handler is attached, so that only what the move causes can fail the
        // test.
        Player.CheckMergeUpdatedAfterBattle();
        Player.OnMergeMonsters += (monster, _, _, _) => Assert.Fail($"{monster} was only moved");

        Player.MoveMonsterFromHandToField(InHand(1), FightUtils.GetBattlePosition(3));
        Player.CheckMergeUpdatedAfterBattle();

        Assert.Equal(2, OnBoard(3).GetGrade());
    }

    /// <summary>
    /// The client merges first, then the match side reports the old state again. The three units
    /// must return under their former uids, or later requests would name units that the match side
    /// does not know.
    /// </summary>
    [Fact]
    public void A_refused_merge_leaves_each_unit_its_name()
    {
        Side.Tell(Record(Me, "3@1:1 5@1:1", "1@1:1"));

        Player.UpdateParticipantStateAtRoundStart(2);
        Side.Tell(Record(Me, "3@1:1 5@1:1", "1@1:1"));

        Assert.Equal(
            ["u_me4_1_1_1", "u_me4_1_1_2", "u_me4_1_1_3"],
            new[] { OnBoard(3), OnBoard(5), InHand(1) }.Select(monster => monster.MonsterUid));
    }

    [Fact]
    public void A_client_cannot_act_for_other_players()
    {
        Side.Tell(Record(Me));
        Side.Tell(Record(Foe, hand: "0@1:1"));
        // Controllers stand in the order of the reports, so index 1 is the opponent.
        var foe = Participants.GetParticipantControllers()[1];

        var refusal = Assert.Throws<NotSupportedException>(() => foe.SellMonster(foe.GetParticipant().GetHand()[0]));

        Assert.Equal("Server participant doesn't support SellMonster on client side", refusal.Message);
    }

    private void AssertUnits(string board, string hand)
    {
        Assert.Equal(board, Board(Player.GetParticipant()));
        Assert.Equal(hand, Hand(Player.GetParticipant()));
    }
}
