using System.Collections;
using System.Globalization;
using System.Text;
using MessagePack;
using Tactorix.Serialization;

namespace Tactorix.Match.Transport.Online;

public enum SerializTypes
{
    MsgPack = 0,
    Json = 1,
}

/// <summary>A connection to a match server. It is opened only once: after a loss a new object is created.</summary>
public interface IZarnWebSockets
{
    /// <summary>Begins to open the connection; what is sent until then waits for it. The callbacks run on any thread.</summary>
    /// <param name="defaultTimeout">
    /// Seconds allowed for sending a message. The next one is for the response to a ping, and the pause after it.
    /// </param>
    void Init(
        string url, SerializTypes curType, Action<byte[]> callbackFunction,
        Action onConnectionClose, Action pingErrorReceived, float defaultTimeout, float pingTimeout);

    bool CheckConnectionState();

    /// <summary>Reports the loss once more when the connection is closed.</summary>
    void SendMessageToServer<T>(T dataToSend);

    T DeserializeObject<T>(ReadOnlyMemory<byte> data);

    void CloseConnection();

    /// <summary>Sends pings, beginning after so many seconds. Does nothing when they are sent already.</summary>
    void StartWebSocketPingPong(float firstPingDelay);

    void StopWebSocketPingPong();

    void SkipNextPingPong();
}

/// <inheritdoc/>
public sealed class ZarnWebSockets : SceneNode, IZarnWebSockets
{
    private WebSocketClient? _webSocket;
    private SerializTypes _serializeType;
    private Routine? _pingPongRoutine;
    private volatile bool _isConnected;
    private volatile bool _isPingOut;
    private volatile bool _hasPingFailed;
    private bool _skipNextPingPong;
    private int _defaultMillisecondsTimeout;
    private float _pingSecondsTimeout;
    private Action? _pingErrorReceived;

    public event Action? OnConnectionClosed;

    /// <summary>
    /// Closes all connections without notifying anybody. For restarts: a match that has just been requested has one, too.
    /// </summary>
    public static void AbandonAll()
    {
        var lines = new List<ZarnWebSockets>();
        SceneItem.FindNodes(lines);
        foreach (var line in lines)
        {
            line.OnConnectionClosed = null;
            DestroyNow(line.Owner);
        }
    }

    public void Init(
        string url, SerializTypes curType, Action<byte[]> callbackFunction,
        Action onConnectionClose, Action pingErrorReceived, float defaultTimeout, float pingTimeout)
    {
        OnConnectionClosed = onConnectionClose;
        _serializeType = curType;
        _pingErrorReceived = pingErrorReceived;
        _defaultMillisecondsTimeout = (int)(defaultTimeout * 1000);
        _pingSecondsTimeout = pingTimeout;
        _webSocket = new(url) { WaitTime = TimeSpan.FromSeconds(pingTimeout), TimeoutMs = _defaultMillisecondsTimeout };
        _webSocket.Opened += () => Log.Info("OnOpen");
        _webSocket.Message += (isBinary, bytes) =>
        {
            if (isBinary && _isConnected)
                callbackFunction(bytes);
        };
        _webSocket.Failed += error =>
        {
            if (_isConnected) // the end of an abandoned connection doesn't matter
                Log.Error(error.Length == 0 ? "OnError without message" : $"OnError:{error}");
        };
        _webSocket.Closed += OnClosed;
        Log.Warning("Connect " + WithoutSecrets(url));
        _isConnected = true;
        _webSocket.Connect();
    }

    public bool CheckConnectionState() => _isConnected;

    public void SendMessageToServer<T>(T dataToSend)
    {
        var message = _serializeType == SerializTypes.MsgPack
            ? MessagePackSerializer.Serialize(dataToSend, RecordSerializer.Options)
            : Encoding.UTF8.GetBytes(MyUtil.ObjectToJsonString(dataToSend));
        if (_isConnected && _webSocket!.State is SocketState.Connecting or SocketState.Open)
        {
            _webSocket.Send(message);
            return;
        }
        _isConnected = false;
        Log.Info("_onConnectionClose");
        OnConnectionClosed?.Invoke();
    }

