/*
 * A scripted player for the tests, on top of a logged-in TestClient. Connect opens the line, Enter
 * finds and joins a match, and Play answers the server's frames until the result is there. All
 * frames come in through Receive, which notes the type and lets Take update Match, Result, Errors
 * and Told; Play alone passes them on to Act, which buys, places units and reports fights. A test
 * that calls Receive itself therefore follows the match without making moves. Errors are collected
 * and not thrown.
 */
using System.Net.WebSockets;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Tests;

/// <summary>Plays a match over the network: buys what it is offered, puts it on the board and reports invented results.</summary>
internal sealed class MatchClient(TestClient player) : IDisposable
{
    private readonly ClientWebSocket _socket = new();
    /// <summary>
    /// Holds one whole message of up to 1,048,576 bytes and is reused by the next one, so two
    /// receives must not run at once.
    /// </summary>
    private readonly byte[] _buffer = new byte[1 << 20];
    private int _requests;

    public TestClient Player => player;

    /// <summary>
    /// Empty until MatchFounded brings the id and JoinMatch the whole state; later frames replace
    /// parts of it.
    /// </summary>
    public SocketsMatchData Match { get; private set; } = new();

    /// <summary>
    /// Can be used once the match is joined; before that, the players don't include this one.
    /// </summary>
    public SocketsPlayerData Me => Match.players[player.Id];

    public SocketsServerPlayerMatchResultData? Result { get; private set; }

    /// <summary>The codes of all refused requests.</summary>
    public List<MatchErrorCode> Errors { get; } = [];

    /// <summary>The types of all received frames, in order.</summary>
    public List<SocketsClientServerEvents> Events { get; } = [];

    /// <summary>The players whose whole state was received, in order.</summary>
    public List<string> Told { get; } = [];

    /// <summary>Whether it reports its fights as won.</summary>
    public bool Wins { get; set; }

    public bool Buys { get; set; } = true;

    /// <summary>
    /// The path carries the secret and the id, so the player must have logged in before.
    /// </summary>
    public async Task<MatchClient> Connect()
    {
        await _socket.ConnectAsync(new($"ws://127.0.0.1:{player.Server.Port}/ws/{player.Secret}/{player.Id}"), CancellationToken.None);
        return this;
    }

    /// <summary>Looks for a match and joins it.</summary>
    public async Task<MatchClient> Enter(int mode, string tables = "")
    {
        await Send(
            SocketsClientServerEvents.JoinLobby,
            new SocketsJoinLobbyRequestData { profile_id = player.Id, match_mode_id = mode, config_ctx = tables });
        // Take stores the match id from this frame, and Join needs it. A refusal doesn't end the
        // wait: it goes into Errors, and the receive runs into its time limit.
        await Receive(SocketsClientServerEvents.MatchFounded);
        await Join(Match.match_id);
        return this;
    }

    public async Task Join(string match, string tables = "")
    {
        await Send(
            SocketsClientServerEvents.JoinMatch,
            new SocketsJoinMatchRequestData { profile_id = player.Id, match_id = match, config_ctx = tables });
        await Receive(SocketsClientServerEvents.JoinMatch);
    }

    public async Task<SocketsServerPlayerMatchResultData> Play()
    {
        await Send(SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>());
        // Result is set by Take inside Receive, so the loop ends with the frame that brings it.
        while (Result == null)
            await Act(await Receive());
        return Result;
    }

    public async Task Receive(SocketsClientServerEvents wanted)
    {
        // Frames passed over here still change Match and the lists, but get no reaction.
        while (await Receive() != wanted)
        {
        }
    }

    /// <summary>
    /// The counter makes the uid differ from request to request: player "7" sends "71", then "72".
    /// </summary>
    public Task Send<T>(SocketsClientServerEvents operation, T data) =>
        Send(MatchFrames.FromClient(new SocketsClientData<T> { uid = $"{player.Id}{++_requests}", op_id = operation, data = data }));

    /// <summary>
    /// Takes raw bytes, so that tests can also send frames that are no valid requests.
    /// </summary>
    public Task Send(byte[] frame) => _socket.SendAsync(frame, WebSocketMessageType.Binary, true, CancellationToken.None);

    public async Task<SocketsClientServerEvents> Receive()
    {
        // Counts anew for each message. When it runs out, the receive throws an
        // OperationCanceledException.
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        var length = 0;
        ValueWebSocketReceiveResult part;
        do
        {
            // A message can come in parts, and each is put behind the last: after 4,000 bytes the
            // next one starts at offset 4,000.
            part = await _socket.ReceiveAsync(_buffer.AsMemory(length), patience.Token);
            length += part.Count;
        }
        while (!part.EndOfMessage);
        // A close frame from the server fails the test here, before anything is parsed.
        Assert.Equal(WebSocketMessageType.Binary, part.MessageType);
        var (code, record) = MatchFrames.ReadServer(_buffer.AsMemory(0, length));
        Events.Add(code);
        Take(code, record);
        return code;
    }

