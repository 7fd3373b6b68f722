/*
 * Loads the warlord synergies and offers them through static members that work on the instance
 * created last. Rows are parsed either in the constructor or on first access to the list, and are
 * then kept until ReadObjectsListFromConfig replaces them. Before an instance exists the list is
 * empty.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>The table "WarlordSynergy".</summary>
public sealed class WarlordSynergyDataHelper : XMLHandler
{
    private List<WarlordSynergyData>? _synergies;

    public WarlordSynergyDataHelper(bool read_xml)
    {
        _initPaths("WarlordSynergy");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static WarlordSynergyDataHelper? instance { get; private set; }

    /// <summary>The rows in table order. Reads the table on first use.</summary>
    public static IReadOnlyList<WarlordSynergyData> WarlordSynergyDataList =>
        instance == null ? [] : instance._synergies ??= instance.ParseWarlordsSynergiesData();

    /// <summary>The warlord's first row, or null.</summary>
    public static WarlordSynergyData? GetWarlordSynergyDataById(string warlordId) =>
        WarlordSynergyDataList.FirstOrDefault(synergy => synergy.WarlordId == warlordId);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _synergies = ParseWarlordsSynergiesData();
    }

    public List<WarlordSynergyData> ParseWarlordsSynergiesData()
    {
        // Without a table the result is an empty list, not null. The lazy property therefore keeps
        // it and does not try to read again.
        var synergies = new List<WarlordSynergyData>();
        if (ReadXmlObjectFromZipFile<WarlordsSynergiesConfigData>() is { } table)
            ReadRows(table.warlord_id, "preset", i => synergies.Add(new WarlordSynergyData(table, i)));
        return synergies;
    }
}
