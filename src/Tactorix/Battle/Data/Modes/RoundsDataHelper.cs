/*
 * Loads the table "Rounds" into a dictionary by subtype and round number, and looks up the round
 * that applies to a match. An instance must be constructed before the static Rounds is used, since
 * the rows are kept on it. Without read_xml they are read on the first access to Rounds, which
 * GetDataForRounds also goes through.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Modes;

public interface IRoundsDataHelper : IService
{
    /// <summary>
    /// Returns a round of a subtype, counted from 1. Rounds after the last row use the last row. Throws for an unknown subtype.
    /// </summary>
    RoundsData GetDataForRounds(int round_id, string mode_sybtype);
}

/// <summary>The table "Rounds".</summary>
public sealed class RoundsDataHelper : XMLHandler, IRoundsDataHelper
{
    private Dictionary<string, Dictionary<int, RoundsData>>? _rounds;

    public RoundsDataHelper(bool read_xml)
    {
        _initPaths("Rounds");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static RoundsDataHelper? instance { get; private set; }

    /// <summary>The rounds by subtype and number. Reads the table on first use.</summary>
    public static Dictionary<string, Dictionary<int, RoundsData>> Rounds => instance!._rounds ??= instance.ReadFromXml();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Assigned only after the whole table is read, so an exception while reading leaves the
        // previous rounds in place.
        _rounds = ReadFromXml();
    }

    public Dictionary<string, Dictionary<int, RoundsData>> ReadFromXml()
    {
        // Stays empty when the table can't be read; being non-null, it also stops Rounds from
        // reading again.
        var rounds = new Dictionary<string, Dictionary<int, RoundsData>>();
        if (ReadXmlObjectFromZipFile<RoundConfigData>() is { } table)
            ReadRows(table.round, "Round", i =>
            {
                var row = new RoundsData(table, i);
                if (!rounds.TryGetValue(row.modeSubtype, out var ofSubtype))
                    rounds[row.modeSubtype] = ofSubtype = [];
                // Add throws when a subtype lists the same round number twice, instead of silently
                // keeping one of them.
                ofSubtype.Add(row.round, row);
            });
        return rounds;
    }

    public RoundsData GetDataForRounds(int round_id, string mode_sybtype)
    {
        if (!Rounds.TryGetValue(mode_sybtype, out var rounds))
            throw new KeyNotFoundException("No such mode_subtype" + mode_sybtype);
        if (round_id < 0)
            throw new KeyNotFoundException("No such round in dictionary " + round_id);
        // The row count serves as the last round number, so a subtype's rounds must run from 1
        // without gaps: with 10 rows, round 14 uses row 10.
        var round = Math.Min(round_id, rounds.Count);
        return rounds.GetValueOrDefault(round) ?? throw new KeyNotFoundException($"No such round_id in mode {mode_sybtype} {round}");
    }
}
