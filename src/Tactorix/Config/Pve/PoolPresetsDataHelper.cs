/*
 * Loads the pool presets from their table and looks them up by id. The constructor sets the paths
 * before the optional read, then registers the object under its interface. A read fills a fresh
 * dictionary and swaps it in at the end, so an exception on the way leaves the earlier presets in
 * place.
 */
using Tactorix.Config.Tables;
using Tactorix.Match;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Pve;

public interface IPoolPresetDataHelper : IService
{
    IReadOnlyDictionary<string, IPoolPresetData> PoolPresetsData { get; }

    /// <summary>The table's first preset for an unknown id.</summary>
    IPoolPresetData GetPoolPresetDataViaId(string? id);
}

/// <summary>The table "PoolPresets".</summary>
public sealed class PoolPresetsDataHelper : XMLHandler, IPoolPresetDataHelper
{
    private OrderedDictionary<string, IPoolPresetData> _presets = [];

    public PoolPresetsDataHelper(bool readXmlImmediately)
    {
        _initPaths("PoolPresets");
        if (readXmlImmediately)
            ReadObjectsListFromConfig();
        Locator.Register<IPoolPresetDataHelper>(this);
    }

    public IReadOnlyDictionary<string, IPoolPresetData> PoolPresetsData => _presets;

    /// <summary>
    /// Row order matters, because an unknown or null id gets the first row added. With no rows
    /// loaded, First throws.
    /// </summary>
    public IPoolPresetData GetPoolPresetDataViaId(string? id) => _presets.GetValueOrDefault(id ?? "") ?? _presets.Values.First();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var presets = new OrderedDictionary<string, IPoolPresetData>();
        if (ReadXmlObjectFromZipFile<PoolPresetConfigData>() is { } table)
            ReadRows(table.uid, "PoolPresetData", i => presets.Add(table.uid[i], new PoolPresetData(table, i)));
        _presets = presets;
    }
}
