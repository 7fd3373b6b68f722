/*
 * Builds the addresses for text requests and switches them to the game server at the first error
 * of the text service. VersionsUrl and FragmentUrl read the flag that ErrorHandleAction sets, so
 * the load restarted there uses the other addresses at once. Init must have run by then, as the
 * fallback addresses are empty until it has.
 */
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Config.Texts;

/// <summary>
/// Fetches a language's texts, fragment by fragment and only those that have changed, from the text service. When that fails,
/// the game server is used in its place from then on.
/// </summary>
public sealed partial class LocalizationDataHandler : MvlHandler<LocalizationDataHandler>
{
    private readonly HashSet<string> _loadedLanguagesPerSession = [];
    private readonly string _state = Locator.GetService<IServerState>()?.GetLocalizationState() ?? "published";
    private readonly string _getVersionsUrl;
    private readonly string _getLocalizationUrl;
    private string _emergencyGetVersionsUrl = "";
    private string _emergencyGetLocalizationUrl = "";
    private bool _isServiceUnavailable;

    public LocalizationDataHandler()
    {
        var host = Locator.GetService<IServerState>()?.GetLocalizationHost() ?? "";
        _getVersionsUrl = host + "tactorix/get_versions/" + _state;
        _getLocalizationUrl = host + "cc_api/tactorix/get_localization/" + _state;
    }

    public override void Init(string gameServerUrl, string cachedContentUrl)
    {
        var server = gameServerUrl.Replace("gs_api/", "");
        _emergencyGetVersionsUrl = server + "localization/get_versions/" + _state;
        _emergencyGetLocalizationUrl = server + "cc_api/localization/get_localization/" + _state;
    }

    public override bool CanRetryRequest(string url) => IsOwn(url);

    public override bool CanIgnoreUrlError(string url) => IsOwn(url);

    public override void ErrorHandleAction(string url)
    {
        // Several requests may be open when the service fails; only the first error restarts the
        // load.
        if (!IsOwn(url) || _isServiceUnavailable)
            return;
        _isServiceUnavailable = true;
        StartLoading();
    }

    /// <summary>
    /// The next load asks for versions again, but the stored fragments stay, so only changed ones
    /// are downloaded.
    /// </summary>
    public void ClearSessionInfo() => _loadedLanguagesPerSession.Clear();

    public bool IsLanguageLoadedPerSession(string language) => _loadedLanguagesPerSession.Contains(language);

    /// <summary>
    /// Matches the text service's addresses and not the game server's, so an error there can't
    /// restart the load again.
    /// </summary>
    private bool IsOwn(string url) =>
        url.Contains(_getVersionsUrl, StringComparison.Ordinal) || url.Contains(_getLocalizationUrl, StringComparison.Ordinal);

    private string VersionsUrl => (_isServiceUnavailable ? _emergencyGetVersionsUrl : _getVersionsUrl) + "/" + _language;

    /// <summary>
    /// Escaping keeps a name within one path segment: "a/b" at version "3" in "en" ends in
    /// /en/a%2Fb/3.
    /// </summary>
    private string FragmentUrl(string fragment, string version) =>
        (_isServiceUnavailable ? _emergencyGetLocalizationUrl : _getLocalizationUrl)
        + $"/{_language}/{Uri.EscapeDataString(fragment)}/{Uri.EscapeDataString(version)}";
}
