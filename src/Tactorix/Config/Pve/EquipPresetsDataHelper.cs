/*
 * Reads sets of equipment, one per table row, and finds them by id or by the items they hold. Each
 * row is resolved through the IEquipTable in the Locator while the table is read, so the equipment
 * must be registered before that. The finished helper then registers itself for others to use.
 */
using Tactorix.Config.Tables;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Pve;

/// <summary>What an enemy unit of the campaign wears.</summary>
public sealed record EquipPresetData(string Uid, IReadOnlyList<IEquipDataProvider> EquipCollection);

public interface IEquipPresetsDataHelper : IService
{
    IReadOnlyDictionary<string, EquipPresetData> EquipPresetsData { get; }

    /// <summary>The table's first preset for an unknown id.</summary>
    EquipPresetData GetEquipPresetDataViaId(string? id);

    /// <summary>The first preset that holds all these items; "empty" when none does.</summary>
    string TryToGetPresetName(IReadOnlyList<string> equip);
}

/// <summary>The table "EquipPresets".</summary>
public sealed class EquipPresetsDataHelper : XMLHandler, IEquipPresetsDataHelper
{
    private OrderedDictionary<string, EquipPresetData> _presets = [];

    public EquipPresetsDataHelper(bool readXmlImmediately)
    {
        _initPaths("EquipPresets");
        if (readXmlImmediately)
            ReadObjectsListFromConfig();
        // Comes after the reading, so a read that throws leaves this helper unregistered.
        Locator.Register<IEquipPresetsDataHelper>(this);
    }

    public IReadOnlyDictionary<string, EquipPresetData> EquipPresetsData => _presets;

    /// <summary>
    /// Needs at least one preset, as an empty table makes First throw.
    /// </summary>
    public EquipPresetData GetEquipPresetDataViaId(string? id) => _presets.GetValueOrDefault(id ?? "") ?? _presets.Values.First();

    /// <summary>
    /// The preset may hold more items than asked for, and the table's order decides between several
    /// matches. An empty list matches the first preset.
    /// </summary>
    public string TryToGetPresetName(IReadOnlyList<string> equip) =>
        _presets.Values.FirstOrDefault(preset => equip.All(uid => preset.EquipCollection.Any(item => item.UID == uid)))?.Uid ?? "empty";

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var presets = new OrderedDictionary<string, EquipPresetData>();
        if (ReadXmlObjectFromZipFile<EquipPresetConfigData>() is { } table)
            ReadRows(table.uid, "EquipPresetData", i => presets.Add(table.uid[i], new(table.uid[i], ReadItems(table, i))));
        _presets = presets;
    }

    /// <summary>An item in another slot's column is reported and left out.</summary>
    private static List<IEquipDataProvider> ReadItems(EquipPresetConfigData table, int row)
    {
        var items = new List<IEquipDataProvider>();
        // The number is the slot id that an item in this column must have. The order of these
        // calls is the order of the items in the preset.
        Add(table.weapon, 5);
        Add(table.armor, 2);
        Add(table.ring, 6);
        Add(table.helmet, 1);
        Add(table.necklace, 4);
        Add(table.boots, 3);
        return items;

        void Add(List<string>? column, int slot)
        {
            // A missing column or an empty cell means nothing is worn there. Without an equipment
            // table the item is skipped silently too, which would leave the presets empty.
            if (string.IsNullOrEmpty(column?[row]) || Locator.GetService<IEquipTable>() is not { } equipment)
                return;
            var item = equipment.GetItem(column[row], strict: false) ?? throw new KeyNotFoundException($"no item '{column[row]}'");
            // The logged index is the row counted from 0 plus 2, so the first row is reported as
            // 2.
            if (item.SlotId == slot)
                items.Add(item);
            else
                Log.Error($"EquipPresetData Not relevant slot id {slot}! index:{row + 2}");
        }
    }
}
