namespace Tactorix.Net;

/// <summary>
/// Handles the requests of a feature that the game's own server doesn't support. The game registers none: the feature stays closed and
/// its requests are not sent.
/// </summary>
public interface IFarEnd
{
    /// <param name="path">Relative, like a path below a game server's address.</param>
    /// <param name="onCompleted">Runs once, on the main thread; the response is null after an error.</param>
    void Ask<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class;
}

/// <inheritdoc/>
public interface IGuildServer : IFarEnd;

/// <inheritdoc/>
public interface IMissionServer : IFarEnd;