    /// <summary>Closes the connection without a close frame.</summary>
    public void Dispose() => _socket.Dispose();

    /// <summary>
    /// Does nothing if the player has no battle of its own in this round. Otherwise it names the
    /// winner by Wins alone, with the units on that player's board, and reports twice: first with
    /// finish_now false, then true.
    /// </summary>
    public async Task Fight()
    {
        if (Match.current_round.battles.Find(battle => battle.IsOwnBattleOf(player.Id)) is not { } battle)
            return;
        var winner = Wins ? player.Id : battle.OpponentOf(player.Id)!;
        foreach (var isSeen in (bool[])[false, true])
            await Send(SocketsClientServerEvents.BattleResult, new SocketsBattleResultRequestData
            {
                battle_id = battle.id, round_id = Match.current_round.round_id, winner = winner,
                winner_units = [.. Match.players[winner].desk.units_position.Keys], finish_now = isSeen,
            });
    }

    private async Task Act(SocketsClientServerEvents code)
    {
        if (code == SocketsClientServerEvents.PrepareStarted && Buys)
        {
            // The purchases are sent without waiting; their answers come back through Play and
            // lead to the branch below.
            for (var i = 0; i < 3; i++)
                if (Me.shop!.monsters[i] > 0)
                    await Send(
                        SocketsClientServerEvents.BuyUnit,
                        new SocketsBuyUnitRequestData { id = Me.shop.monsters[i], shop_index = i, prepare_behaviour = true });
            await Send(SocketsClientServerEvents.BuySlot, Array.Empty<string>());
        }
        else if (code == SocketsClientServerEvents.BuyUnit && Me.hand.units_position.Count > 0)
        {
            // The lowest free of 16 cells: with 0, 1 and 3 taken, it is 2. On a full board First
            // would throw.
            var cell = Enumerable.Range(0, 16).First(cell => !Me.desk.units_position.ContainsValue(cell));
            await Send(SocketsClientServerEvents.ChangeUnitPosition, new SocketsChangeUnitPositionRequestData
            {
                uid = Me.hand.units_position.First().Key, position = cell, destination = UnitPositionType.Desk,
            });
        }
        else if (code == SocketsClientServerEvents.FightStarted)
            await Fight();
    }

    /// <summary>
    /// Keeps Match in step with the server. Frame types that aren't listed change nothing.
    /// </summary>
    private void Take(SocketsClientServerEvents code, ReadOnlyMemory<byte> record)
    {
        switch (code)
        {
            case SocketsClientServerEvents.MatchFounded:
                Match.match_id = MatchFrames.Read<SocketsServerMatchFoundedResultData>(record).match_id;
                break;
            case SocketsClientServerEvents.JoinMatch:
                Match = MatchFrames.Read<SocketsJoinMatchResponseData>(record).response!.match!;
                break;
            case SocketsClientServerEvents.AddPlayer:
                var player = MatchFrames.Read<SocketsServerAddPlayerData>(record).player!;
                Match.players[player.profile_id] = player;
                Told.Add(player.profile_id);
                break;
            case SocketsClientServerEvents.RoundStarted:
                Match.current_round = MatchFrames.Read<SocketsServerRoundStartedData>(record).round!;
                break;
            case SocketsClientServerEvents.PrepareStarted:
                foreach (var (id, shop) in MatchFrames.Read<SocketsServerPrepareStartedData>(record).shops)
                    Match.players[id].shop = shop;
                break;
            case SocketsClientServerEvents.PlayersRoundResult:
                // Replaces all players at once, so a player object read from Match earlier is out
                // of date afterwards.
                Match.players = MatchFrames.Read<SocketsServerPlayerRoundResultData>(record).players;
                break;
            case SocketsClientServerEvents.BuyUnit:
                var bought = MatchFrames.Read<SocketsBuyUnitResponseData>(record);
                TakePlaces(bought);
                Match.players[bought.profile_id].shop = bought.Shop;
                break;
            case SocketsClientServerEvents.ChangeUnitPosition:
                TakePlaces(MatchFrames.Read<SocketsChangeUnitPositionResponseData>(record));
                break;
            case SocketsClientServerEvents.PlayerMatchResult:
                Result = MatchFrames.Read<SocketsServerPlayerMatchResultData>(record);
                break;
            case SocketsClientServerEvents.ServerError:
                Errors.Add(MatchFrames.Read<SocketsServerErrorData>(record).code);
                break;
        }
    }

    /// <summary>
    /// A move can take a unit from one place to the other, so hand and desk are replaced together.
    /// </summary>
    private void TakePlaces(SocketsServerResponse answer) =>
        (Match.players[answer.profile_id].hand, Match.players[answer.profile_id].desk) = (answer.Hand!, answer.Desk!);
}
