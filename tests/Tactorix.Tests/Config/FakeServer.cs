/*
 * Plays the server in memory: SendRequest notes the request and queues its response, and nothing
 * is called back until Run empties the queue. A response comes from the answers by address;
 * without one the request goes to Fail, where the added handlers decide whether the caller hears
 * of the error or HandleError ends all that waits.
 */
using System.Text;
using Tactorix.Net;

namespace Tactorix.Tests.Config;

/// <summary>
/// A game server with prepared responses, which it sends on <see cref="Run"/>. It follows the rules for failures that the handlers set.
/// </summary>
internal sealed class FakeServer : IServerLink
{
    private readonly Dictionary<string, Func<object?>> _answers = [];
    private readonly List<MvlHandler> _handlers = [];
    private readonly Queue<Action> _waiting = new();

    public string shortUrl => "https://game";

    public List<string> Asked { get; } = [];

    public List<object?> Sent { get; } = [];

    public List<MvlError> Shown { get; } = [];

    /// <summary>Sets the response for an address; null fails the request.</summary>
    public void Answer(string url, object? answer) => _answers[url] = () => answer;

    public void AddHandler(MvlHandler handler)
    {
        handler.Init(shortUrl + "/gs_api/", shortUrl + "/cc_api/");
        _handlers.Add(handler);
    }

    public void SendRequest<TRequest, TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, TRequest sendElem, SerializerType serializerType, string webRequestMethod)
        where TResponse : class
    {
        // Address and content are added together, so equal indexes belong together until a test
        // clears one of the lists.
        Asked.Add(url);
        Sent.Add(sendElem);
        _waiting.Enqueue(() =>
        {
            // The answer is looked up when the request is run, not when it is sent, so a later
            // Answer still counts for a waiting request. An unknown address fails just as a null
            // answer does.
            if (_answers.GetValueOrDefault(url)?.Invoke() is { } answer)
                onCompleted(MvlError.Success, (TResponse)answer);
            else
                Fail(url, error => onCompleted(error, null));
        });
    }

    public void SendRequest<TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, byte[] body, SerializerType serializerType, string webRequestMethod)
        where TResponse : class =>
        SendRequest<string, TResponse>(url, onCompleted, Encoding.UTF8.GetString(body), serializerType, webRequestMethod);

    public void HandleError(MvlError error)
    {
        Shown.Add(error);
        // Requests still waiting are dropped without a callback.
        _waiting.Clear();
    }

    /// <summary>Responds to all requests, also to those that follow from the responses.</summary>
    public void Run()
    {
        // Each request leaves the queue before it runs, so its callback can send further ones,
        // which this same loop answers.
        while (_waiting.TryDequeue(out var request))
            request();
    }

    private void Fail(string url, Action<MvlError> callback)
    {
        var error = new MvlError(ErrorType.BadGateway, "502 Bad Gateway", "");
        // One handler that ignores the address is enough to go on. With no handlers at all, the
        // error is shown and the callback is not called.
        if (!_handlers.Exists(handler => handler.CanIgnoreUrlError(url)))
        {
            HandleError(error);
            return;
        }
        _handlers.ForEach(handler => handler.ErrorHandleAction(url));
        callback(error);
    }
}
