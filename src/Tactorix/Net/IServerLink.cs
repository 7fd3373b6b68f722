namespace Tactorix.Net;

/// <summary>
/// Sends the handlers' requests to the game server. It follows each handler's rules for its addresses, and handles all errors
/// that no handler accepts.
/// </summary>
public interface IServerLink
{
    /// <summary>Scheme and host, without a "/" at the end.</summary>
    string shortUrl { get; }

    /// <summary>Gives the handler its base addresses and consults its rules for requests from then on.</summary>
    void AddHandler(MvlHandler handler);

    /// <param name="onCompleted">Runs on the main thread; the response is null when the request has failed.</param>
    void SendRequest<TRequest, TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, TRequest sendElem, SerializerType serializerType, string webRequestMethod)
        where TResponse : class;

    /// <param name="body">Sent unchanged.</param>
    /// <inheritdoc cref="SendRequest{TRequest,TResponse}"/>
    void SendRequest<TResponse>(
        string url, Action<MvlError, TResponse?> onCompleted, byte[] body, SerializerType serializerType, string webRequestMethod)
        where TResponse : class;

    /// <summary>Stops all requests and the loading, and shows the error with a way to start again.</summary>
    void HandleError(MvlError error);
}
