/*
 * Reads the weights and waiting times of unit behaviour and serves them by pattern name. The
 * constructor publishes the new object as the instance that the static GetPattern searches, so a
 * table must have been read into that object before patterns are requested.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Modes;

/// <summary>The table "BehaviorPatterns".</summary>
public sealed class BehaviourPatternsDataHelper : XMLHandler
{
    private readonly Dictionary<string, BehaviourPattern> _patterns = [];

    public BehaviourPatternsDataHelper(bool read_xml)
    {
        _initPaths("BehaviorPatterns");
        // The newest helper replaces the former one. If read_xml is false, lookups find nothing
        // until ReadObjectsListFromConfig is called.
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static BehaviourPatternsDataHelper? instance { get; private set; }

    /// <summary>Logs an error and returns null for an unknown name.</summary>
    public static BehaviourPattern? GetPattern(string name)
    {
        var pattern = instance?._patterns.GetValueOrDefault(name);
        if (pattern == null)
            Log.Error("[BehaviourPatterns] Cant find pattern " + name);
        return pattern;
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXML();
    }

    public void ReadFromXML()
    {
        // Makes repeated reading possible, since Add throws on a name that is already present. If
        // no table is found, the patterns stay empty.
        _patterns.Clear();
        if (ReadXmlObjectFromZipFile<BehaviourPatternsConfigData>() is { } table)
            ReadRows(table.name, "BehaviourPattern", i => _patterns.Add(table.name[i], Read(table, i)));
    }

    private static BehaviourPattern Read(BehaviourPatternsConfigData table, int i) => new()
    {
        patternName = table.name[i],
        distanceCoef = Cells.Float(table.distance[i]),
        lethalityCoef = Cells.Float(table.lethality[i]),
        missHpCoef = Cells.Float(table.misshp[i]),
        manaCoef = Cells.Float(table.mana[i]),
        attackedCoef = Cells.Float(table.attacked[i]),
        afterMoveIntervalModifier = Cells.Float(table.wait_move[i]),
        afterWaitIntervalModifier = Cells.Float(table.wait_aim[i]),
        close_range_penalty = Cells.Float(table.close_range_penalty[i]),
    };
}
