using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "Equip". An item's uid is its id, "_" and its inner grade: "paper_hat_3".</summary>
public sealed class EquipDataHelper(bool read_xml)
    : LazyTable<EquipDataHelper, OrderedDictionary<string, ItemIdCollection>>("Equip", read_xml), IEquipTable
{
    /// <summary>By id, in the table's order; reads the table when it hasn't been read yet.</summary>
    public static OrderedDictionary<string, ItemIdCollection> Items => Rows;

    /// <summary>Null for an unknown item.</summary>
    /// <param name="strict">Without it an id alone means the item's lowest grade.</param>
    public static EquipStaticData? GetItem(string uid, bool strict)
    {
        if (TrySplit(uid, out var id, out var innerId))
            return GetItem(id, innerId);
        return !strict && Items.TryGetValue(uid, out var grades) ? grades[grades.minInnerId] : null;
    }

    public static EquipStaticData? GetItem(string id, int inner_id) => Items.GetValueOrDefault(id)?[inner_id];

    public static EquipStaticData? GetNextInnerItem(string id, int inner_id) => GetItem(id, inner_id + 1);

    /// <summary>A uid without its grade.</summary>
    public static string GetItemID(string uid) => TrySplit(uid, out var id, out _) ? id : uid;

    /// <summary>The first set that needs the item; null when none does.</summary>
    public static ItemSetData? GetSetForItem(string id) => Items[id].boundSets.FirstOrDefault();

    /// <summary>The table's word for a rarity, in small letters; any other text is <see cref="ItemRarity.No"/>.</summary>
    public static ItemRarity GetItemRaritybyString(string text) => text switch
    {
        "common" => ItemRarity.Common,
        "uncommon" => ItemRarity.Uncommon,
        "rare" => ItemRarity.Rare,
        "epic" => ItemRarity.Epic,
        "legendary" => ItemRarity.Legendary,
        "relic" => ItemRarity.Relic,
        "divine" => ItemRarity.Divine,
        _ => ItemRarity.No,
    };

    /// <summary>Every grade of every item that is in the game; with <paramref name="useLock"/> only the unlocked ones.</summary>
    public static List<EquipStaticData> GetAllItems(bool useLock) => Find(item => item.IsAvailable && (!useLock || item.Unlocked));

    /// <summary>The unlocked items; with <paramref name="skipLock"/> also the locked ones that are not "coming soon".</summary>
    public static List<EquipStaticData> GetAvailableItems(bool skipLock) =>
        Find(item => item.Unlocked || (skipLock && !item.HasComingSoonLock));

    IEquipDataProvider? IEquipTable.GetItem(string uid, bool strict) => GetItem(uid, strict);

    IReadOnlyList<ItemSetData> IEquipTable.GetSets(string itemId) => Items.GetValueOrDefault(itemId)?.boundSets ?? [];

    protected override OrderedDictionary<string, ItemIdCollection> Read()
    {
        var items = new OrderedDictionary<string, ItemIdCollection>();
        if (ReadXmlObjectFromZipFile<EquipStaticConfigData>() is { } table)
            ReadRows(table.id, "Equip", i =>
            {
                var item = new EquipStaticData(table, i);
                items.TryAdd(item.Id, new(item.Id));
                items[item.Id].AddItem(item);
            });
        return items;
    }

    private static List<EquipStaticData> Find(Func<EquipStaticData, bool> test) =>
        [.. Items.Values.SelectMany(item => item.Grades).Where(test)];

    private static bool TrySplit(string uid, out string id, out int innerId)
    {
        var cut = uid.LastIndexOf('_');
        id = cut < 0 ? uid : uid[..cut];
        return int.TryParse(uid.AsSpan(cut + 1), NumberStyles.Integer, CultureInfo.InvariantCulture, out innerId) && cut >= 0;
    }
}
