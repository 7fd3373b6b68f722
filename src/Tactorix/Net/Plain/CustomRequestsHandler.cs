using System.Globalization;

namespace Tactorix.Net.Plain;

/// <summary>Loads the version that a store offers: a component for the controls of a developer's scene.</summary>
/// <remarks>Not used yet. For a game that a store offers.</remarks>
public sealed class CustomRequestsHandler : SingletonSceneNode<CustomRequestsHandler>
{
    /// <summary>The store's look-up for this game, with its query. The game is in no store yet.</summary>
    public string getVersionUrl = "";

    /// <param name="onVersion">Gets "no_version" when the store doesn't know the game or doesn't respond.</param>
    public void RequestAppstoreVersion(Action<string> onVersion) =>
        EditorHttpRequest.SendGetRequest<AppStoreResponse>(getVersionUrl, null, (_, answer) =>
        {
            var offered = answer?.results?.FirstOrDefault() ?? new();
            onVersion(offered.version);
            Log.Info($"version {offered.version}, dateUpdated = {offered.currentVersionReleaseDate}");
        });

    /// <summary>Logs the version, and the one that would follow it.</summary>
    public void RequestAppstoreVersionTest() => RequestAppstoreVersion(version =>
    {
        if (!decimal.TryParse(version, CultureInfo.InvariantCulture, out var number))
            Log.Error("RequestAppstoreVersion. cant parse appStoreVersion = " + version);
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"RequestAppstoreVersion {version}, newAppStoreVersion {number + 0.01m}"));
    });

    private sealed class AppStoreResponse
    {
        public int resultCount { get; set; }
        public List<AppStoreResponseResult?>? results { get; set; }
    }

    private sealed class AppStoreResponseResult
    {
        public string fileSizeBytes { get; set; } = "";
        public string currentVersionReleaseDate { get; set; } = "no_date";
        public string version { get; set; } = "no_version";
    }
}
