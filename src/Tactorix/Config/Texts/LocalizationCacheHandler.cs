using System.Text.Json;
using Tactorix.Config.Tables;
using Tactorix.Serialization;

namespace Tactorix.Config.Texts;

/// <summary>The text fragments of one language and server environment on this device, with an index of their versions.</summary>
public sealed class LocalizationCacheHandler
{
    private readonly string _localizationPath = Folders.Persistent + "/localization";
    private readonly string _suffix;
    private readonly Dictionary<string, string> _fragmentVersions;
    private readonly Dictionary<string, FragmentData> _loadedFragments = [];

    public LocalizationCacheHandler(string language, string state)
    {
        _suffix = $"_{state}_{language}";
        Directory.CreateDirectory(_localizationPath);
        _fragmentVersions = Read<Dictionary<string, string>>(InfoPath) ?? [];
    }

    private string InfoPath => $"{_localizationPath}/fragments{_suffix}.info";

    /// <summary>Empty for a fragment that is not stored.</summary>
    public string GetCacheVersion(string fragment) => _fragmentVersions.GetValueOrDefault(fragment, "");

    public List<string> GetCachedFragmentsName() => [.. _fragmentVersions.Keys];

    /// <summary>The next access reads the files again.</summary>
    public void ClearLoadedFragments() => _loadedFragments.Clear();

    /// <summary>Returns the stored fragments. A damaged one is left out, and downloaded again at the next start.</summary>
    public IPromise<IReadOnlyDictionary<string, FragmentData>> LoadFragmentsFromCache(IReadOnlyList<string> names)
    {
        var found = new Dictionary<string, FragmentData>(names.Count);
        foreach (var name in names)
            if (_loadedFragments.TryGetValue(name, out var fragment) || (fragment = Read<FragmentData>(PathOf(name))) != null)
                _loadedFragments[name] = found[name] = fragment;
            else
                _fragmentVersions.Remove(name);
        return new Deferred<IReadOnlyDictionary<string, FragmentData>>().Resolve(found);
    }

    /// <summary>Stores downloaded fragments. Those that cannot be written are still used in this session.</summary>
    public void UpdateCache(IReadOnlyDictionary<string, FragmentData> fragments)
    {
        foreach (var (name, fragment) in fragments)
        {
            _loadedFragments[name] = fragment;
            if (TryWrite(PathOf(name), fragment))
                _fragmentVersions[name] = fragment.Version ?? "";
        }
        TryWrite(InfoPath, _fragmentVersions);
    }

    /// <summary>
    /// Names come from the server. Those with capitals would share a file on some machines, and other characters could lead out of
    /// the folder: their files are named by a hash.
    /// </summary>
    private string PathOf(string fragment)
    {
        var isPlain = ConfigsStorageManager.IsSafeName(fragment) && fragment == fragment.ToLowerInvariant();
        return $"{_localizationPath}/{(isPlain ? fragment : "hash-" + MyUtil.GetMD5(fragment))}{_suffix}.txt";
    }

    private static bool TryWrite(string path, object contents)
    {
        try
        {
            File.WriteAllText(path, MyUtil.ObjectToJsonString(contents));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Texts cannot be written to {Path.GetFileName(path)}: {e.Message}");
            return false;
        }
    }

    private static T? Read<T>(string path) where T : class
    {
        try
        {
            return File.Exists(path) ? MyUtil.JsonStringToObject<T>(File.ReadAllText(path)) : null;
        }
        catch (Exception e) when (e is IOException or JsonException or UnauthorizedAccessException)
        {
            Log.Error($"Texts cannot be read from {Path.GetFileName(path)}: {e.Message}");
            return null;
        }
    }
}
