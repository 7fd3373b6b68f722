using System.Collections.Concurrent;
using System.Text.Json;
using MessagePack;
using Tactorix.Config.Tables;
using Tactorix.Serialization;
using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Content;

internal sealed record TableFile(string Hash, int Revision);

internal sealed record PackageFile(string Name, string Hash, long Size);

/// <summary>
/// The compiled content, indexed by name. Names from clients are only looked up here and never used in a path.
/// Only this class knows the formats of the compiler's files.
/// </summary>
internal sealed class ContentSet
{
    private readonly string _folder;
    private readonly ConcurrentDictionary<(Type, string), object> _rows = [];

    private ContentSet(string folder)
    {
        _folder = folder;
        Id = Read("build.json").GetProperty("id").GetString()!;
        foreach (var table in Read("tables.json").EnumerateObject())
            Tables.Add(table.Name, new(table.Value.GetProperty("hash").GetString()!, table.Value.GetProperty("revision").GetInt32()));
        foreach (var language in Read("texts.json").EnumerateObject())
        {
            Languages.Add(language.Name, language.Value.GetProperty("name").GetString()!);
            Fragments.Add(
                language.Name,
                language.Value.GetProperty("fragments").EnumerateObject().ToDictionary(f => f.Name, f => f.Value.GetString()!));
        }
        ReadPackages();
        if (Tables.Keys.FirstOrDefault(name => !File.Exists(TablePath(name))) is { } missing)
            throw new FileNotFoundException($"The content lacks the table {missing}");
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

    /// <summary>Where the tables lie, for the game's own readers.</summary>
    public string TablesFolder => Path.Combine(_folder, "tables");

    public static ContentSet Load(string folder) => File.Exists(Path.Combine(folder, "build.json"))
        ? new(Path.GetFullPath(folder))
        : throw new DirectoryNotFoundException($"There is no compiled content in {Path.GetFullPath(folder)}");

    public byte[]? ReadTable(string name) => Tables.ContainsKey(name) ? File.ReadAllBytes(TablePath(name)) : null;

    /// <summary>The texts of a fragment by key.</summary>
    public Dictionary<string, string>? ReadTexts(string language, string fragment) =>
        Fragments.TryGetValue(language, out var fragments) && fragments.ContainsKey(fragment)
            ? JsonSerializer.Deserialize<Dictionary<string, string>>(
                File.ReadAllBytes(Path.Combine(_folder, "texts", language, fragment + ".json")))
            : null;

    /// <summary>The file of a package, or null.</summary>
    public string? FindPackage(string hash, string name) =>
        Packages.Values.Any(group => group.Exists(package => package.Hash == hash && package.Name == name))
            ? Path.Combine(_folder, "packages", hash, name)
            : null;

    /// <summary>The columns of a table, read once.</summary>
    public T Columns<T>(string table)
        where T : class => (T)_rows.GetOrAdd((typeof(T), table), _ =>
        MessagePackSerializer.Deserialize<T>(ConfigsReaderUtils.UnzipBytes(ReadTable(table)), RecordSerializer.Options));

    /// <summary>Something worked out of the tables, once.</summary>
    public T Derived<T>(Func<ContentSet, T> make)
        where T : class => (T)_rows.GetOrAdd((typeof(T), ""), _ => make(this));

    private string TablePath(string name) => Path.Combine(_folder, "tables", name + ".bin");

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
