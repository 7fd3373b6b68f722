/*
 * Supplies the list of forbidden nicknames together with the rule by which each is matched; the
 * matching itself is left to the caller. The static list goes to the current helper and reads the
 * table on demand, and ParseItem checks and converts one row at a time. A row is accepted only
 * with a whole number as id, a defined rule and a name that isn't empty.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Nicknames;

/// <summary>
/// ParseItem lets through whatever is defined here, so code that applies the rules must handle a
/// new member as soon as it is added.
/// </summary>
public enum BannedNickMatchRuleType
{
    Equal = 0,
    Contains = 1,
}

/// <summary>A name that players may not choose, or not even as a part of theirs.</summary>
public readonly record struct BannedNickData(int Id, string Nickname, BannedNickMatchRuleType MatchRuleType);

/// <summary>The table "BlacklistNicknames".</summary>
public sealed class BannedNicknamesDataHelper : XMLHandler
{
    private List<BannedNickData> bannedNicknames = [];

    public BannedNicknamesDataHelper(bool read_xml)
    {
        _initPaths("BlacklistNicknames");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static BannedNicknamesDataHelper? instance { get; private set; }

    /// <summary>Reads the table while there are none.</summary>
    public static IReadOnlyList<BannedNickData> BannedNicknames
    {
        get
        {
            // An empty list counts as not yet read. If the table yields no names, each access
            // therefore reads it again.
            if (instance is { bannedNicknames.Count: 0 })
                instance.ReadObjectsListFromConfig();
            // Empty as well while no helper has been created.
            return instance?.bannedNicknames ?? [];
        }
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Collected in a new list, so a caller that still holds the former one can go on
        // enumerating it during a reload.
        var names = new List<BannedNickData>();
        if (ReadXmlObjectFromZipFile<BannedNickConfigData>() is { } table)
            ReadRows(table.id, "BannedNick", i => names.Add(ParseItem(table, i)));
        bannedNicknames = names;
    }

    public static BannedNickData ParseItem(BannedNickConfigData table, int i)
    {
        // Parsed ahead of the rest because the error message below needs the id. Blanks around the
        // number and a sign are accepted, "7.0" is not.
        if (!int.TryParse(table.id[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
            throw new FormatException("BannedNicknamesDataHelper. cannot parse id " + table.id[i] + "\n");
        try
        {
            var rule = MyUtil.ParseEnum<BannedNickMatchRuleType>(table.match_rule_type[i]);
            // Another number would parse as well, and ban every name there is.
            return Enum.IsDefined(typeof(BannedNickMatchRuleType), rule) && table.wrong_nickname[i].Length > 0
                ? new(id, table.wrong_nickname[i], rule)
                : throw new FormatException($"'{table.match_rule_type[i]}' is no rule, or the name is empty");
        }
        catch (Exception e)
        {
            // Also wraps the exception thrown just above, and one for a column that is too short,
            // so callers have to expect only FormatException for a bad row; the cause is kept
            // inside.
            throw new FormatException($"BannedNicknamesDataHelper. error in ABTest with id {id}\n{e}", e);
        }
    }
}
