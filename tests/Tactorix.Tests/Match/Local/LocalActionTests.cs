/*
 * Exercises the player's actions on a local match: moving units, refreshing the shop, buying
 * slots, selling, and the merge when a round finishes. Each test sets up units with Begin, acts
 * through Data or Server, then reads Mine, Shop or Returned. No frame runs in between, so the
 * effects must be there as soon as a call returns. Begin numbers the units from 1, the board first
 * and then the hand: in u_me4_2_1_3, 2 is the monster, 1 its grade and 3 that number.
 */
using Tactorix.Analytics;
using Tactorix.Match.Transport;

namespace Tactorix.Tests.Match.Local;

public sealed class LocalActionTests : LocalMatchTest
{
    [Theory]
    [InlineData("u_me4_2_1_3", 5, UnitPositionType.Desk, "1:0 2:6 3:5")] // out of the hand, in exchange
    [InlineData("u_me4_1_1_1", 6, UnitPositionType.Desk, "1:6 2:5 3:0")] // two on the board
    [InlineData("u_me4_1_1_1", 0, UnitPositionType.Hand, "1:0 2:6 3:5")]
    [InlineData("u_me4_1_1_1", 2, UnitPositionType.Hand, "1:2 2:6 3:0")]
    [InlineData("u_me4_2_1_3", 3, UnitPositionType.Hand, "1:5 2:6 3:3")]
    [InlineData("u_me4_1_1_1", 5, UnitPositionType.Desk, "1:5 2:6 3:0")] // it stays
    public void A_unit_moves_and_another_makes_room(string unit, int position, UnitPositionType destination, string places)
    {
        Begin("5@1:1 6@1:2", "0@2:1", slots: 2);

        Assert.Equal(MatchErrorCode.None, Data.ChangeUnitPosition(Me, unit, position, destination));

        // The last character of a uid is the unit's number. In the first case unit 3 takes place 5
        // on the board, and unit 1 goes to place 0 of the hand.
        var all = Mine.desk.units_position.Concat(Mine.hand.units_position).OrderBy(place => place.Key[^1]);
        Assert.Equal(places, string.Join(' ', all.Select(place => $"{place.Key[^1]}:{place.Value}")));
        Assert.Equal(destination == UnitPositionType.Desk ? 2 : Mine.desk.units_position.Count, Mine.desk.units_position.Count);
    }

    [Fact]
    public void Each_refresh_of_a_round_costs_more_and_a_new_round_begins_again()
    {
        Begin(coins: 20);
        Data.UpdateRound(1);

        Server.RefreshShop();
        Server.RefreshShop();
        Assert.Equal(15, Mine.profile.coins);
        Assert.Equal(4, Shop.GetPlayer(Me)!.refresh_shop_price); // 2 and 3

        Data.UpdateRound(2);
        Assert.Equal(2, Shop.GetPlayer(Me)!.refresh_shop_price);
    }

    [Fact]
    public void Units_of_the_highest_grade_leave_the_shop_and_damaged_records_are_reported()
    {
        var reports = new List<string>();
        Locator.Register(Stub.Of<IErrorReports>((nameof(IErrorReports.SendReportLogs), args =>
        {
            reports.Add((string)args[2]!);
            return null;
        })));
        Begin("0@1:2 1@2:3 2@3:3", "0@1:3");
        Mine.collection.Remove("u_me4_3_3_3");

        // Monster 1 has only grade 2 on the board, and its grade 3 unit in the hand does not
        // count. Monster 3 stands on the board without a record, so it is reported and passed
        // over.
        Assert.Equal([2], Data.GetPlayerMaxGradeMonsters(Me));
        Assert.Empty(Data.GetPlayerMaxGradeMonsters("nobody"));

        Assert.Equal(["Have no unitUid u_me4_3_3_3 in player.collection", "Have no playerId nobody in thisMatch.players"], reports);
    }

    [Fact]
    public void A_slot_costs_what_the_shop_says_until_there_are_enough()
    {
        Begin(coins: 20);

        // The purchases run while the comparison enumerates them, so the slots and coins can only
        // be checked afterwards.
        Assert.Equal(
            [MatchErrorCode.None, MatchErrorCode.None, MatchErrorCode.MaxSlotReached],
            Enumerable.Range(0, 3).Select(_ => Data.BuySlot(Me)));

        Assert.Equal(5, Mine.desk.slots);
        Assert.Equal(11, Mine.profile.coins); // 3 and 6
    }

    [Fact]
    public void A_sold_unit_gives_back_all_its_copies()
    {
        // Grade 3 is made of 3 * 3 copies. Three quarters of 45 coins are 33.75, which is cut to
        // 33.
        Begin("5@3:3", coins: 0);

        Data.SellUnit(Me, "u_me4_3_3_1");

        Assert.Equal(Enumerable.Repeat(Slayer, 9), Returned);
        Assert.Equal(33, Mine.profile.coins); // 9 * 5, three quarters of it
        Assert.Empty(Mine.collection);
    }

    [Fact]
    public void After_a_fight_the_board_merges_with_what_was_bought_meanwhile()
    {
        Begin("9@1:1 12@1:1 5@2:1", "0@1:1 1@3:1 2@3:1 3@3:1");
        Data.UpdateRound(1);

        Data.FinishRound();

        // A merged unit has the place of the first copy and the number of the last: mages 1, 2 and
        // 4 become unit 4 at place 9.
        Assert.Equal(["u_me4_1_2_4:9", "u_me4_2_1_3:5"], Mine.desk.units_position.Select(place => $"{place.Key}:{place.Value}").Order());
        Assert.Equal(["u_me4_3_2_7:1"], Mine.hand.units_position.Select(place => $"{place.Key}:{place.Value}"));
    }
}
