using System.Globalization;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Config.Tables;

/// <summary>
/// The downloaded tables on this device: one folder for each platform and server, one file for each table, and its hash in the preferences.
/// </summary>
public static partial class ConfigsStorageManager
{
    private static string? _compiledFolder;
    private static IReadOnlyDictionary<string, byte[]>? _compiledTables; // by name

    private static readonly HashSet<string> _fileNamesInStorage = [];

    /// <summary>The hashes that the server named last.</summary>
    public static readonly Dictionary<string, string> ConfigHashes = [];

    public static string ConfigExt => _compiledFolder == null ? ".zip" : ".bin";

    private static string ServerStateName => Locator.GetService<IServerState>()?.GetServerStateName() ?? "RELEASE";

    public static string GetXmlFolderName() => $"XML_{Device.Platform}_{ServerStateName}";

    /// <summary>Lets the readers read the content compiler's output in place: for servers and tools, which download nothing.</summary>
    /// <param name="folder">Where it lies.</param>
    /// <param name="tables">The folder's tables by name, if its files may change meanwhile.</param>
    public static void UseCompiledTables(string? folder, IReadOnlyDictionary<string, byte[]>? tables = null)
    {
        _compiledFolder = folder;
        _compiledTables = tables;
        UpdateXmlFilesInStorageList();
    }

    /// <summary>The folder of the tables; created if missing.</summary>
    public static string GetStorageFolder()
    {
        if (_compiledFolder != null)
            return _compiledFolder;
        var folder = Folders.Persistent + "/" + GetXmlFolderName();
        if (Directory.Exists(folder))
            return folder;
        Log.Info("Creating subdirectory");
        Directory.CreateDirectory(folder);
        return folder;
    }

    /// <summary>Where a table is kept. Throws for a name that could leave the folder.</summary>
    public static string GetConfigFullPath(string configName) => IsSafeName(configName)
        ? GetStorageFolder() + "/" + configName + ConfigExt
        : throw new ArgumentException($"'{configName}' can be no table's name");

    /// <summary>Table names come from the server and become file names: only letters, digits, "_" and "-" may.</summary>
    public static bool IsSafeName(string? name) =>
        !string.IsNullOrEmpty(name) && name.Length <= 100 && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    /// <summary>Lists the stored files. Files written later count as stored only after the next call.</summary>
    public static void UpdateXmlFilesInStorageList()
    {
        _fileNamesInStorage.Clear();
        var files = ListFiles();
        foreach (var file in files.Where(Is_Config_File))
            _fileNamesInStorage.Add(TableName(file));
        Log.Info($"UpdateXmlFilesInStorageList. files: {files.Length}, FileNamesInStorage: {_fileNamesInStorage.Count}");
    }

    public static bool HasXmlConfigInStorage(string xml_name) => _fileNamesInStorage.Contains(xml_name);

    /// <summary>Stores a downloaded table. The file is written before the hash, so an interrupted write is downloaded again.</summary>
    public static void SaveUpdatedConfig(string configName, ConfigData configData)
    {
        var path = GetConfigFullPath(configName);
        ForgetHash(configName);
        MakeWritable(path);
        File.WriteAllBytes(path, configData.data!);
        Preferences.SetString(GetPrefKey(configName), configData.hash ?? "");
        Preferences.Save();
        if (ConfigsDependencyResolver.RequestRevision.Contains(configName))
            SetXmlRevision(configName, configData.revision);
    }

    public static void RemoveConfig(string configName)
    {
        Log.Warning("RemoveConfig. Remove local config: " + configName);
        var path = GetConfigFullPath(configName);
        MakeWritable(path);
        File.Delete(path);
        ForgetHash(configName);
    }

    private static void ForgetHash(string configName)
    {
        Preferences.Delete(GetPrefKey(configName));
        Preferences.Save();
    }

    private static void MakeWritable(string path)
    {
        if (File.Exists(path))
            File.SetAttributes(path, File.GetAttributes(path) & ~FileAttributes.ReadOnly);
    }

    public static bool Is_Config_File(string file) => file.EndsWith(ConfigExt, StringComparison.Ordinal);

    public static bool Is_Monsters_Xml(string file) => Is_Monsters_Config_Name(Path.GetFileName(file));

    /// <summary>Whether the name is one of the parts in which the monster table comes: "Monsters_1" and so on.</summary>
    public static bool Is_Monsters_Config_Name(string fileName) =>
        fileName.Contains("Monsters_", StringComparison.Ordinal)
        && int.TryParse(
            fileName.Replace("Monsters_", "").Replace(ConfigExt, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// The names of the stored parts of the monster table, in the order of their numbers: every device must read the same list.
    /// </summary>
    public static List<string> GetAllMonsterConfigFiles() =>
    [
        .. ListFiles().Where(f => Is_Config_File(f) && Is_Monsters_Xml(f)).Select(TableName)
            .OrderBy(name => name.Length).ThenBy(name => name, StringComparer.Ordinal),
    ];

    internal static byte[] ReadFile(string path) => _compiledTables?[TableName(path)] ?? File.ReadAllBytes(path);

    /// <summary>Forgets everything, for tests.</summary>
    internal static void Reset()
    {
        _compiledFolder = null;
        _compiledTables = null;
        _fileNamesInStorage.Clear();
        ConfigHashes.Clear();
    }

    private static string[] ListFiles() =>
        _compiledTables != null ? [.. _compiledTables.Keys.Select(GetConfigFullPath)] : Directory.GetFiles(GetStorageFolder());

    private static string TableName(string file) => Path.GetFileName(file).Replace(ConfigExt, "");
}
