/*
 * Loads the curves by id and hands them to PresetInfo, which asks for them through the Locator.
 * Lookups go to the object created last, whichever object is asked.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Presets;

public interface IPresetDataHelper : IService
{
    /// <summary>Throws for an unknown id.</summary>
    PresetData GetPreset(string preset);
}

/// <summary>The table "Presets": curves that prices, quantities and targets refer to.</summary>
public sealed class PresetDataHelper : XMLHandler, IPresetDataHelper
{
    private readonly Dictionary<string, PresetData> _presets = [];

    public PresetDataHelper(bool read_xml)
    {
        _initPaths("Presets");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static PresetDataHelper? instance { get; private set; }

    /// <summary>
    /// Reads the static instance, so an older helper also answers with the newest one's presets.
    /// </summary>
    public PresetData GetPreset(string preset) => instance!._presets.TryGetValue(preset, out var found)
        ? found
        : throw new KeyNotFoundException("Cant find preset " + preset);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Empties the dictionary in place: without a table no preset is left, but a PresetInfo
        // made earlier keeps its curve.
        _presets.Clear();
        if (ReadXmlObjectFromZipFile<PresetConfigStaticData>() is { } table)
            ReadRows(table.id, "preset", i => _presets.Add(table.id[i], new PresetData(table, i)));
    }
}
