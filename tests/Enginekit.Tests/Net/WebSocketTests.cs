/*
 * Runs a WebSocketClient against a real HttpListener on the loopback address. The constructor
 * wires the client's events to write short texts into _heard, a blocking queue, because they may
 * come from another thread than the test's. A test passes Serve the server's side of the talk,
 * lets it run unawaited, and reads the events in order with Next. Serve takes one connection per
 * call, so a test that wants an answer must call it once.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;

namespace Enginekit.Tests.Net;

public sealed class WebSocketTests : IDisposable
{
    private readonly HttpListener _server = new();
    private readonly BlockingCollection<string> _heard = [];
    private readonly WebSocketClient _client;

    public WebSocketTests()
    {
        // Port 0 lets the system pick a free port. HttpListener needs the number in its prefix, so
        // the probe learns one and must let go of it before the server starts.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        var port = ((IPEndPoint)probe.LocalEndpoint).Port;
        probe.Stop();
        _server.Prefixes.Add($"http://127.0.0.1:{port}/");
        _server.Start();
        _client = new($"ws://127.0.0.1:{port}/match");
        _client.Opened += () => _heard.Add("open");
        // Reads the first byte, so a test's server must not send an empty message: the index would
        // throw inside the client's event.
        _client.Message += (binary, bytes) => _heard.Add($"{binary} {bytes.Length} {bytes[0]}");
        _client.Failed += _ => _heard.Add("failed");
        _client.Closed += (code, reason) => _heard.Add($"closed {code} {reason}");
    }

    [Fact]
    public void Messages_go_whole_and_the_server_may_say_good_bye()
    {
        _ = Serve(async socket =>
        {
            var buffer = new byte[100_000];
            var got = 0;
            // A receive may return only a part, so the loop counts bytes: 1 from the early send
            // and 50,000 from the later one. The first is 7, hence "True 50001 7" when all come
            // back as one message.
            while (got < 50_001)
                got += (await socket.ReceiveAsync(buffer.AsMemory(got), default)).Count;
            await socket.SendAsync(buffer.AsMemory(0, got), WebSocketMessageType.Binary, true, default);
            await socket.SendAsync(Encoding.UTF8.GetBytes("text"), WebSocketMessageType.Text, true, default);
            await socket.CloseAsync(WebSocketCloseStatus.PolicyViolation, "enough", default);
        });
        _client.Send([7]); // waits for the connection
        _client.Connect();
        Assert.Equal("open", Next());
        _client.Send(new byte[50_000]);
        Assert.Equal(["True 50001 7", $"False 4 {(int)'t'}", "closed 1008 enough"], [Next(), Next(), Next()]);
    }

    [Fact]
    public void Closing_is_answered_and_dropping_is_silent()
    {
        // The pending receive lets the server's socket answer the ping, and then takes the
        // client's close frame, which CloseOutputAsync answers.
        _ = Serve(async socket =>
        {
            await socket.ReceiveAsync(new byte[10], default);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", default);
        });
        _client.Connect();
        Assert.Equal("open", Next());
        Assert.Equal(SocketState.Open, _client.State);
        _client.PingAsync(alive => _heard.Add($"alive {alive}"));
        Assert.Equal("alive True", Next());
        _client.Close();
        // The reason is empty, so the text ends with the space after the code.
        Assert.Equal("closed 1000 ", Next());
        _client.HardClose();
        Assert.Equal(SocketState.Closed, _client.State);
    }

    [Fact]
    public async Task Only_a_ping_finds_out_that_the_other_side_is_silent()
    {
        // The server side reads nothing until hears is set, so no pong goes out. isOver keeps the
        // talk from ending before the last ping is answered.
        var (hears, isOver) = (new TaskCompletionSource(), new TaskCompletionSource());
        _ = Serve(async socket =>
        {
            await hears.Task;
            _ = socket.ReceiveAsync(new byte[10], default); // which also responds to pings
            await isOver.Task;
        });
        _client.WaitTime = TimeSpan.FromSeconds(0.2);
        _client.Connect();
        Assert.Equal("open", Next());
        // Five times the wait time passes without a close or an event: silence alone must not end
        // the connection.
        await Task.Delay(1000);
        Assert.Equal(SocketState.Open, _client.State);
        Assert.Empty(_heard);

        _client.PingAsync(alive => _heard.Add($"alive {alive}"));
        Assert.Equal("alive False", Next());
        hears.SetResult();
        _client.WaitTime = TimeSpan.FromSeconds(20);
        _client.PingAsync(alive => _heard.Add($"alive {alive}"));
        Assert.Equal("alive True", Next());
        isOver.SetResult();
    }

    [Fact]
    public void Nobody_waits_for_a_server_that_takes_its_time()
    {
        // The listener accepts the TCP connection, but the upgrade is answered only once Serve
        // runs. Until then Connect and Send must return at once, and the 7 must be kept for later.
        _client.TimeoutMs = 5000;
        _client.Connect();
        _client.Send([7]);
        Assert.Equal(SocketState.Connecting, _client.State);
        Assert.Empty(_heard);

        _ = Serve(async socket =>
        {
            var buffer = new byte[10];
            var got = await socket.ReceiveAsync(buffer.AsMemory(), default);
            await socket.SendAsync(buffer.AsMemory(0, got.Count), WebSocketMessageType.Binary, true, default);
        });

        Assert.Equal(["open", "True 1 7"], [Next(), Next()]);
    }

    [Fact]
    public void A_failed_connection_is_told()
    {
        _server.Stop();
        _client.Connect();
        // 1006 is the standard's code for a connection that ended without a close frame. The send
        // after it must not throw.
        Assert.Equal(["failed", "closed 1006 "], [Next(), Next()]);
        _client.Send([1]);
    }

    [Fact]
    public async Task What_is_dropped_before_it_is_open_stays_silent()
    {
        _client.Connect();
        _client.HardClose();
        Assert.Equal(SocketState.Closed, _client.State);
        // Gives events of the abandoned attempt time to arrive, as an immediate check would pass
        // too early.
        await Task.Delay(500);
        Assert.Empty(_heard);
    }

    public void Dispose()
    {
        _client.HardClose();
        _server.Close();
    }

    /// <summary>
    /// Returns "nothing" after 20 seconds instead of throwing, so a missing event shows up in the
    /// compared texts.
    /// </summary>
    private string Next() => _heard.TryTake(out var text, TimeSpan.FromSeconds(20)) ? text : "nothing";

    private async Task Serve(Func<WebSocket, Task> talk)
    {
        var context = await _server.GetContextAsync();
        await talk((await context.AcceptWebSocketAsync(null)).WebSocket);
    }
}
