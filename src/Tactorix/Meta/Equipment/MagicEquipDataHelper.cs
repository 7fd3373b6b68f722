/*
 * Keeps the magic item rows in a dictionary keyed by id and rarity together, since one id has a
 * row for each of its rarities. Read builds that dictionary, and the static methods answer from
 * Rows.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "MagicEquip".</summary>
public sealed class MagicEquipDataHelper(bool read_xml)
    : LazyTable<MagicEquipDataHelper, OrderedDictionary<(string, ItemRarity), MagicEquipStaticData>>("MagicEquip", read_xml)
{
    /// <summary>Every item in the table's order, each from its lowest rarity on.</summary>
    public static List<MagicEquipStaticData> GetAllItems() =>
        [.. Rows.Values.GroupBy(item => item.Id).SelectMany(rarities => rarities.OrderBy(item => item.Rarity))];

    /// <summary>Null when the table has no such item.</summary>
    public static MagicEquipStaticData? GetItem(string id, ItemRarity rarity) => Rows.GetValueOrDefault((id, rarity));

    protected override OrderedDictionary<(string, ItemRarity), MagicEquipStaticData> Read()
    {
        var items = new OrderedDictionary<(string, ItemRarity), MagicEquipStaticData>();
        // Without a table the dictionary stays empty, so lookups then give null instead of
        // failing.
        if (ReadXmlObjectFromZipFile<MagicEquipStaticConfigData>() is { } table)
            ReadRows(table.id, "Equip", i =>
            {
                var item = new MagicEquipStaticData(table, i);
                // Add throws for a second row with the same id and rarity, so the pair must be
                // unique.
                items.Add((item.Id, item.Rarity), item);
            });
        return items;
    }
}
