using System.Collections.ObjectModel;
using Tactorix.Serialization;

namespace Tactorix.Net;

/// <summary>
/// Base of all classes that call the game server. There is one instance of each handler. It registers itself at its first use and
/// defines the rules for its own addresses.
/// </summary>
public abstract class MvlHandler
{
    /// <summary>Null until the game knows a server.</summary>
    protected static IServerLink? Link => Locator.GetService<IServerLink>();

    /// <param name="gameServerUrl">Ends in "/gs_api/".</param>
    /// <param name="cachedContentUrl">Ends in "/cc_api/".</param>
    public virtual void Init(string gameServerUrl, string cachedContentUrl) { }

    /// <summary>Forgets the handler: the next use makes a new one.</summary>
    public virtual void Reset() { }

    /// <summary>Whether a failure at this address reaches the asker, instead of the error window.</summary>
    public virtual bool CanIgnoreUrlError(string url) => false;

    public virtual bool CanRetryRequest(string url) => false;

    /// <summary>Whether requests to this address are allowed after an error has stopped all others.</summary>
    public virtual bool CanIgnoreRequestBlock(string url) => false;

    /// <summary>Called for every ignored failure, also at other handlers' addresses.</summary>
    public virtual void ErrorHandleAction(string url) { }

    /// <summary>Whether the asker learns that the server is too busy. Elsewhere such a request ends in silence.</summary>
    public virtual bool IsAwaited(string url) => false;

    protected static void SendRequest<TRequest, TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, TRequest sendElem, SerializerType serializerType, string webRequestMethod)
        where TResponse : class
    {
        if (Link is { } link)
            link.SendRequest(url, onCompleted, sendElem, serializerType, webRequestMethod);
        else
            onCompleted(new(ErrorType.ExceptionCatched, "NetworkError", "There is no connection to a game server"), null);
    }
}

/// <summary>A handler that is created at its first use, and again for each client of the game server.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class MvlHandler<T> : MvlHandler
    where T : MvlHandler<T>, new()
{
    private IServerLink? _link;
    private string _gameServerUrl = "";

    public static T Instance
    {
        get
        {
            var (standing, link) = (Locator.GetService<T>(), Link);
            if (standing != null && ReferenceEquals(standing._link, link))
                return standing;
            standing?.Reset();
            var made = new T { _link = link };
            Locator.Register(made);
            link?.AddHandler(made);
            return made;
        }
    }

    /// <summary>Whether the instance exists; never creates it.</summary>
    public static bool Inited => Locator.HasService<T>();

    /// <summary>The calls below the game server's address, and the rules for each.</summary>
    protected virtual IReadOnlyDictionary<string, CallRules> Calls => ReadOnlyDictionary<string, CallRules>.Empty;

    public override void Init(string gameServerUrl, string cachedContentUrl) => _gameServerUrl = gameServerUrl;

    public override bool CanRetryRequest(string url) => RulesOf(url).HasFlag(CallRules.Retry);

    public override bool CanIgnoreUrlError(string url) => RulesOf(url).HasFlag(CallRules.IgnoreErrors);

    public override bool IsAwaited(string url) => RulesOf(url).HasFlag(CallRules.Awaited);

    public override void Reset()
    {
        if (ReferenceEquals(Locator.GetService<T>(), this))
            Locator.Unregister<T>();
    }

    /// <summary>Calls the game server. The callback gets null after a failure.</summary>
    protected void Post<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class => SendRequest(Url(path), onCompleted, body, SerializerType.JSON, "POST");

    /// <summary>Calls the game server with an empty request.</summary>
    protected void Post<TResponse>(string path, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class => Post(path, new EmptyRequest(), onCompleted);

    protected string Url(string path) => _gameServerUrl + path;

    protected bool Is(string url, string path) => url.Length == _gameServerUrl.Length + path.Length
        && url.StartsWith(_gameServerUrl, StringComparison.Ordinal) && url.EndsWith(path, StringComparison.Ordinal);

    private CallRules RulesOf(string url) =>
        url.StartsWith(_gameServerUrl, StringComparison.Ordinal) ? Calls.GetValueOrDefault(url[_gameServerUrl.Length..]) : CallRules.None;
}

[Flags]
public enum CallRules
{
    None = 0,

    /// <summary>The request may be sent again when there was no response.</summary>
    Retry = 1,

    /// <summary>Failures reach the caller instead of stopping the game.</summary>
    IgnoreErrors = 2,

    /// <summary>Somebody waits for the response: that the server is too busy is a failure, too, instead of silence.</summary>
    Awaited = 4,
}
