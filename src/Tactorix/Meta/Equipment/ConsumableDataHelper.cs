using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "Items".</summary>
public sealed class ConsumableDataHelper(bool read_xml)
    : LazyTable<ConsumableDataHelper, OrderedDictionary<string, ConsumableData>>("Items", read_xml), IConsumables
{
    /// <summary>By id, in the table's order; reads the table when it hasn't been read yet.</summary>
    public static IReadOnlyDictionary<string, ConsumableData> Consumables => Rows;

    /// <summary>Null, with an error in the log, for an unknown id.</summary>
    public static ConsumableData? GetConsumable(string id)
    {
        if (Consumables.TryGetValue(id, out var consumable))
            return consumable;
        Log.Error($"Cannot find {id} in ConsumableDataHelper");
        return null;
    }

    public static List<ConsumableData> GetAvailableItems() => [.. Consumables.Values.Where(item => item.Unlocked)];

    IConsumablePictures? IConsumables.Find(string id) => Consumables.GetValueOrDefault(id);

    protected override OrderedDictionary<string, ConsumableData> Read()
    {
        var consumables = new OrderedDictionary<string, ConsumableData>();
        if (ReadXmlObjectFromZipFile<ConsumableConfigData>() is { } table)
            ReadRows(table.id, "config Items", i => consumables.Add(table.id[i], new ConsumableData(table, i)));
        return consumables;
    }
}