    public T DeserializeObject<T>(ReadOnlyMemory<byte> data) => _serializeType == SerializTypes.MsgPack
        ? MessagePackSerializer.Deserialize<T>(data, RecordSerializer.Options)
        : MyUtil.JsonStringToObject<T>(Encoding.UTF8.GetString(data.Span))!;

    public void CloseConnection()
    {
        if (!_isConnected)
            return;
        _isConnected = false;
        if (_webSocket!.State == SocketState.Connecting)
            _webSocket.HardClose(); // the server need not hear what has waited for the connection
        else
            _webSocket.Close();
        Destroy(Owner);
    }

    public void StartWebSocketPingPong(float firstPingDelay)
    {
        if (_isConnected && _pingPongRoutine is not { Running: true })
            _pingPongRoutine = RunRoutine(PingPong(firstPingDelay));
    }

    public void StopWebSocketPingPong()
    {
        _pingPongRoutine?.Stop();
        _pingPongRoutine = null;
    }

    public void SkipNextPingPong() => _skipNextPingPong = true;

    protected override void OnAppPause(bool paused)
    {
        if (!paused)
            return;
        StopWebSocketPingPong();
        OnConnectionClosed?.Invoke();
        _isConnected = false;
    }

    protected override void OnAppQuit()
    {
        OnConnectionClosed = null; // the server's close frame comes too late for the listeners
        CloseConnection();
    }

    protected override void OnDestroyed()
    {
        if (_isConnected) // otherwise it has sent its close frame, which may still be in transit
            _webSocket!.HardClose();
        _isConnected = false;
    }

    /// <summary>The address holds the session's secret, and logs go out with error reports.</summary>
    private static string WithoutSecrets(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) ? $"{address.Scheme}://{address.Authority}" : "";

    private static string LocalTime() => DateTimeModule.now.ToString(DateTimeModule.DefaultDateTimeFormat, CultureInfo.InvariantCulture);

    // Runs on the socket's thread, like the response to a ping. The ping routine notices the closed connection by itself.
    private void OnClosed(ushort code, string reason)
    {
        if (OnConnectionClosed == null)
            return; // the game has ended, and its log with it
        Log.Info(reason.Length == 0 ? $"OnClose without reason, code:{code}" : $"OnClose:{reason}, code:{code}");
        OnConnectionClosed?.Invoke();
        _isConnected = false;
    }

    private IEnumerator PingPong(float firstPingDelay)
    {
        _isPingOut = _hasPingFailed = false;
        yield return Wait.Until(() => _webSocket!.State != SocketState.Connecting);
        yield return Wait.Seconds(firstPingDelay);
        while (true)
        {
            if (_skipNextPingPong)
            {
                _skipNextPingPong = false;
            }
            else
            {
                Log.Info($"[ZarnWebSockets] Send ping {LocalTime()}");
                _isPingOut = true;
                _webSocket!.PingAsync(OnPong);
            }
            yield return Wait.Until(() => !_isPingOut);
            if (_hasPingFailed || _webSocket!.State != SocketState.Open)
                yield break;
            yield return Wait.Seconds(_pingSecondsTimeout);
        }
    }

    private void OnPong(bool hasCome)
    {
        if (hasCome)
        {
            Log.Info($"[ZarnWebSockets] Pong Received {LocalTime()}");
        }
        else if (_isConnected) // nobody responds to the last ping of a connection that was closed meanwhile
        {
            _hasPingFailed = true;
            Log.Info($"[ZarnWebSockets] Ping error received {LocalTime()}");
            _pingErrorReceived?.Invoke();
            _webSocket!.HardClose();
            _isConnected = false;
            OnConnectionClosed?.Invoke();
        }
        _isPingOut = false;
    }
}
