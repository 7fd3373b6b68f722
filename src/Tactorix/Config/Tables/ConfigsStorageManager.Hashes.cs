namespace Tactorix.Config.Tables;

/// <summary>Hashes and revisions of the stored tables.</summary>
public static partial class ConfigsStorageManager
{
    public static string GetPrefKey(string name) => name + "_hash_" + GetXmlFolderName();

    public static string GetRevisionPrefKey(string xmlName) => xmlName + "_REVISION_" + ServerStateName;

    /// <summary>Stores the hashes that the server has sent.</summary>
    public static void UpdateHashes(IEnumerable<KeyValuePair<string, string>> newHashes)
    {
        foreach (var (name, hash) in newHashes)
            ConfigHashes[name] = hash;
    }

    public static bool IsConfigUpToDate(string xml_name) =>
        GetCustomConfigsList([xml_name]).TryGetValue(xml_name, out var stored)
        && ConfigHashes.TryGetValue(xml_name, out var wanted) && stored == wanted;

    public static Dictionary<string, string> GetAllConfigsList() => GetConfigsList(null);

    /// <summary>The stored tables whose names contain one of these names, with their hashes.</summary>
    public static Dictionary<string, string> GetCustomConfigsList(IReadOnlyList<string> configNames) => GetConfigsList(configNames);

    private static Dictionary<string, string> GetConfigsList(IReadOnlyList<string>? configNames)
    {
        var hashes = new Dictionary<string, string>();
        foreach (var file in Directory.GetFiles(GetStorageFolder()))
        {
            var wanted = configNames is { Count: > 0 }
                ? configNames.Any(name => Path.GetFileName(file).Contains(name, StringComparison.Ordinal))
                : Is_Config_File(file);
            if (wanted && GetXmlMD5(file) is { Length: > 0 } hash)
                hashes[TableName(file)] = hash;
        }
        return hashes;
    }

    /// <summary>
    /// A file's hash; computed from its contents if none is stored. Empty for a damaged file, which is then downloaded again.
    /// </summary>
    public static string GetXmlMD5(string file)
    {
        var key = GetPrefKey(Path.GetFileNameWithoutExtension(file));
        if (Preferences.GetString(key) is { Length: > 0 } known)
            return known;
        try
        {
            var hash = MyUtil.GetMD5(ConfigsReaderUtils.UnzipBytes(File.ReadAllBytes(file))!);
            Preferences.SetString(key, hash);
            Preferences.Save();
            return hash;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"Cannot parse config data {Path.GetFileName(file)} | {e}");
            return "";
        }
    }

    public static bool HasXmlRevisionInStorage(string xmlName) => Preferences.Has(GetRevisionPrefKey(xmlName));

    public static int? GetXmlRevision(string xmlName) =>
        HasXmlRevisionInStorage(xmlName) ? Preferences.GetInt(GetRevisionPrefKey(xmlName)) : null;

    /// <summary>Stores a revision; ignores one of 0 or less.</summary>
    public static void SetXmlRevision(string xmlName, int newRevision)
    {
        if (newRevision <= 0 || GetXmlRevision(xmlName) == newRevision)
            return;
        Preferences.SetInt(GetRevisionPrefKey(xmlName), newRevision);
        Preferences.Save();
    }
}
