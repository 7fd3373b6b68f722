using System.Collections.Concurrent;
using System.Text.Json;
using MessagePack;
using Tactorix.Config.Tables;
using Tactorix.Serialization;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Tactorix.Server.Content;

internal sealed record TableFile(string Hash, int Revision);

internal sealed record PackageFile(string Name, string Hash, long Size);

/// <summary>
/// The compiled content, indexed by name. Names from clients are only looked up here and never used in a path. Tables and texts are kept
/// in memory, because the next build replaces their files while matches and players still need these.
/// Only this class knows the formats of the compiler's files.
/// </summary>
internal sealed class ContentSet
{
    /// <summary>Holds the id. The compiler takes it away while it exchanges the other files.</summary>
    public const string NameFile = "build.json";

    private const int Attempts = 40;

    private static readonly TimeSpan TimeBetweenAttempts = TimeSpan.FromMilliseconds(50);

    private readonly string _folder;
    private readonly Dictionary<string, byte[]> _tables = [];
    private readonly Dictionary<(string Language, string Fragment), byte[]> _texts = [];
    private readonly Lazy<Dictionary<(string Hash, string Name), string>> _packageFiles;
    private readonly ConcurrentDictionary<(Type, string), object> _rows = [];

    private ContentSet(string folder, string id)
    {
        _folder = folder;
        Id = id;
        foreach (var table in Read("tables.json").EnumerateObject())
        {
            Tables.Add(table.Name, new(table.Value.GetProperty("hash").GetString()!, table.Value.GetProperty("revision").GetInt32()));
            _tables.Add(table.Name, File.ReadAllBytes(Path.Combine(TablesFolder, table.Name + ".bin")));
        }
        foreach (var language in Read("texts.json").EnumerateObject())
        {
            Languages.Add(language.Name, language.Value.GetProperty("name").GetString()!);
            Fragments.Add(
                language.Name,
                language.Value.GetProperty("fragments").EnumerateObject().ToDictionary(f => f.Name, f => f.Value.GetString()!));
            foreach (var fragment in Fragments[language.Name].Keys)
                _texts.Add((language.Name, fragment), File.ReadAllBytes(Path.Combine(folder, "texts", language.Name, fragment + ".json")));
        }
        ReadPackages();
        _packageFiles = new(FindPackageFiles);
    }

    /// <summary>Changes with everything that changes.</summary>
    public string Id { get; }

    public Dictionary<string, TableFile> Tables { get; } = [];

    /// <summary>The monster table, which comes in parts.</summary>
    public IEnumerable<MonsterConfigData> Monsters =>
        Tables.Keys.Where(name => name.StartsWith("Monsters_", StringComparison.Ordinal)).Select(Columns<MonsterConfigData>);

    /// <summary>Code to name, as "en" to "English".</summary>
    public Dictionary<string, string> Languages { get; } = [];

    /// <summary>Language code to the fragments of its texts and their versions.</summary>
    public Dictionary<string, Dictionary<string, string>> Fragments { get; } = [];

    public Dictionary<string, List<PackageFile>> Packages { get; } = [];

    /// <summary>When each group of packages is loaded, in the clients' own words.</summary>
    public JsonElement PackageLoading { get; private set; } = JsonDocument.Parse("{}").RootElement;

    private string TablesFolder => Path.Combine(_folder, "tables");

    /// <summary>Waits for a build that is just being put into place.</summary>
    public static ContentSet Load(string folder)
    {
        folder = Path.GetFullPath(folder);
        for (var attempt = 0; attempt < Attempts && Directory.Exists(folder); attempt++, Task.Delay(TimeBetweenAttempts).Wait())
            if (ReadId(folder) is { } id && TryLoad(folder, id) is { } content)
                return content;
        throw new DirectoryNotFoundException($"There is no compiled content in {folder}");
    }

    /// <summary>Lets the game's own readers read the tables. On the rules thread.</summary>
    public void ReadTables() => TableReaders.ReadCompiled(TablesFolder, _tables);

    public byte[]? ReadTable(string name) => _tables.GetValueOrDefault(name);

    /// <summary>The texts of a fragment by key.</summary>
    public Dictionary<string, string>? ReadTexts(string language, string fragment) =>
        _texts.TryGetValue((language, fragment), out var texts) ? JsonSerializer.Deserialize<Dictionary<string, string>>(texts) : null;

    /// <summary>The file of a package, or null. Those of earlier builds count while they are there: games that run still ask for them.</summary>
    public string? FindPackage(string hash, string name) => _packageFiles.Value.GetValueOrDefault((hash, name));

    /// <summary>The columns of a table, read once.</summary>
    public T Columns<T>(string table)
        where T : class => (T)_rows.GetOrAdd((typeof(T), table), _ =>
        MessagePackSerializer.Deserialize<T>(ConfigsReaderUtils.UnzipBytes(ReadTable(table)), RecordSerializer.Options));

    /// <summary>Something worked out of the tables, once.</summary>
    public T Derived<T>(Func<ContentSet, T> make)
        where T : class => (T)_rows.GetOrAdd((typeof(T), ""), _ => make(this));

    private static ContentSet? TryLoad(string folder, string id)
    {
        try
        {
            var content = new ContentSet(folder, id);
            return ReadId(folder) == id ? content : null;
        }
        catch (Exception) when (ReadId(folder) != id)
        {
            return null; // a new build has begun to take its place
        }
    }

    private static string? ReadId(string folder)
    {
        try
        {
            using var name = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(folder, NameFile)));
            return name.RootElement.GetProperty("id").GetString();
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return null; // away, or half written
        }
    }

    private Dictionary<(string Hash, string Name), string> FindPackageFiles()
    {
        var folder = new DirectoryInfo(Path.Combine(_folder, "packages"));
        return folder.Exists
            ? folder.EnumerateDirectories().SelectMany(hash => hash.EnumerateFiles())
                .ToDictionary(file => (file.Directory!.Name, file.Name), file => file.FullName)
            : [];
    }

    private void ReadPackages()
    {
        if (!File.Exists(Path.Combine(_folder, "packages.json")))
            return;
        var packages = Read("packages.json");
        PackageLoading = packages.GetProperty("als_config");
        foreach (var group in packages.GetProperty("groups").EnumerateObject())
            Packages.Add(group.Name, [.. group.Value.EnumerateArray().Select(package => new PackageFile(
                package.GetProperty("name").GetString()!, package.GetProperty("hash").GetString()!,
                package.GetProperty("size").GetInt64()))]);
    }

    private JsonElement Read(string file)
    {
        using var document = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(_folder, file)));
        return document.RootElement.Clone();
    }
}
