using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Player.Arenas;

/// <summary>The table "Arenas".</summary>
public sealed class ArenaDataHelper(bool read_xml) : LazyTable<ArenaDataHelper, OrderedDictionary<string, ArenaData>>("Arenas", read_xml)
{
    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyCollection<ArenaData> AllDecors => Rows.Values;

    /// <summary>Null for an empty or unknown id.</summary>
    public static ArenaData? GetDecorDataById(string? id) => string.IsNullOrEmpty(id) ? null : Rows.GetValueOrDefault(id);

    /// <summary>The arena that everybody has. Throws when the table names none.</summary>
    public static ArenaData GetDefaultArena() =>
        AllDecors.FirstOrDefault(arena => arena is { IsDefault: true, IsHidden: false })
        ?? throw new InvalidDataException("The table Arenas has no default arena that is not hidden");

    protected override OrderedDictionary<string, ArenaData> Read()
    {
        var decors = new OrderedDictionary<string, ArenaData>();
        if (ReadXmlObjectFromZipFile<ArenaConfigData>() is { } table)
            ReadRows(table.id, "Arena", i => decors.Add(table.id[i], new ArenaData(table, i)));
        return decors;
    }
}
