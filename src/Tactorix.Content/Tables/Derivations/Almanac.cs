/*
 * Builds one news row for each month from the input's "from" year to its "to" year, both included,
 * then passes the written rows on behind them. Each row starts as a copy of the shared article,
 * and its texts are keys chosen by month number, so the same twelve articles return every year.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Publishes the almanac's twelve articles of "_news.yaml" every year.</summary>
internal sealed class Almanac : IDerivation
{
    private const string Source = "_news.yaml";

    public IEnumerable<string> Tables => ["News"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var input = sources.Input("news");
        var article = sources.Map(input.Find("article"));
        var (from, to, day) = ((int)input.NeedNumber("from"), (int)input.NeedNumber("to"), (int)input.NeedNumber("day"));
        // Each date is counted from the first one, not from its predecessor, so a day of 31
        // becomes 28 or 29 in February but is 31 again in March.
        foreach (var date in Enumerable.Range(0, 12 * (to - from + 1)).Select(month => new DateTime(from, 1, day).AddMonths(month)))
        {
            var row = article.Copy();
            row.Derive("id", date.ToString("yyyyMM", CultureInfo.InvariantCulture), Source);
            row.Derive("start_date", date.ToString("dd.MM.yyyy HH:mm:ss", CultureInfo.InvariantCulture), Source);
            row.Derive("tab_text", $"#almanac_{date.Month}_title", Source);
            row.Derive("header_text", $"#almanac_{date.Month}_title", Source);
            row.Derive("header_date", $"#almanac_{date.Month}_date", Source);
            row.Derive("news_text", $"#almanac_{date.Month}_text", Source);
            yield return row;
        }
        foreach (var row in written)
            yield return row;
    }
}
