using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>The table "CraftValues". Its rows ascend, so the neighbours of a row are the grades above and below it.</summary>
public sealed class CraftValuesDataHelper(bool read_xml)
    : LazyTable<CraftValuesDataHelper, OrderedDictionary<CraftValueKey, ICraftValueData>>("CraftValues", read_xml)
{
    /// <summary>In the table's order; reads the table when it hasn't been read yet.</summary>
    public static OrderedDictionary<CraftValueKey, ICraftValueData> craftValues => Rows;

    /// <summary>
    /// The most valuable grade that a sum reaches, with its value; the default key and the least number when it reaches none.
    /// </summary>
    /// <param name="craftValue">The sum.</param>
    /// <param name="rarity">Only grades of this rarity, unless it is <see cref="ItemRarity.No"/>.</param>
    /// <param name="craftValueData">Grades to choose from in place of the table's.</param>
    public static (CraftValueKey Key, long Value) GetCraftKey(
        long craftValue, ItemRarity rarity = ItemRarity.No, IReadOnlyDictionary<CraftValueKey, ICraftValueData>? craftValueData = null)
    {
        (CraftValueKey Key, long Value) best = (default, long.MinValue);
        foreach (var (key, grade) in craftValueData ?? craftValues)
            if ((rarity == ItemRarity.No || key.rarity == rarity) && grade.craftValue > best.Value && grade.craftValue <= craftValue)
                best = (key, grade.craftValue);
        return best;
    }

    /// <summary><see cref="CraftValueData.Missing"/>, with an error in the log, for a grade that the table lacks.</summary>
    public static ICraftValueData GetCraftValues(ItemRarity rarity, int inner_id)
    {
        if (craftValues.TryGetValue(new(rarity, inner_id), out var values))
            return values;
        Log.Error($"CraftValueData for key {rarity}_{inner_id} not found!");
        return CraftValueData.Missing;
    }

    public static ICraftValueData GetCraftValues(EquipStaticData item) => GetCraftValues(item.Rarity, item.innerId);

    public static CraftValueKey GetNextKey(CraftValueKey key) => key.Next(craftValues.ContainsKey);

    /// <summary>The value of the row after the key's, or its own in the last row.</summary>
    public static long GetNextRarityCraftValue(CraftValueKey key) => GetNeighbourValue(key, 1);

    /// <summary>The value of the row before the key's, or its own in the first row.</summary>
    public static long GetPreviousRarityCraftValue(CraftValueKey key) => GetNeighbourValue(key, -1);

    /// <summary>The value of the next grade of the same rarity, or the key's own when there is none.</summary>
    public static float GetNextInneridCraftValue(CraftValueKey key) =>
        (craftValues.GetValueOrDefault(key with { inner_id = key.inner_id + 1 }) ?? craftValues[key]).craftValue;

    protected override OrderedDictionary<CraftValueKey, ICraftValueData> Read()
    {
        var values = new OrderedDictionary<CraftValueKey, ICraftValueData>();
        if (ReadXmlObjectFromZipFile<CraftValueConfigData>() is { } table)
            ReadRows(table.rarity, "CraftValue", i =>
                values[new(EquipDataHelper.GetItemRaritybyString(table.rarity[i]), Cells.Int(table.inner_id[i]))] =
                    new CraftValueData(long.Parse(table.craft_value[i], CultureInfo.InvariantCulture), table.required_level[i]));
        return values;
    }

    private static long GetNeighbourValue(CraftValueKey key, int step)
    {
        var table = craftValues;
        var row = table.IndexOf(key);
        if (row < 0)
            throw new KeyNotFoundException($"The table CraftValues has no grade {key.rarity}_{key.inner_id}");
        return table.GetAt(Math.Clamp(row + step, 0, table.Count - 1)).Value.craftValue;
    }
}
