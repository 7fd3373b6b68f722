using System.Net.WebSockets;
using System.Threading.Channels;

namespace Enginekit;

public enum SocketState
{
    Connecting = 0,
    Open = 1,
    Closing = 2,
    Closed = 3,
}

/// <summary>
/// A web socket for binary messages. Events are raised one at a time on background threads. No call waits for the main thread, or for
/// the other side.
/// </summary>
public sealed class WebSocketClient(string url)
{
    private const int LostConnection = 1006;

    private static volatile WebSocketClient? _last;

    private readonly ClientWebSocket _socket = new();
    private readonly Channel<byte[]> _outbox = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    private volatile PingStream? _stream;
    private volatile bool _dropped;
    private volatile bool _isClosing;
    private volatile bool _isOver;
    private volatile int _sent, _received;

    public event Action? Opened;

    /// <summary>Whether it is binary, and its bytes.</summary>
    public event Action<bool, byte[]>? Message;

    public event Action<string>? Failed;

    /// <summary>Once, with the code and the reason; 1006 when the connection was lost.</summary>
    public event Action<ushort, string>? Closed;

    /// <summary>How long the other side may take to respond to a ping or a close frame.</summary>
    public TimeSpan WaitTime { get; set; } = TimeSpan.FromSeconds(5);

    /// <summary>For connecting and for each message; 0 for no limit.</summary>
    public int TimeoutMs { get; set; }

    public SocketState State => _socket.State switch
    {
        WebSocketState.None or WebSocketState.Connecting => SocketState.Connecting,
        WebSocketState.Open => SocketState.Open,
        WebSocketState.CloseSent or WebSocketState.CloseReceived => SocketState.Closing,
        _ => SocketState.Closed,
    };

    /// <summary>The socket that was connected last, until its connection has ended: for tools whose frames take no time.</summary>
    internal static WebSocketClient? Current => _last is { _isOver: false } last ? last : null;

    /// <summary>Once connected, lets the other side take any time: for tools, whose time is not the machine's.</summary>
    internal static bool IsPatient { get; set; }

    /// <summary>While another thread holds this lock, no event is raised.</summary>
    internal static Lock Delivery { get; } = new();

    /// <summary>It was closed, and waits for the other side's good-bye.</summary>
    internal bool IsClosing => _isClosing;

    /// <summary>How many messages were given to <see cref="Send"/>.</summary>
    internal int Sent => _sent;

    /// <summary>For how many messages <see cref="Message"/> has been raised.</summary>
    internal int Received => _received;

    /// <summary>Begins to connect. <see cref="Opened"/> follows, or <see cref="Failed"/> and <see cref="Closed"/>.</summary>
    public void Connect()
    {
        _socket.Options.KeepAliveInterval = Timeout.InfiniteTimeSpan; // only PingAsync tests the connection
        _last = this;
        _ = Task.Run(Run);
    }

    /// <summary>Sends one binary message. It is queued until the connection is open, and dropped once it is closed.</summary>
    public void Send(byte[] message)
    {
        if (_outbox.Writer.TryWrite(message))
            Interlocked.Increment(ref _sent);
    }

    /// <summary>
    /// Tests the connection, and reports whether the other side has responded within <see cref="WaitTime"/>. Nothing else tests it.
    /// </summary>
    public void PingAsync(Action<bool> done) =>
        Task.Run(async () => done(State == SocketState.Open && (IsPatient || _stream is { } stream && await stream.IsAnswered(WaitTime))));

    /// <summary>Aborts the connection; no event follows.</summary>
    public void HardClose()
    {
        _dropped = true;
        _outbox.Writer.TryComplete();
        _socket.Abort();
    }

    /// <summary>Sends the queued messages, then closes the connection. <see cref="Closed"/> follows.</summary>
    public void Close()
    {
        _isClosing = true;
        _outbox.Writer.TryComplete();
    }

    private SocketsHttpHandler Handler() => new()
    {
        PooledConnectionLifetime = TimeSpan.Zero,
        PlaintextStreamFilter = (context, _) => ValueTask.FromResult<Stream>(_stream = new(context.PlaintextStream)),
    };

    private async Task Open()
    {
        using (var limit = Limit())
            await _socket.ConnectAsync(new(url), new HttpMessageInvoker(Handler()), limit.Token);
        lock (Delivery)
        {
            if (!_dropped)
                Opened?.Invoke();
        }
        _ = Task.Run(SendAll);
    }

    private async Task SendAll()
    {
        try
        {
            await foreach (var message in _outbox.Reader.ReadAllAsync())
            {
                using var limit = IsPatient ? new() : Limit();
                await _socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, limit.Token);
            }
            using var patience = new CancellationTokenSource(WaitTime);
            await _socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", patience.Token);
            await Task.Delay(WaitTime, CancellationToken.None);
        }
        catch (Exception)
        {
            // The receiving side notices the error too, and reports it.
        }
        if (State != SocketState.Closed)
            _socket.Abort(); // the other side has not responded to the close frame
    }

    private async Task Run()
    {
        var buffer = new byte[16 * 1024];
        var message = new MemoryStream();
        try
        {
            await Open();
            while (true)
            {
                var part = await _socket.ReceiveAsync(buffer, CancellationToken.None);
                if (part.MessageType == WebSocketMessageType.Close)
                    break;
                message.Write(buffer, 0, part.Count);
                if (!part.EndOfMessage)
                    continue;
                lock (Delivery)
                {
                    if (!_dropped)
                        Message?.Invoke(part.MessageType == WebSocketMessageType.Binary, message.ToArray());
                    _received++;
                }
                message.SetLength(0);
            }
            _outbox.Writer.TryComplete(); // which responds to the close frame
            lock (Delivery)
            {
                if (!_dropped)
                    Closed?.Invoke((ushort)(_socket.CloseStatus ?? WebSocketCloseStatus.Empty), _socket.CloseStatusDescription ?? "");
            }
        }
        catch (Exception e)
        {
            Lose(e);
        }
        _isOver = true;
    }

    private void Lose(Exception e)
    {
        _outbox.Writer.TryComplete();
        lock (Delivery)
        {
            if (_dropped)
                return;
            Failed?.Invoke(e.Message);
            Closed?.Invoke(LostConnection, "");
        }
    }

    private CancellationTokenSource Limit() => TimeoutMs > 0 ? new(TimeoutMs) : new();
}
