/*
 * Decides what becomes of the outcome of a request. Filter receives it from MvlRequest and chooses
 * by error type: pass it to the caller, restart the game, drop it, or go on to
 * CheckShowErrorWindow. There the handlers' rules for the address decide between the caller and
 * HandleError, which stops all requests and shows the error.
 */
using Tactorix.Config.Texts;
using Tactorix.Startup;

namespace Tactorix.Net;

// Handling of results: an error is passed to the caller, or stops the game.
public sealed partial class MvlClient
{
    /// <summary>
    /// Codes from here up go straight to the caller, as a success does: 5001 reaches onCompleted,
    /// while 4999 without a case of its own ends in the default branch.
    /// </summary>
    private const ErrorType FirstFeatureResult = (ErrorType)5000;

    /// <summary>Parts of network errors after which a request may be sent again. The server's ping brings its own list.</summary>
    public static IReadOnlyList<string> ErrorsForRetryRequest { get; private set; } =
    [
        "Could not resolve host",
        "Unknown SSL protocol error",
        "Failed to connect to",
        "Operation timed out after",
        "The network connection was lost",
        "A server with the specified hostname could not be found",
        "SSL connect error",
        "Could not connect to the server",
        "Couldn't connect to server",
        "The Internet connection appears to be offline",
        "502 Bad Gateway",
        "502",
        "bad gateway",
        "Unknown Error",
        "Unable to complete SSL connection",
    ];

    public static void SetErrorsForRetryRequest(IReadOnlyList<string> errors) => ErrorsForRetryRequest = errors;

    public void HandleError(MvlError error)
    {
        StopAllRequests();
        Locator.GetService<IGameStart>()?.TryStopLoading();
        BlockOnError(); // first: it would end the reports that the window sends
        if (Locator.GetService<INetworkErrorWindow>() is { } window)
            window.ShowError(error);
        else
            Log.Error($"An error has stopped the game: {error}");
    }

    private void Filter<TResponse>(string url, Action<MvlError, TResponse?> onCompleted, MvlError error, TResponse? answer)
        where TResponse : class
    {
        switch (error.errorType)
        {
            case ErrorType.NoError or >= FirstFeatureResult:
                onCompleted(error, answer);
                return;
            // Restarts only if DecrServerState returns true, and onCompleted is then not called.
            // Otherwise, also without an IServerState, the error takes the default branch.
            case ErrorType.StageVersion when Locator.GetService<IServerState>()?.DecrServerState() == true:
                Log.Error("!!!!!!!!!!!!!!!SWITCH TO STAGE!!!!!!!!!!!!!!!");
                Locator.GetService<IGameStart>()?.RestartGame(reload: false);
                return;
            case ErrorType.TooManyRequests:
                Log.Warning("Network error: " + error.title);
                if (_handlers.Exists(handler => handler.IsAwaited(url)))
                    onCompleted(error, null);
                return;
            case ErrorType.MarkedAsCheaterError:
                Log.Error("!!!!!!!!!!!!!!!CHEATER!!!!!!!!!!!!!!!");
                // The check waits until the texts are loaded, and so does onCompleted if the
                // address ignores errors.
                Initializer.WaitForCondition(
                    () => Localization.LoadedAndReady, () => CheckShowErrorWindow(url, onCompleted, error, answer));
                return;
            default:
                Log.Error($"Network error: {error.title} {url}");
                CheckShowErrorWindow(url, onCompleted, error, answer);
                return;
        }
    }

    private void CheckShowErrorWindow<TResponse>(string url, Action<MvlError, TResponse?> onCompleted, MvlError error, TResponse? answer)
    {
        // The IgnoreErrors rule of a single handler is enough to spare the game.
        if (!_handlers.Exists(handler => handler.CanIgnoreUrlError(url)))
        {
            HandleError(error);
            return;
        }
        // Loops over a copy: a handler that is first used inside ErrorHandleAction adds itself to
        // _handlers, and a change to the list during the loop would throw.
        foreach (var handler in _handlers.ToList())
            handler.ErrorHandleAction(url);
        onCompleted(error, answer);
        Log.Warning("Ignoring error by url: " + url);
    }
}
