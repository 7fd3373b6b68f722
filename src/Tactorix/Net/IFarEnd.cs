namespace Tactorix.Net;

/// <summary>
/// Answers the requests of a feature that the game's own server doesn't have. In the game none is registered: the feature stays closed, and its
/// requests go nowhere.
/// </summary>
public interface IFarEnd
{
    /// <param name="path">As below a game server's address.</param>
    /// <param name="onCompleted">Runs once, on the main thread, with no answer after an error.</param>
    void Ask<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class;
}

/// <inheritdoc/>
public interface IGuildServer : IFarEnd;

/// <inheritdoc/>
public interface IMissionServer : IFarEnd;
