using Tactorix.Config.Currencies;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "MagicEquipCraftValues": what each star of a magic item costs. A key's inner id is the star.</summary>
public sealed class MagicEquipCraftValuesDataHelper(bool read_xml)
    : LazyTable<MagicEquipCraftValuesDataHelper, Dictionary<CraftValueKey, IReadOnlyDictionary<ResourceType, int>>>(
        "MagicEquipCraftValues", read_xml)
{
    /// <summary>The price of reaching a star; null when the table names none, and then it cannot be reached.</summary>
    public static IReadOnlyDictionary<ResourceType, int>? GetResourceValues(ItemRarity rarity, int inner_id) =>
        Rows.GetValueOrDefault(new(rarity, inner_id));

    /// <summary>The price of an item as it is; null when the table names none.</summary>
    public static IReadOnlyDictionary<ResourceType, int>? GetCraftValues(MagicEquipData item) => GetResourceValues(item.Rarity, item.star);

    public static CraftValueKey GetNextKey(CraftValueKey key) => key.Next(Rows.ContainsKey);

    protected override Dictionary<CraftValueKey, IReadOnlyDictionary<ResourceType, int>> Read()
    {
        var prices = new Dictionary<CraftValueKey, IReadOnlyDictionary<ResourceType, int>>();
        if (ReadXmlObjectFromZipFile<MagicEquipCraftValueConfigData>() is { } table)
            ReadRows(table.rarity, "CraftValue", i =>
                prices[new(EquipDataHelper.GetItemRaritybyString(table.rarity[i]), Cells.Int(table.inner_id[i]))] = ReadPrice(table, i));
        return prices;
    }

    private static Dictionary<ResourceType, int> ReadPrice(MagicEquipCraftValueConfigData table, int i)
    {
        var resources = table.craft_resources[i].Split(',');
        var counts = table.craft_resources_counts[i].Split(',');
        if (resources.Length != counts.Length)
            throw new FormatException($"Resource types and values arrays have different sizes! Entry {table.rarity[i]}{table.inner_id[i]}");
        return resources.Zip(counts).ToDictionary(
            part => UserResourcesUtil.GetResourceTypeByString(part.First.Trim().ToLowerInvariant()), part => Cells.Int(part.Second));
    }
}
