/*
 * Holds the table of campaign constants and the parsers for its cells. Constructing the object
 * makes it the current one for the static properties, optionally reads the table, and registers it
 * in Locator as IPveConstants. The parsers turn a cell's text into lists, maps or pairs.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.Pve;

/// <summary>How the shop of campaign fights follows the player's strength.</summary>
public interface IPveConstants
{
    /// <summary>From and to, in percent.</summary>
    (int, int) JourneyMaxPromoteChanceLegendary { get; }
    (int, int) JourneyMaxPromoteChanceEpic { get; }
    (int, int) JourneyMaxPromoteChanceRare { get; }
    (int, int) JourneyMaxPromoteChanceUncommon { get; }
    (int, int) JourneyMaxPromoteChanceCommon { get; }
    List<int> JourneyShopAvgPromoteRange { get; }

    /// <summary>A weight for each of the ranges.</summary>
    List<float> JourneyShopAvgPromoteValue { get; }
}

/// <summary>The tunable values of campaign fights, from the table "PveConstants".</summary>
public sealed partial class PveConstants : ConstantsTable, IPveConstants, IService
{
    public PveConstants(bool read_xml)
    {
        _initPaths("PveConstants");
        // From here on the static properties use this object, even if its table is read later.
        // Constructing another one replaces it.
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
        Locator.Register<IPveConstants>(this);
    }

    public static PveConstants? instance { get; private set; }

    public static IReadOnlyDictionary<string, string> ConstValues => Current.Values;

    private static PveConstants Current => instance ?? throw new InvalidOperationException("The campaign's constants are not there yet");

    /// <summary>
    /// A missing table gives an empty dictionary instead of an exception.
    /// </summary>
    protected override Dictionary<string, string> ReadFromXML() =>
        ReadXmlObjectFromZipFile<PveConstantsConfigData>() is { } table ? Pair(table.name, table.value) : [];

    /// <summary>
    /// An empty text doesn't give an empty list: Split returns one empty entry, which still goes to
    /// Int.
    /// </summary>
    private static List<int> IntList(string text) => [.. text.Split(',').Select(Int)];

    private static List<float> FloatList(string text) => [.. text.Split(',').Select(Cells.Float)];

    /// <summary>Reads "1:0.5,2:0.75".</summary>
    private static Dictionary<int, float> Map(string text) =>
        text.Split(',').Select(entry => entry.Split(':')).ToDictionary(entry => Int(entry[0]), entry => Cells.Float(entry[1]));

    /// <summary>Reads "10-30".</summary>
    private static (int, int) IntPair(string text)
    {
        // The minus sign is the separator, so negative bounds can't be written.
        var parts = text.Split('-');
        // Text without a dash throws here, while parts after the second are ignored: "10-30-50"
        // gives (10, 30).
        return (Int(parts[0]), Int(parts[1]));
    }
}
