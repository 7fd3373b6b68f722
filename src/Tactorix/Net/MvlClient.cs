using System.Collections;
using System.Text;
using MessagePack;
using Tactorix.Net.Matches;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net;

/// <summary>
/// The client of the game server, with the current login and the server's address. An error that stops the game blocks it; only a new
/// client sends requests again.
/// </summary>
public sealed partial class MvlClient : IServerLink, IServerSession
{
    private const string GameCenterUrlPart = "/gs_api/";
    private const string CashedContentUrlPart = "/cc_api/";
    private const double ConnectionPatience = 30_000;

    private readonly List<MvlHandler> _handlers = [];
    private ServerStateData _server = new("", isSecure: false);

    private MvlClient()
    {
    }

    public static MvlClient instance => Locator.GetService<MvlClient>() ?? InitNew();

    /// <summary>Whether a tester plays under a made-up account.</summary>
    public static bool isFakeAccount => TestUtilFunctions.FakeAccount.Length > 0;

    /// <summary>Whether an error has stopped all requests.</summary>
    public bool blockRequests { get; private set; }

    public string shortUrl => _server.Address;

    public string ProfileId => MvlHeaders.instance[MvlHeaders.PlayerId];

    public string SessionId => MvlHeaders.instance[MvlHeaders.GameSessionId];

    string IServerSession.Host => _server.url;

    bool IServerSession.IsSecure => _server.isSecure;

    string IServerSession.ConfigsContext => MvlHeaders.instance[MvlHeaders.ConfigContext];

    private static MvlHeaders Headers => MvlHeaders.instance;

    /// <summary>Takes a new client in place of the present one.</summary>
    public static MvlClient InitNew()
    {
        var client = new MvlClient();
        Locator.Register(client);
        Locator.Register<IServerLink>(client);
        Locator.Register<IServerSession>(client);
        client.Init(empty: true);
        return client;
    }

    /// <summary>Sets the request headers for the current login and clears the session.</summary>
    /// <param name="empty">True before a login: the device id is used as the login id.</param>
    public void Init(bool empty)
    {
        var server = Locator.GetService<IServerState>(); // none while the game can't find one
        _server = server?.ServerState ?? _server;
        var deviceId = LoginHelper.GetDeviceId();
        Headers.Init();
        Headers.AddHeader(MvlHeaders.Env, Device.Platform.ToString());
        Headers.AddHeader(MvlHeaders.DeviceId, deviceId);
        Headers.AddHeader(MvlHeaders.LoginId, empty ? deviceId : LoginHelper.GetCurrentLoginId());
        Headers.AddHeader(MvlHeaders.Version, server?.ClientVersion ?? "");
        Headers.SetHeader(MvlHeaders.Area, LoginHelper.currentArea.ToString());
        Log.Info($"The game server is {_server}, version {Headers[MvlHeaders.Version]}"); // the ids are secrets
    }

    /// <summary>Ends all requests, lets every handler start afresh, and opens the way for new requests.</summary>
    public void Reset()
    {
        Log.Warning("Reset MVLClient");
        BlockOnError();
        InitNew();
    }

    /// <summary>Ends all requests and refuses new ones.</summary>
    public void BlockOnError()
    {
        foreach (var handler in _handlers.ToList())
            handler.Reset();
        StopAllRequests();
    }

    public void StopAllRequests()
    {
        NetClientListener.Instance.StopAllRequestRoutines();
        blockRequests = true;
    }

    public void AddHandler(MvlHandler handler)
    {
        handler.Init(shortUrl + GameCenterUrlPart, shortUrl + CashedContentUrlPart);
        _handlers.Add(handler);
    }

    /// <summary>Stores the player's id and the session's secret from the server. Empty values change nothing.</summary>
    public void SetSession(string profileId, string sessionId)
    {
        if (profileId.Length > 0)
            Headers.SetHeader(MvlHeaders.PlayerId, profileId);
        if (sessionId.Length > 0)
            Headers.SetHeader(MvlHeaders.GameSessionId, sessionId);
        Log.Info($"Profile {profileId} has a session: {sessionId.Length > 0}");
    }

    public IPromise CheckInternetConnection()
    {
        var answer = new Deferred();
        Initializer.instance.RunRoutine(Probe(answer));
        return answer;
    }

    public IPromise<string> FindRunningMatch()
    {
        var answer = new Deferred<string>();
        var fights = FightHandler.Instance;
        fights.GetCurrentMatch((id, _) =>
        {
            if (fights.IsMatchInformationReceived)
                answer.Resolve(id);
            else
                answer.Reject();
        });
        return answer;
    }

    public void SendRequest<TRequest, TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, TRequest sendElem, SerializerType serializerType, string webRequestMethod)
        where TResponse : class => SendRequest(url, onCompleted, Encode(sendElem, serializerType), serializerType, webRequestMethod);

    public void SendRequest<TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, byte[] body, SerializerType serializerType, string webRequestMethod)
        where TResponse : class =>
        new MvlRequest<TResponse>(this, url, (error, answer) => Filter(url, onCompleted, error, answer))
            .Send(body, serializerType, webRequestMethod);

    internal bool CanRetryRequest(string url, string error) =>
        (error.Length > 0 && ErrorsForRetryRequest.Any(part => error.Contains(part, StringComparison.Ordinal)))
        || _handlers.Exists(handler => handler.CanRetryRequest(url));

    internal bool CanIgnoreRequestBlock(string url) => _handlers.Exists(handler => handler.CanIgnoreRequestBlock(url));

    private static byte[] Encode<T>(T record, SerializerType serializerType) => serializerType == SerializerType.MSGPACK
        ? MessagePackSerializer.Serialize(record, RecordSerializer.Options)
        : Encoding.UTF8.GetBytes(MyUtil.ObjectToJsonString(record));

    private IEnumerator Probe(Deferred answer)
    {
        var start = DateTimeModule.GetTicksCount();
        using var request = new WebRequest("GET", shortUrl + "/sping");
        request.Send();
        yield return Wait.Until(() => request.IsDone || DateTimeModule.GetTicksCount() - start > ConnectionPatience);
        Log.Info($"TestInternetRequest. www error: {(request.Error.Length > 0 ? request.Error : "no_error")}, totalMils {DateTimeModule.GetTicksCount() - start:0}");
        if (request.IsDone && request.Error.Length == 0)
            answer.Resolve();
        else
            answer.Reject();
    }
}
