using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Checks;

/// <summary>Tells of rows that nothing refers to: perhaps somebody has forgotten them.</summary>
internal sealed partial class Unused : IContentCheck
{
    private static readonly string[] _tables = ["Skills", "Rewards", "BehaviorPatterns", "PoolPresets"];

    public void Run(ContentSet content, Report report)
    {
        var words = new HashSet<string>();
        foreach (var cell in content.Tables.SelectMany(table => table.Rows.SelectMany(row => row.Cells.Where(cell => cell.Text.Length > 0 && cell.Column != table.Layout.Key[0]))))
        {
            foreach (var word in Word().EnumerateMatches(cell.Text))
                words.Add(cell.Text.Substring(word.Index, word.Length));
        }

        // Some keys are put together from a beginning that a constant names and a number.
        foreach (var row in _tables.SelectMany(table => content.Table(table).Rows).Where(row => !words.Contains(row.Key) && !words.Contains(row.Key.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9'))))
            report.Warning(row, "nothing refers to this row");
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
