using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Player.Arenas;

/// <summary>The table "Arenas".</summary>
public sealed class ArenaDataHelper : XMLHandler
{
    private static ArenaDataHelper? _instance;

    private OrderedDictionary<string, ArenaData>? _decors;

    public ArenaDataHelper(bool read_xml)
    {
        _initPaths("Arenas");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyCollection<ArenaData> AllDecors => Decors.Values;

    private static OrderedDictionary<string, ArenaData> Decors => _instance == null ? [] : _instance._decors ??= _instance.ReadFromXml();

    /// <summary>Null for an empty or unknown id.</summary>
    public static ArenaData? GetDecorDataById(string? id) => string.IsNullOrEmpty(id) ? null : Decors.GetValueOrDefault(id);

    /// <summary>The arena that everybody has. Throws when the table names none.</summary>
    public static ArenaData GetDefaultArena() =>
        AllDecors.FirstOrDefault(arena => arena is { IsDefault: true, IsHidden: false })
        ?? throw new InvalidDataException("The table Arenas has no default arena that is not hidden");

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _decors = ReadFromXml();
    }

    private OrderedDictionary<string, ArenaData> ReadFromXml()
    {
        var decors = new OrderedDictionary<string, ArenaData>();
        if (ReadXmlObjectFromZipFile<ArenaConfigData>() is { } table)
            ReadRows(table.id, "Arena", i => decors.Add(table.id[i], new ArenaData(table, i)));
        return decors;
    }
}
