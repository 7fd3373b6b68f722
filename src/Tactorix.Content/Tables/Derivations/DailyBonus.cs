/*
 * Lays the week's gifts end to end until each kind of bonus has as many days as its entry under
 * "days" says. The week may have any length but zero, as its count divides the day.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Repeats the gifts of one week ("_daily_bonus.yaml") for all days of each kind of bonus, a little larger every week.</summary>
internal sealed class DailyBonus : IDerivation
{
    private const string Source = "_daily_bonus.yaml";

    public IEnumerable<string> Tables => ["DailyBonus"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("daily_bonus");
        var week = sources.List(input.Find("week")).ToList();
        foreach (var (kind, days) in sources.Map(input.Find("days")).Fields)
        {
            var count = Record.ToNumber(days.Text, days.Place);
            for (var day = 0; day < count; day++)
            {
                var gift = week[day % week.Count].Copy();
                // The whole-number division counts full weeks, so the amount rises only when the
                // week starts over. With seven gifts, a growth of 0.1 and a count of 5, day index
                // 8 gives 5 * 1.1 = 5.5, which is rounded up to 6.
                var amount = gift.Number("reward_count") * (1 + (day / week.Count * input.NeedNumber("growth")));
                gift.Remove("reward_count");
                gift.Derive("reward_count", Math.Ceiling(amount).ToString("0", CultureInfo.InvariantCulture), Source);
                gift.Derive("bonus_type", kind, Source);
                gift.Derive("day", $"{day + 1}", Source);
                yield return gift;
            }
        }
    }
}
