/*
 * Takes one match through its start on the server's web socket, then hangs up and waits for the
 * match to end without a player on the line. Play logs in through PlainClient first, because the
 * socket's address needs the id and secret from there. Over the socket it joins the lobby, learns
 * the match's id, joins the match and says that it is ready. From then on it only asks over HTTP
 * whether the match is still active.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Benchmarks.Server;

/// <summary>Begins a match and disconnects; the army stays until it has lost.</summary>
internal static class Guest
{
    private const int Casual = 3;

    /// <summary>Returns the match's duration in real seconds.</summary>
    public static async Task<double> Play(Uri server, int number)
    {
        using var client = new PlainClient(server, $"GUEST{number}");
        await client.LogIn();
        var start = Stopwatch.GetTimestamp();
        using (var line = new ClientWebSocket())
        {
            await line.ConnectAsync(new($"ws://{server.Authority}/ws/{client.Secret}/{client.Id}"), default);
            // The order counts: JoinMatch needs the id that comes in answer to JoinLobby.
            await Send(
                line, client.Id, SocketsClientServerEvents.JoinLobby,
                new SocketsJoinLobbyRequestData { profile_id = client.Id, match_mode_id = Casual });
            string match;
            // Receive gives an empty string for any frame but MatchFounded, so other messages are
            // passed over here.
            while ((match = await Receive(line)).Length == 0)
            {
            }
            await Send(
                line, client.Id, SocketsClientServerEvents.JoinMatch,
                new SocketsJoinMatchRequestData { profile_id = client.Id, match_id = match });
            await Send(line, client.Id, SocketsClientServerEvents.ReadyToStartMatch, Array.Empty<string>());
            // One more frame is awaited before the line is dropped; what it says is ignored.
            await Receive(line);
        }
        // An empty id means that the match is over. Asking five times a second at most can add
        // some 200 ms to the duration.
        while ((await client.Call("match/get_active_match", "{}"))["active_match_id"]!.ToString().Length > 0)
            await Task.Delay(200);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    private static Task Send<T>(ClientWebSocket line, string player, SocketsClientServerEvents operation, T data) => line.SendAsync(
        MatchFrames.FromClient(new SocketsClientData<T> { uid = player + "1", op_id = operation, data = data }),
        WebSocketMessageType.Binary, true, default);

    /// <summary>The id of the match, if it was found.</summary>
    private static async Task<string> Receive(ClientWebSocket line)
    {
        var frame = new byte[256 * 1024];
        var part = await line.ReceiveAsync(frame, default);
        var (code, record) = MatchFrames.ReadServer(frame.AsMemory(0, part.Count));
        return code == SocketsClientServerEvents.MatchFounded ? MatchFrames.Read<SocketsServerMatchFoundedResultData>(record).match_id : "";
    }
}
