using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "MagicEquip".</summary>
public sealed class MagicEquipDataHelper : XMLHandler
{
    private static MagicEquipDataHelper? _instance;

    private OrderedDictionary<(string, ItemRarity), MagicEquipStaticData>? _items;

    public MagicEquipDataHelper(bool read_xml)
    {
        _initPaths("MagicEquip");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    private static OrderedDictionary<(string, ItemRarity), MagicEquipStaticData> Items =>
        _instance == null ? [] : _instance._items ??= _instance.ReadFromXml();

    /// <summary>Every item in the table's order, each from its lowest rarity on.</summary>
    public static List<MagicEquipStaticData> GetAllItems() =>
        [.. Items.Values.GroupBy(item => item.Id).SelectMany(rarities => rarities.OrderBy(item => item.Rarity))];

    /// <summary>Null when the table has no such item.</summary>
    public static MagicEquipStaticData? GetItem(string id, ItemRarity rarity) => Items.GetValueOrDefault((id, rarity));

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _items = ReadFromXml();
    }

    private OrderedDictionary<(string, ItemRarity), MagicEquipStaticData> ReadFromXml()
    {
        var items = new OrderedDictionary<(string, ItemRarity), MagicEquipStaticData>();
        if (ReadXmlObjectFromZipFile<MagicEquipStaticConfigData>() is { } table)
            ReadRows(table.id, "Equip", i =>
            {
                var item = new MagicEquipStaticData(table, i);
                items.Add((item.Id, item.Rarity), item);
            });
        return items;
    }
}
