using System.Text.Json;

namespace Tactorix.Assets.Packages;

// The folder of the packages, and the list of their versions beside them.
public sealed partial class LocalAssetBundlesStorage
{
    private const string Folder = "bundles", InfoFile = Folder + "/_bundle_info.json", Ending = ".enginekit3d";

    // By name. They outlive the game's restarts.
    private static readonly Dictionary<string, ((string File, DateTime Written) State, Task<bool> IsSound)> Checks = [];

    private readonly LocalAssetBundlesData _assetBundlesData;
    private bool _saveInfo;

    public void SaveBundleInfo()
    {
        if (!_saveInfo)
            return;
        _saveInfo = false;
        KeptFile.Write(InfoFile, MyUtil.ObjectToJsonString(_assetBundlesData));
    }

    public void ApplicationPauseAction() => SaveBundleInfo();

    private static LocalAssetBundlesData ReadBundleInfo()
    {
        try
        {
            return MyUtil.JsonStringToObject<LocalAssetBundlesData>(KeptFile.Read(InfoFile) ?? "") ?? new();
        }
        catch (JsonException e)
        {
            LogError("Failed to create LocalBundleStorage! " + e.Message);
            return new(); // all packages are downloaded again
        }
    }

    /// <summary>
    /// Deletes the old version before a download. It may not match the tables any more, so it is no fallback if the download fails.
    /// </summary>
    private bool MakeRoom(string name)
    {
        SetVersion(name, null);
        try
        {
            Directory.CreateDirectory(Path.Combine(Folders.Persistent, Folder));
            File.Delete(GetPath(name));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogError($"No room for {name}: {e.Message}");
            return false;
        }
    }

    private void SetVersion(string name, string? version)
    {
        if (version == null)
            _assetBundlesData.bundleVersions.Remove(name);
        else
            _assetBundlesData.bundleVersions[name] = version;
        _saveInfo = true;
    }

    /// <summary>A file without a stored version is incomplete or not ours.</summary>
    private bool HasFile(string name) => _assetBundlesData.bundleVersions.ContainsKey(name) && File.Exists(GetPath(name)) && IsSound(name);

    /// <summary>A damaged file loses its version and is downloaded again.</summary>
    private bool IsSound(string name)
    {
        if (Check(name).Result)
            return true;
        Log.Warning($"The package {name} is damaged");
        SetVersion(name, null);
        return false;
    }

    /// <summary>Compares a file with the hash in its address, in the background and once in the life of the program.</summary>
    private Task<bool> Check(string name)
    {
        var (state, address) = (StateOf(name), _assetBundlesData.bundleVersions[name]);
        if (Checks.TryGetValue(name, out var last) && last.State == state)
            return last.IsSound;
        var check = Task.Run(() =>
            !Uri.IsWellFormedUriString(address, UriKind.Absolute)
            || AssetBundleRequestToServer.Check(state.File, address, size: 0).Length == 0);
        Checks[name] = (state, check);
        return check;
    }

    private static (string File, DateTime Written) StateOf(string name) => (GetPath(name), File.GetLastWriteTimeUtc(GetPath(name)));

    private static string GetPath(string bundleName) => Path.Combine(Folders.Persistent, Folder, bundleName + Ending);

    /// <summary>Names come from the server and must not lead out of the folder.</summary>
    private static bool IsFileName(string name) => name.Length > 0 && !name.Contains("..") && name.AsSpan().IndexOfAny("/\\:") < 0;

    private sealed record LocalAssetBundlesData
    {
        /// <summary>The address from which each package was downloaded, by name.</summary>
        public Dictionary<string, string> bundleVersions { get; init; } = [];
    }
}
