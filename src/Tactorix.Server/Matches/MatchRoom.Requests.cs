/*
 * Handles what a connected client sends to its match, from joining to leaving. Receive is the way
 * in for each request: TryAnswer wraps Answer, which reads the data, changes the shared match
 * state in _data and builds the response. An error goes back to the sender alone through Refuse,
 * and a response goes out through Reply. Only then come the steps that can start the match, end
 * the fight early or release the player, so their messages follow the response that caused them.
 */
using System.Globalization;
using MessagePack;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Matches;

// Handles the players' requests.
internal sealed partial class MatchRoom
{
    /// <summary>
    /// Nine digits reach at most 999,999,999, which fits an int, so the parse in OwnName can't fail
    /// by overflow.
    /// </summary>
    private const int LongestNumber = 9;

    /// <summary>
    /// Shared by the whole room: once one player's request of a kind has failed, the same kind from
    /// another player isn't logged either.
    /// </summary>
    private readonly HashSet<SocketsClientServerEvents> _failedRequests = []; // each kind is logged once

    /// <summary>The person joins, or returns.</summary>
    public void Join(Seat seat, MatchSocket link, string uid, SocketsJoinMatchRequestData request)
    {
        // Replacing the link also detaches an older connection: when that one is reported lost
        // later, Lose finds no seat with it and leaves the player online.
        seat.Link = link;
        link.HasPlayed = true;
        Player(seat).state = SocketsPhaseState.Online;
        // Phase durations count in match time, so the real time elapsed is multiplied by the
        // speed. With a duration of 30, speed 2 and 10 real seconds gone, 10 are left. A phase
        // that is overdue gives a negative number, which is sent as 0.
        var left = _phase == null ? 0 : _phase.duration - (int)(_time.GetElapsedTime(_phaseStart).TotalSeconds * _speed);
        link.Send(MatchFrames.FromServer(SocketsClientServerEvents.JoinMatch, new SocketsJoinMatchResponseData
        {
            profile_id = seat.Id, uid = uid, request = request,
            response = new()
            {
                match = Match,
                match_step = new() { id = _phase?.currentPhase ?? RoundPhases.Prepare, duration = Math.Max(0, left) },
            },
        }));
        // The sender has this record already, as part of the match in its own answer.
        Tell(SocketsClientServerEvents.AddPlayer, new SocketsServerAddPlayerData { player = Player(seat) }, except: seat);
    }

    public void Receive(Seat seat, string uid, SocketsClientServerEvents operation, ReadOnlyMemory<byte> data)
    {
        if (seat.IsOut)
            return; // sent before the client knew; a refusal would look like a failed match
        // Exceptions from reading the data or from the rules come back as an error code here. The
        // steps after the reply are outside that protection.
        var (error, answer) = TryAnswer(seat, operation, data);
        if (error != MatchErrorCode.None)
        {
            Refuse(seat, uid, error);
            return;
        }
        // No error and no answer means that the request is passed over in silence, as with
        // PauseMatch.
        if (answer != null)
            Reply(seat, uid, operation, answer);
        // Each of these requests may have been the last one that the others were waiting for, so
        // the condition is checked again after each.
        if (operation == SocketsClientServerEvents.ReadyToStartMatch)
            StartWhenLoaded();
        else if (operation == SocketsClientServerEvents.BattleResult)
            EndFightWhenSeen();
        else if (operation == SocketsClientServerEvents.LeaveMatch)
            Leave(seat, MatchFrames.Read<SocketsLeaveMatchRequestData>(data).is_surrender);
    }

    /// <summary>A request that fails only affects its sender: the match goes on.</summary>
    private (MatchErrorCode, SocketsServerResponse?) TryAnswer(Seat seat, SocketsClientServerEvents operation, ReadOnlyMemory<byte> data)
    {
        // Until the first phase begins there is no round to shop in. Moving or selling units isn't
        // held back here.
        if (!HasStarted
            && operation is SocketsClientServerEvents.BuyUnit or SocketsClientServerEvents.RefreshShop or SocketsClientServerEvents.BuySlot)
            return (MatchErrorCode.IncorrectRound, null);
        try
        {
            return Answer(seat, operation, data);
        }
        catch (Exception error)
        {
            // Data that can't be read is the client's doing and isn't logged. The type is tested
            // first, so such a failure doesn't use up the one log entry of its kind.
            if (error is not MessagePackSerializationException && _failedRequests.Add(operation))
                Log.Error($"Match {Id} could not answer {operation}: {error}");
            return (MatchErrorCode.ParseMessageError, null);
        }
    }

