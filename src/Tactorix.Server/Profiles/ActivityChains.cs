using System.Globalization;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Profiles;

/// <summary>Activities of one group that take turns week by week. The date alone determines the current one.</summary>
internal sealed class ActivityChains
{
    private const string DateFormat = "yyyy-MM-ddTHH:mm:ss";

    private static readonly DateTime FirstMonday = new(2024, 1, 1);

    /// <summary>By group: its members in the order of their numbers, each with its variants.</summary>
    private readonly Dictionary<string, Turn[][]> _chains;

    public ActivityChains(ActivitiesConfigData table) => _chains = Enumerable.Range(0, table.id.Count)
        .Where(row => table.start_day_type[row] == "dow_num")
        .GroupBy(row => table.group[row], row => Turn.Read(table, row))
        .ToDictionary(
            chain => chain.Key,
            chain => chain.GroupBy(turn => turn.Number).OrderBy(member => member.Key).Select(member => member.ToArray()).ToArray());

    public static ActivityChains Of(ContentSet content) =>
        content.Derived(set => new ActivityChains(set.Columns<ActivitiesConfigData>("Activities")));

    /// <summary>For each group the member that runs now, otherwise the next one.</summary>
    public JsonObject At(DateTime now) =>
        new(_chains.Select(chain => KeyValuePair.Create(chain.Key, (JsonNode?)Tell(chain.Key, chain.Value, now))));

    private static JsonObject Tell(string group, Turn[][] members, DateTime now)
    {
        var longest = members.SelectMany(member => member).Max(turn => turn.End);
        var week = Math.Max(0, (now - longest - FirstMonday).Days / 7); // no earlier one can still run
        while (MondayOf(week) + TurnOf(week).End <= now)
            week++;
        var history = new JsonObject();
        for (var past = Math.Max(0, week - members.Length + 1); past <= week; past++)
            if (TurnOf(past) is { Variant.Length: > 0 } turn)
                history[turn.Number.ToString(CultureInfo.InvariantCulture)] = turn.Variant;
        return new()
        {
            ["group_id"] = group,
            ["cur_activity_num"] = TurnOf(week).Number,
            ["start_dt"] = (MondayOf(week) + TurnOf(week).Start).ToString(DateFormat, CultureInfo.InvariantCulture),
            ["finish_dt"] = (MondayOf(week) + TurnOf(week).End).ToString(DateFormat, CultureInfo.InvariantCulture),
            ["sub_history"] = history,
        };

        Turn TurnOf(int number)
        {
            var variants = members[number % members.Length];
            return variants[number / members.Length % variants.Length];
        }
    }

    private static DateTime MondayOf(int week) => FirstMonday.AddDays(7 * week);

    /// <param name="Start">From the beginning of its week, as is the end.</param>
    private sealed record Turn(int Number, string Variant, TimeSpan Start, TimeSpan End)
    {
        /// <summary>The day reads "Saturday:3" or, with a variant, "Saturday:3,b".</summary>
        public static Turn Read(ActivitiesConfigData table, int row)
        {
            var parts = table.start_day_value[row].Split([':', ','], StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length < 2)
                throw new InvalidDataException($"The activity {table.id[row]} has no number in its chain");
            _ = Enum.TryParse<DayOfWeek>(parts[0], ignoreCase: true, out var day); // else Sunday, as for the clients
            var start = TimeSpan.FromDays(((int)day + 6) % 7) + (table.start_time[row] is { Length: > 0 } time
                ? TimeSpan.Parse(time, CultureInfo.InvariantCulture)
                : default);
            var duration = TimeSpan.FromSeconds(int.Parse(table.duration[row], CultureInfo.InvariantCulture));
            return new(int.Parse(parts[1], CultureInfo.InvariantCulture), parts.ElementAtOrDefault(2) ?? "", start, start + duration);
        }
    }
}
