using System.Globalization;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Tactorix.Server.Matches;

/// <summary>How many messages a connection has carried.</summary>
internal readonly record struct Traffic(int Sent, int Received)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Sent} {Received}");
}

/// <summary>A player's connection to the matches. It is closed when the client sends too much or reads too slowly.</summary>
/// <param name="speed">How much faster than usual matches run, and may be played.</param>
internal sealed class MatchSocket(WebSocket socket, string profileId, TimeProvider time, float speed)
{
    private const int LongestFrame = 64 * 1024;
    private const int FramesASecond = 50;
    private const int LongestQueue = 256;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private volatile int _sent, _received;

    private readonly Channel<byte[]> _outbox = Channel.CreateBounded<byte[]>(
        new BoundedChannelOptions(LongestQueue) { SingleReader = true });

    public string ProfileId => profileId;

    public Traffic Traffic => new(_sent, _received);

    /// <summary>Whether the player has joined a match over this connection.</summary>
    public bool HasPlayed { get; set; }

    public void Send(byte[] frame)
    {
        if (_outbox.Writer.TryWrite(frame))
            _sent++;
        else
            socket.Abort();
    }

    /// <summary>Sends the waiting frames, then closes the connection.</summary>
    public void Close() => _outbox.Writer.TryComplete();

    /// <summary>Passes on every frame until either side closes the connection.</summary>
    /// <param name="receive">Returns false when no more frames are accepted.</param>
    public async Task Run(Func<byte[], bool> receive)
    {
        var sending = SendAll();
        try
        {
            await ReceiveAll(receive);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException)
        {
            // The connection was lost: the player can reconnect.
        }
        Close();
        await sending;
    }

    private async Task ReceiveAll(Func<byte[], bool> receive)
    {
        var (buffer, length, second, count) = (new byte[LongestFrame], 0, 0L, 0);
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), CancellationToken.None);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            length += part.Count;
            if (!part.EndOfMessage)
            {
                if (length == buffer.Length)
                    throw new WebSocketException("The frame is too long");
                continue;
            }
            if (part.MessageType == WebSocketMessageType.Binary && !receive(buffer.AsSpan(0, length).ToArray()))
                return;
            _received++;
            length = 0;
            var now = time.GetTimestamp() / time.TimestampFrequency;
            (second, count) = second == now ? (second, count + 1) : (now, 1);
            if (count > FramesASecond * speed)
                throw new WebSocketException("Too many frames");
        }
    }

    private async Task SendAll()
    {
        try
        {
            await foreach (var frame in _outbox.Reader.ReadAllAsync())
                await socket.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
            using var patience = new CancellationTokenSource(Patience);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, "", patience.Token);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException
            or IOException or ObjectDisposedException or InvalidOperationException)
        {
            socket.Abort();
        }
    }
}
