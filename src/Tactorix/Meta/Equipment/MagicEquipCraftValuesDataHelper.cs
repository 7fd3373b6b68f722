using Tactorix.Battle.Data;
using Tactorix.Config.Currencies;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "MagicEquipCraftValues": what each star of a magic item costs.</summary>
public sealed class MagicEquipCraftValuesDataHelper : XMLHandler
{
    private static MagicEquipCraftValuesDataHelper? _instance;

    private Dictionary<(ItemRarity, int), IReadOnlyDictionary<ResourceType, int>>? _craftValues;

    public MagicEquipCraftValuesDataHelper(bool read_xml)
    {
        _initPaths("MagicEquipCraftValues");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    /// <summary>The price of an item as it is; null when the table names none.</summary>
    public static IReadOnlyDictionary<ResourceType, int>? GetCraftValues(MagicEquipData item) =>
        (_instance == null ? null : _instance._craftValues ??= _instance.ReadFromConfig())?.GetValueOrDefault((item.Rarity, item.star));

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _craftValues = ReadFromConfig();
    }

    private Dictionary<(ItemRarity, int), IReadOnlyDictionary<ResourceType, int>> ReadFromConfig()
    {
        var prices = new Dictionary<(ItemRarity, int), IReadOnlyDictionary<ResourceType, int>>();
        if (ReadXmlObjectFromZipFile<MagicEquipCraftValueConfigData>() is { } table)
            ReadRows(table.rarity, "CraftValue", i => prices[(ItemsUtil.GetItemRarityByString(table.rarity[i]), Cells.Int(table.inner_id[i]))] =
                ReadPrice(table.craft_resources[i].Split(','), table.craft_resources_counts[i].Split(',')));
        return prices;
    }

    private static Dictionary<ResourceType, int> ReadPrice(string[] resources, string[] counts) => resources.Length == counts.Length
        ? resources.Zip(counts).ToDictionary(part => UserResourcesUtil.GetResourceTypeByString(part.First.Trim()), part => Cells.Int(part.Second))
        : throw new FormatException("Resource types and values arrays have different sizes!");
}
