/*
 * Delivers the available languages through a promise. LoadAvailableLanguages makes a new promise
 * and sends the request; when the text service's URL fails, ErrorHandleAction sets _isRequestError
 * and asks the game server on behalf of the same promise. The flag is never cleared, so later
 * loads on this instance go straight to the game server. Init must run before that, since it
 * builds the second URL.
 */
using Tactorix.Net;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Config.Texts;

/// <summary>Fetches the list of languages from the text service, or from the game server after a failure.</summary>
public sealed class LocalizationLanguagesHandler : MvlHandler<LocalizationLanguagesHandler>
{
    private readonly string _languagesUrl = Locator.GetService<IServerState>()?.GetLocalizationHost() + "tactorix/get_languages";
    private string _emergencyLanguagesUrl = "";
    private bool _isRequestError;
    private Deferred<List<string>> _availableLanguagesPromise = new();

    public override void Init(string gameServerUrl, string cachedContentUrl) =>
        _emergencyLanguagesUrl = gameServerUrl.Replace("gs_api/", "") + "localization/get_languages";

    public override bool CanRetryRequest(string url) => url == _languagesUrl;

    public override bool CanIgnoreUrlError(string url) => url == _languagesUrl;

    public override void ErrorHandleAction(string url)
    {
        // Only the first failure of the text service causes a switch, so a failing game server
        // cannot start a loop of requests.
        if (url != _languagesUrl || _isRequestError)
            return;
        _isRequestError = true;
        SendLanguagesRequest();
    }

    /// <summary>The languages' names, as "English", in the service's order. Rejected when no server responds.</summary>
    public IPromise<List<string>> LoadAvailableLanguages()
    {
        _availableLanguagesPromise = new();
        SendLanguagesRequest();
        return _availableLanguagesPromise;
    }

    private void SendLanguagesRequest()
    {
        // Both fields can change before the answer comes, so their values at sending are kept. If
        // the first request's callback runs after the switch, asked is false and the flag true,
        // and the promise stays open for the second request; if that fails too, both are true and
        // it is rejected.
        var (asked, promise) = (_isRequestError, _availableLanguagesPromise);
        SendRequest<EmptyRequest, LocalizationLanguagesResponse>(
            _isRequestError ? _emergencyLanguagesUrl : _languagesUrl, (error, response) =>
            {
                // An empty list counts as a failure, even when the request itself had no error.
                if (error.noError && response?.result?.languages is { Count: > 0 } languages)
                {
                    promise.Resolve([.. languages.Keys]);
                    return;
                }
                Log.Error($"Failed to load available localization languages: {error.title}, {error.message}, {error.errorType}");
                if (asked == _isRequestError) // otherwise another request has already switched to the game server
                    promise.Reject();
            }, new(), SerializerType.MSGPACK, "GET");
    }
}
