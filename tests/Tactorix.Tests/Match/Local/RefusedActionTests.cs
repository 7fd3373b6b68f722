/*
 * Sends the server actions that it must refuse, and compares the player's state before and after.
 * Each case is a short text that Act turns into a server call. After one frame the promise must be
 * rejected, the reason logged, and the player's record sent out again. State turns the record and
 * the shop into one text, so that a change in either shows.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match.Local;

/// <summary>Invalid actions change nothing, and the response has the reason.</summary>
public sealed class RefusedActionTests : LocalMatchTest
{
    /// <summary>
    /// The cases rely on what the test sets up: two units on a board with two slots, a full hand of
    /// four, 1 coin, and a shop with a mage, a slayer and an empty place. The numbers after buy are
    /// monster and shop index, after desk and hand the place, and after all the new places of the
    /// units, board first. The last value says whether a fight is on.
    /// </summary>
    public static TheoryData<string, MatchErrorCode, bool> Actions => new()
    {
        { "buy 3 1", MatchErrorCode.NotEnoughMoney, false }, // the slayer
        { "buy 1 0", MatchErrorCode.DestinationIsFull, false },
        { "buy 1 1", MatchErrorCode.IncorrectShopIndex, false }, // another monster is there
        { "buy 1 7", MatchErrorCode.IncorrectShopIndex, false },
        { "buy -1 2", MatchErrorCode.IncorrectShopIndex, false },
        { "refresh", MatchErrorCode.NotEnoughMoney, false },
        { "slot", MatchErrorCode.NotEnoughMoney, false },
        { "sell u_foe_1_1_1", MatchErrorCode.UnknownUnitUID, false },
        { "sell u_me4_1_1_1", MatchErrorCode.DeniedInFightPhase, true },
        { "desk u_foe_1_1_1 3", MatchErrorCode.UnknownUnitUID, false },
        { "desk u_me4_2_1_3 9", MatchErrorCode.NotEnoughSlots, false },
        { "desk u_me4_2_1_3 16", MatchErrorCode.DestinationIsFull, false },
        { "hand u_me4_1_1_1 4", MatchErrorCode.DestinationIsFull, false },
        { "hand u_me4_1_1_1 0", MatchErrorCode.DeniedInFightPhase, true },
        { "all 5 6 0 1 2", MatchErrorCode.UnknownUnitUID, false }, // one is missing
        { "all 5 5 0 1 2 3", MatchErrorCode.DestinationIsFull, false },
        { "all 5 6 0 1 2 4", MatchErrorCode.DestinationIsFull, false },
        { "all 6 5 0 1 2 3", MatchErrorCode.DeniedInFightPhase, true },
    };

    [Theory]
    [MemberData(nameof(Actions))]
    public void A_refused_action_changes_nothing(string action, MatchErrorCode reason, bool isFighting)
    {
        Begin("5@1:1 6@1:2", "0@2:1 1@3:1 2@2:2 3@3:2", coins: 1, slots: 2);
        // This frame sends out what joining has caused, before the test starts to listen for the
        // player's update.
        Frames(1);
        Offers.Enqueue([Mage, Slayer, -1]);
        Shop.RefreshShop(Me, 1, new());
        Data.currentPhase = isFighting ? RoundPhases.Fight : RoundPhases.Prepare;
        var before = State();
        SocketsPlayerData? told = null;
        Server.OnPlayerUpdated += (_, player) => told = player;

        var answer = Act(action.Split(' '));
        // The answer is settled with a frame, not within the call.
        Frames(1);

        ExpectLogged($"refuses an action of the player: {reason}");
        Assert.True(BaseDeferred.IsRejected(answer));
        Assert.Equal(before, State());
        Assert.Same(Mine, told); // the client has shown the action already
    }

    /// <summary>
    /// The record is compared in the form in which it goes to a client, so each serialized field
    /// counts without being listed here.
    /// </summary>
    private string State() => Convert.ToHexString(MatchFrames.FromServer(
        SocketsClientServerEvents.PlayersRoundResult, new SocketsServerAddPlayerData { player = Mine }))
        + string.Join(' ', Shop.GetPlayer(Me)!.monsters) + Shop.GetPlayer(Me)!.refresh_shop_price + Shop.GetPlayer(Me)!.slot_price;

    private IPromise Act(string[] action) => action[0] switch
    {
        "buy" => Server.BuyUnit(int.Parse(action[1]), "u_me4_1_1_7", int.Parse(action[2]), true),
        "refresh" => Server.RefreshShop(),
        "slot" => Server.BuySlot(),
        "sell" => Server.SellUnit(action[1]),
        "desk" => Server.ChangeUnitPosition(action[1], int.Parse(action[2]), UnitPositionType.Desk),
        "hand" => Server.ChangeUnitPosition(action[1], int.Parse(action[2]), UnitPositionType.Hand),
        _ => Rearrange([.. action[1..].Select(int.Parse)]),
    };

    /// <summary>
    /// The first two places go to the units on the board and the others to the hand. Zip stops at
    /// the shorter side: with 5 6 0 1 2 the sixth unit gets no place and is missing from the
    /// request.
    /// </summary>
    private IPromise Rearrange(int[] places)
    {
        string[] units = [.. Mine.desk.units_position.Keys, .. Mine.hand.units_position.Keys];
        return Server.UpdateHandAndDesk(
            units.Take(2).Zip(places).ToDictionary(), units.Skip(2).Zip(places.Skip(2)).ToDictionary());
    }
}
