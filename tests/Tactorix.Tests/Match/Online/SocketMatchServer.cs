/*
 * Plays the far end of a WebSocket connection on a loopback port, so that a test can talk to a
 * client over a real socket. The constructor starts one task that accepts a connection and another
 * that reads its frames and queues them as requests. The test takes requests out with Next and
 * sends frames with Say or Refuse. Reader and senders wait for the same connection task, so Say
 * blocks until a client has connected.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match.Online;

/// <summary>A match server for one client, which sends what the test specifies.</summary>
internal sealed class SocketMatchServer : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly BlockingCollection<(string Uid, SocketsClientServerEvents Operation, ReadOnlyMemory<byte> Data)> _asked = [];
    private readonly Task<WebSocket> _line;

    public SocketMatchServer()
    {
        // An HttpListener prefix needs a definite port, so port 0 lets the system choose a free
        // one, which is released before the listener takes it.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        Address = $"127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}";
        probe.Stop();
        _listener.Prefixes.Add($"http://{Address}/");
        _listener.Start();
        _line = Task.Run(async () => (await (await _listener.GetContextAsync()).AcceptWebSocketAsync(null)).WebSocket);
        _ = Task.Run(Listen);
    }

    public string Address { get; }

    /// <summary>After this request it hears and answers nothing more, though the connection stays open.</summary>
    public SocketsClientServerEvents? LastHeard { get; set; }

    /// <summary>Waits for the client's next request.</summary>
    public (string Uid, SocketsClientServerEvents Operation, ReadOnlyMemory<byte> Data) Next() =>
        _asked.TryTake(out var request, TimeSpan.FromSeconds(20)) ? request : throw new TimeoutException("The client asks for nothing");

    public void Say(SocketsClientServerEvents code, SocketsServerMessage record) =>
        _line.Result.SendAsync(MatchFrames.FromServer(code, record), WebSocketMessageType.Binary, true, default).Wait();

    public void Refuse(string uid, MatchErrorCode code, params List<string> info) =>
        Say(
            SocketsClientServerEvents.ServerError,
            new SocketsServerErrorData { code = code, uid = uid, info = info, recover = new() { profile_id = "pz", shop = new() } });

    /// <summary>Closes the connection without a close frame.</summary>
    public void Dispose()
    {
        // Reading Result of an unfinished task would block, and without a client there is no
        // socket to abort.
        if (_line.IsCompletedSuccessfully)
            _line.Result.Abort();
        _listener.Close();
    }

    private async Task Listen()
    {
        var (line, buffer) = (await _line, new byte[64 * 1024]);
        while (true)
        {
            var part = await line.ReceiveAsync(buffer, default);
            if (part.MessageType == WebSocketMessageType.Close)
            {
                await line.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", default);
                return;
            }
            // The bytes are copied because the next receive overwrites the buffer.
            var request = MatchFrames.ReadClient(buffer.AsMemory(0, part.Count).ToArray());
            _asked.Add(request);
            // The request is queued before this check, so Next still returns the last one heard.
            // While LastHeard is null, the loop goes on.
            if (request.Operation == LastHeard)
                return;
        }
    }
}