    /// <summary>
    /// In the returned pairs the rule runs before the response is built, because C# evaluates them
    /// from left to right. So coins, hand and desk show the state after the action, and swapping
    /// the two would send old values. A response built beside an error is dropped by Receive.
    /// </summary>
    private (MatchErrorCode, SocketsServerResponse?) Answer(Seat seat, SocketsClientServerEvents operation, ReadOnlyMemory<byte> data)
    {
        var (id, player) = (seat.Id, Player(seat));
        switch (operation)
        {
            case SocketsClientServerEvents.BuyUnit:
                var purchase = MatchFrames.Read<SocketsBuyUnitRequestData>(data);
                return (
                    _data.BuyUnit(id, purchase.id, purchase.shop_index, OwnName(id, purchase.id, purchase.unit_uid), out var bought),
                    new SocketsBuyUnitResponseData
                    {
                        request = purchase,
                        response = new()
                        {
                            unit = bought,
                            shop = player.shop,
                            hand = player.hand,
                            desk = player.desk,
                            coins = player.profile.coins,
                        },
                    });
            case SocketsClientServerEvents.RefreshShop:
                return (_data.RefreshShop(_data.currentRound.round_id, id, removeCoins: true), new SocketsRefreshShopResponseData
                {
                    response = new() { shop = player.shop, coins = player.profile.coins },
                });
            case SocketsClientServerEvents.BuySlot:
                return (_data.BuySlot(id), new SocketsBuySlotResponseData
                {
                    response = new() { coins = player.profile.coins, desk_slots = player.desk.slots, slot_price = player.shop!.slot_price },
                });
            case SocketsClientServerEvents.SellUnit:
                var sale = MatchFrames.Read<SocketsSellUnitRequestData>(data);
                return (_data.SellUnit(id, sale.uid), new SocketsSellUnitResponseData
                {
                    request = sale, response = new() { coins = player.profile.coins, hand = player.hand, desk = player.desk },
                });
            case SocketsClientServerEvents.ChangeUnitPosition:
                var move = MatchFrames.Read<SocketsChangeUnitPositionRequestData>(data);
                return (_data.ChangeUnitPosition(id, move.uid, move.position, move.destination), new SocketsChangeUnitPositionResponseData
                {
                    request = move, response = new() { hand = player.hand, desk = player.desk },
                });
            case SocketsClientServerEvents.UpdateHandAndDesk:
                var places = MatchFrames.Read<SocketsUpdateHandAndDeskRequestData>(data);
                return (
                    _data.UpdateHandAndDesk(id, places.desk_units_position, places.hand_units_position),
                    new SocketsUpdateHandAndDeskResponseData
                    {
                        request = places, response = new() { hand = player.hand, desk = player.desk },
                    });
            case SocketsClientServerEvents.SwitchShopLock:
                var flag = MatchFrames.Read<SocketsSwitchShopLockRequestData>(data);
                _data.ShopController.SwitchShopLocked(id, flag.flag);
                return (MatchErrorCode.None, new SocketsSwitchShopLockResponseData
                {
                    request = flag,
                    response = new() { shop = player.shop },
                });
            case SocketsClientServerEvents.BattleResult:
                var result = MatchFrames.Read<SocketsBattleResultRequestData>(data);
                return (Note(seat, result), new SocketsBattleResultResponseData { request = result });
            case SocketsClientServerEvents.LatencyCheck:
                return (MatchErrorCode.None, new SocketsLatencyCheckResponseData
                {
                    request = MatchFrames.Read<SocketsLatencyCheckRequestData>(data),
                });
            case SocketsClientServerEvents.ReadyToStartMatch:
                // StartWhenLoaded goes by the seat's flag; the player's flag travels to the
                // clients with the record.
                seat.IsReady = player.is_ready_start_match = true;
                return (MatchErrorCode.None, new SocketsServerResponse());
            case SocketsClientServerEvents.LeaveMatch:
                MatchFrames.Read<SocketsLeaveMatchRequestData>(data); // fails here, if at all
                return (MatchErrorCode.None, new SocketsServerResponse());
            case SocketsClientServerEvents.PauseMatch or SocketsClientServerEvents.UnPauseMatch:
                // The default is MatchErrorCode.None with a null answer, so the sender gets
                // neither a refusal nor a reply.
                return default; // others wait for this match, too
            default:
                // For other players a test request ends like an unknown one.
                return seat.IsTester ? Try(seat, operation, data) : (MatchErrorCode.BadFirstOperation, null);
        }
    }

    private (MatchErrorCode, SocketsServerResponse?) Try(Seat seat, SocketsClientServerEvents operation, ReadOnlyMemory<byte> data)
    {
        var player = Player(seat);
        switch (operation)
        {
            case SocketsClientServerEvents.AddCoins:
                var coins = MatchFrames.Read<SocketsAddCoinsRequestData>(data);
                // Keeps the balance from 0 to 1,000,000: 50 coins and -80 added give 0, and
                // 900,000 with 200,000 added give 1,000,000.
                player.profile.coins = Math.Clamp(player.profile.coins + coins.add_coins, 0, 1_000_000);
                return (MatchErrorCode.None, new SocketsAddCoinsResponseData
                {
                    request = coins,
                    response = new() { coins = player.profile.coins },
                });
            case SocketsClientServerEvents.AddRounds:
                // A request for 0 or less counts as 1, and one for 500 as 100.
                _phases.SetRoundIncrement_TEST(Math.Clamp(MatchFrames.Read<SocketsAddRoundsRequestData>(data).add_rounds, 1, 100));
                return (MatchErrorCode.None, new SocketsServerResponse());
            case SocketsClientServerEvents.AddUnit:
                var unit = MatchFrames.Read<SocketsAddUnitRequestData>(data);
                var error = _data.AddUnit_TEST(seat.Id, unit.monster_id, OwnName(seat.Id, unit.monster_id, unit.unit_uid), out var added);
                return (error, new SocketsAddUnitResponseData
                {
                    request = unit,
                    response = new() { unit = added, hand = player.hand, desk = player.desk },
                });
            default:
                return (MatchErrorCode.BadFirstOperation, null);
        }
    }

