/*
 * Reads the cells marked with RefersTo, cuts each entry down to the key or keys it names, and
 * reports a key that is neither in the marked table nor matched by the mark's Except pattern. Then
 * it groups the rows of each table by key and reports a repeated key at its last row, naming the
 * place of the first.
 */
using System.IO.Enumeration;
using Tactorix.Content.Reporting;
using Tactorix.Serialization.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds cells that refer to nothing, and duplicate keys.</summary>
internal sealed class References : ICellCheck
{
    public void Run(ContentSet content, Report report)
    {
        foreach (var (cell, mark) in content.CellsMarked<RefersToAttribute>())
        {
            var table = content.Table(mark.Table);
            foreach (var key in cell.Entries.SelectMany(KeysOf)
                .Where(key => !table.Contains(key) && !FileSystemName.MatchesSimpleExpression(mark.Except, key)))
                report.Error(cell, $"no \"{key}\" in {mark.Table}{Words.DidYouMean(key, table.Rows.Select(row => row.Cells[table.Layout.Key[0].Index].Text))}");
        }

        foreach (var table in content.Tables)
        {
            foreach (var twice in table.Rows.GroupBy(row => row.Key).Where(rows => rows.Count() > 1))
            {
                var key = string.Join(" and ", table.Layout.Key.Select(column => column.Name));
                report.Error(twice.Last(), $"the same {key} stands at {twice.First().Place} already");
            }
        }
    }

    /// <summary>
    /// "3-7" gives "3" and "7", so only the ends of a range are looked up.
    /// </summary>
    private static string[] KeysOf(string entry) =>
        entry.Split('-') is [var first, var last] && int.TryParse(first, out _) && int.TryParse(last, out _)
            ? [first, last] // a range of ids: "3-7"
            : [entry.Split('[')[0]]; // a skill may bring variables along: "regrow[sec=3]"
}
