/*
 * Holds the settings of player matches and works out when the next daily reward is due. The
 * constructor makes the new helper the current one, and the static members answer from it, while
 * the table's rows are sorted into its properties by name. Multichest settings are handed out
 * through an interface, might boosts as two lists. The reward time comes from Constants and not
 * from this table.
 */
using Cronos;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>How the multichest counter refills.</summary>
public interface IMultichestCounterConstants
{
    int MultichestCounterMax { get; }
    int MultichestCounterIncrease { get; }

    /// <summary>Seconds.</summary>
    int MultichestCounterIncreaseInterval { get; }

    /// <summary>The hour of the daily refresh.</summary>
    int MultichestCounterRefreshTime { get; }
    bool UseFullRefresh { get; }
    bool UsePartialRefresh { get; }
}

/// <summary>The table "PvPConst": the multichest counter, and the might boost of player matches.</summary>
public sealed class PvpConstantsDataHelper : XMLHandler, IMultichestCounterConstants
{
    private static PvpConstantsDataHelper? _instance;

    /// <summary>
    /// Belongs together with the list below by position: entry 0 here goes with entry 0 there.
    /// Their lengths aren't compared, so the two table rows must be edited together.
    /// </summary>
    private List<int> _boostMightRangeData = [];
    private List<int> _boostMightValueData = [];

    public PvpConstantsDataHelper(bool read_xml)
    {
        _initPaths("PvPConst");
        // Set before reading, so the new helper replaces the former one even when read_xml is
        // false. Until it is read, callers then get zeros, false and empty lists.
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public int MultichestCounterMax { get; private set; }

    public int MultichestCounterIncrease { get; private set; }

    public int MultichestCounterIncreaseInterval { get; private set; }

    public int MultichestCounterRefreshTime { get; private set; }

    public bool UseFullRefresh { get; private set; }

    public bool UsePartialRefresh { get; private set; }

    /// <summary>Differences in might, in percent.</summary>
    public static List<int> GetMightBoostRangeData => _instance?._boostMightRangeData ?? [];

    /// <summary>The boost for each of them, in percent.</summary>
    public static List<int> GetMightBoostValueData => _instance?._boostMightValueData ?? [];

    /// <summary>
    /// Null until a helper has been created. The result is the helper itself and no snapshot, so a
    /// later reading of the table shows through it.
    /// </summary>
    public static IMultichestCounterConstants? GetMultichestCounterConstants() => _instance;

    /// <summary>When the daily reward can be claimed after a claim at this time.</summary>
    public static DateTime NextDailyReward(DateTime lastClaimTime)
    {
        var time = Constants.PvpDailyRewardsTime;
        var from = DateTime.SpecifyKind(lastClaimTime, DateTimeKind.Utc); // required by the cron library; the time has no zone
        // The search excludes its starting moment. With a reward time of 05:30 the expression is
        // "30 5 * * *": a claim at 04:00 gives 05:30 on the same day, a claim at exactly 05:30
        // gives 05:30 on the next.
        var next = CronExpression.Parse($"{time.Minute} {time.Hour} * * *").GetNextOccurrence(from)!.Value;
        // Gives back the caller's kind, as UTC was a label for the calculation only and no hours
        // were converted.
        return DateTime.SpecifyKind(next, lastClaimTime.Kind);
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        if (ReadXmlObjectFromZipFile<PvpConstantsConfigData>() is { } table)
            ReadRows(table.name, "constant", i => Read(table.name[i], table.value[i]));
    }

    private void Read(string name, string value)
    {
        // Rows with other names are ignored, and a setting without a row keeps its value.
        switch (name)
        {
            case "counter_multichest_card": MultichestCounterMax = Int(value); break;
            case "add_counter_multichest_card": MultichestCounterIncrease = Int(value); break;
            case "time_multichest_card": MultichestCounterIncreaseInterval = Int(value); break;
            case "daily_multichest_card": MultichestCounterRefreshTime = Int(value); break;
            case "multichest_card_use_full_refresh": UseFullRefresh = Bool(value); break;
            case "multichest_additionally_card": UsePartialRefresh = Bool(value); break;
            case "might_range_boost": _boostMightRangeData = Ints(value); break;
            case "might_percent_boost": _boostMightValueData = Ints(value); break;
        }
    }
}