    /// <summary>The name that the client has given a unit, if it is one that the client may give; otherwise empty.</summary>
    private static string OwnName(string playerId, int monsterId, string uid)
    {
        // The fixed beginning that a name for this player and monster must have. Only the number
        // after it is the client's choice. The id needs at least three characters, or the slice
        // throws and the request fails.
        var start = MonsterDataUtils.GenerateMonsterUid(playerId[..3], monsterId.ToString(CultureInfo.InvariantCulture), "1", "");
        // After the beginning, "7" or "123456789" is accepted. Nothing, "-7", " 7" or ten digits
        // give an empty name, since NumberStyles.None allows neither signs nor spaces.
        return uid.StartsWith(start, StringComparison.Ordinal) && uid.Length <= start.Length + LongestNumber
                && uid.AsSpan(start.Length) is { Length: > 0 } number
                && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out _)
            ? uid
            : "";
    }

    /// <summary>
    /// Checks a client's report of its fight and records it. The phase isn't ended here: Receive
    /// calls EndFightWhenSeen after the reply.
    /// </summary>
    private MatchErrorCode Note(Seat seat, SocketsBattleResultRequestData result)
    {
        // A report that arrives after the next round has begun stops here, before its battle is
        // looked up.
        if (result.round_id != _data.currentRound.round_id
            || _data.currentRound.battles.Find(battle => battle.id == result.battle_id) is not { } battle)
            return MatchErrorCode.IncorrectRound;
        if (battle.state == SocketsBattleState.Finished || _data.currentPhase != RoundPhases.Fight)
            return MatchErrorCode.BattleAlreadyFinished;
        // Only someone who fights in the battle may report it, and a winner must be one of its
        // opponents. An empty winner is let through.
        if (!battle.IsOwnBattleOf(seat.Id) || (result.winner.Length > 0 && !battle.opponents.Contains(result.winner)))
            return MatchErrorCode.IncorrectWinner;
        // The reporter's id is passed along because EndFightWhenSeen later asks for each fighter
        // separately whether the report is final.
        _reports.Note(battle, Match.players.GetValueOrDefault(result.winner), seat.Id, result.winner_units, result.finish_now);
        return MatchErrorCode.None;
    }

    /// <summary>
    /// Leaving without surrender is treated like a lost connection: the seat stays in the match and
    /// the player can join again. A surrender is final.
    /// </summary>
    private void Leave(Seat seat, bool isSurrender)
    {
        if (!isSurrender)
        {
            Lose(seat.Link!);
            return;
        }
        Finish(seat, _data.GiveUp(seat.Id), isSurrender: true);
        // Comes after Finish, which sets the state to Leave, so that the others see the player as
        // gone.
        TellPlayer(seat);
        // When the last person gives up against computer players, nobody is left to play for, so
        // the match closes now instead of running on. The same check releases the remaining people
        // when fewer than two players have health left.
        if (!_seats.Exists(other => other.IsPerson && !other.IsOut) || Match.players.Values.Count(player => player.profile.hp > 0) < 2)
            CheckBattleEnded(isSurrender: false);
        else
        {
            // The player who left no longer counts as missing or as a fighter, so those who remain
            // may already meet either condition. Each call returns at once when its phase doesn't
            // apply.
            StartWhenLoaded();
            EndFightWhenSeen();
        }
    }

    /// <summary>The other players also get the responses, except those that only concern the sender.</summary>
    private void Reply(Seat seat, string uid, SocketsClientServerEvents operation, SocketsServerResponse answer)
    {
        // Both fields must be set before the frame is made, as the same frame goes to all
        // receivers. They tell a client whose action it was and which request it answers.
        answer.profile_id = seat.Id;
        answer.uid = uid;
        var frame = MatchFrames.FromServer(operation, answer);
        var isPrivate = operation is SocketsClientServerEvents.BattleResult
            or SocketsClientServerEvents.LeaveMatch or SocketsClientServerEvents.LatencyCheck;
        // Seats without a connection are skipped. They get the whole match when they join again.
        foreach (var other in _seats)
            if (other == seat || !isPrivate)
                other.Link?.Send(frame);
    }

    /// <summary>The client has shown the action already, so it gets the player's whole state to correct itself.</summary>
    private void Refuse(Seat seat, string uid, MatchErrorCode code) =>
        seat.Link?.Send(MatchFrames.FromServer(
            SocketsClientServerEvents.ServerError, new SocketsServerErrorData { code = code, uid = uid, recover = Player(seat) }));
}
