using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Checks;

/// <summary>Reports rows that nothing refers to: they may have been forgotten.</summary>
internal sealed partial class Unused : IContentCheck
{
    private static readonly string[] _tables = ["Skills", "Rewards", "BehaviorPatterns", "PoolPresets"];

    public void Run(ContentSet content, Report report)
    {
        var words = new HashSet<string>();
        var cells = content.Tables.SelectMany(table =>
            table.Rows.SelectMany(row => row.Cells.Where(cell => cell.Column != table.Layout.Key[0])));
        foreach (var text in cells.Select(cell => cell.Text))
        {
            foreach (var word in Word().EnumerateMatches(text))
                words.Add(text.Substring(word.Index, word.Length));
        }

        foreach (var row in _tables.SelectMany(table => content.Table(table).Rows))
        {
            // Some keys are put together from a beginning that a constant names and a number.
            if (!words.Contains(row.Key) && !words.Contains(Number().Replace(row.Key, "")))
                report.Warning(row, "nothing refers to this row");
        }
    }

    [GeneratedRegex(@"\d+$")]
    private static partial Regex Number();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
