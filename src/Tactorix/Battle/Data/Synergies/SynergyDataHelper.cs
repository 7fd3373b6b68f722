/*
 * Loads the synergy table into a list that other code reads through the static SynergyDataList,
 * which is empty while no instance exists. Constructing another helper replaces the instance, and
 * with read_xml false its list stays empty until a read method is called.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>The table "Synergy".</summary>
public sealed class SynergyDataHelper : XMLHandler
{
    private readonly List<SynergyData> _synergies = [];

    public SynergyDataHelper(bool read_xml)
    {
        _initPaths("Synergy");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static SynergyDataHelper? instance { get; private set; }

    /// <summary>All synergies in table order.</summary>
    public static IReadOnlyList<SynergyData> SynergyDataList => instance?._synergies ?? [];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXml();
    }

    public void ReadFromXml()
    {
        // Clearing first keeps a repeated read from duplicating rows; without a table the list
        // stays empty.
        _synergies.Clear();
        if (ReadXmlObjectFromZipFile<SynergyConfigData>() is { } table)
            ReadRows(table.uid, "Synergy", i => _synergies.Add(new SynergyData(table, i)));
    }
}
