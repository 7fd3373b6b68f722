/*
 * Loads the warlords into a dictionary that keeps table order, and serves them both through static
 * members and as the IWarlords service. The static members work on the instance created last.
 * Nothing is read lazily: without read_xml the dictionary stays empty until
 * ReadObjectsListFromConfig or ReadFromXml is called, and asking for the default warlord throws
 * until then.
 */
using Tactorix.Config.Pve;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Warlords;

/// <summary>The table "Warlords".</summary>
public sealed class WarlordsDataHelper : XMLHandler, IWarlords
{
    private readonly OrderedDictionary<string, WarlordData> _warlords = [];

    public WarlordsDataHelper(bool read_xml)
    {
        _initPaths("Warlords");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
        // Registered after the optional read, so with read_xml the service already has its rows
        // when others can find it.
        Locator.Register<IWarlords>(this);
    }

    public static WarlordsDataHelper? instance { get; private set; }

    /// <summary>The warlords by id, in table order.</summary>
    public static IReadOnlyDictionary<string, WarlordData> WarlordsDict => instance?._warlords ?? [];

    public static IEnumerable<WarlordData> Warlords => WarlordsDict.Values;

    IEnumerable<IBattleWarlordData> IWarlords.Warlords => Warlords;

    /// <summary>The default warlord for an empty or unknown id.</summary>
    public static WarlordData GetWarlordById(string? id) => WarlordsDict.GetValueOrDefault(id ?? "") ?? GetDefaultWarlord();

    /// <summary>Throws when the table names none.</summary>
    public static WarlordData GetDefaultWarlord() => Warlords.First(warlord => warlord.IsDefault);

    IBattleWarlordData IWarlords.GetDefaultWarlord() => GetDefaultWarlord();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXml();
    }

    public void ReadFromXml()
    {
        // Add throws on an id that is already present, so a second read would fail without
        // clearing first. It also means that a table that cannot be read leaves no warlords
        // behind.
        _warlords.Clear();
        if (ReadXmlObjectFromZipFile<WarlordsConfigData>() is { } table)
            ReadRows(table.id, "warlord", i => _warlords.Add(table.id[i], new WarlordData(table, i)));
    }
}
