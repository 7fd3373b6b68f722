using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "EquipSets". Reading it binds every set to its items, so "Equip" is read first.</summary>
public sealed class ItemSetDataHelper(bool read_xml)
    : LazyTable<ItemSetDataHelper, OrderedDictionary<string, ItemSetData>>("EquipSets", read_xml)
{
    /// <summary>By id, in the table's order; reads the table when it hasn't been read yet.</summary>
    public static OrderedDictionary<string, ItemSetData> ItemSets => Rows;

    protected override OrderedDictionary<string, ItemSetData> Read()
    {
        var sets = new OrderedDictionary<string, ItemSetData>();
        if (ReadXmlObjectFromZipFile<ItemSetConfigData>() is { } table)
            ReadRows(table.set_id, "ItemSet", i => sets.Add(table.set_id[i], new ItemSetData(table, i)));
        Bind(sets.Values);
        return sets;
    }

    private static void Bind(IEnumerable<ItemSetData> sets)
    {
        var bindings = sets.SelectMany(set => set.setRequirements.Select(id =>
            (Item: EquipDataHelper.GetItem(id, strict: false) ?? throw new ArgumentNullException("Cant find item " + id),
                Set: set))).ToList();
        foreach (var item in EquipDataHelper.Items.Values)
            item.boundSets.Clear();
        foreach (var (item, set) in bindings)
            EquipDataHelper.Items[item.Id].boundSets.Add(set);
    }
}
