using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Content.Texts;

namespace Tactorix.Content.Checks;

/// <summary>All tables and texts of a build, for the checks to look at.</summary>
public sealed class ContentSet(IReadOnlyDictionary<string, Table> tables, TextSet texts, TextFamilies textFamilies)
{
    private bool _hasGivenUnknown;

    public IEnumerable<Table> Tables => tables.Keys.Select(Table);

    public TextSet Texts
    {
        get
        {
            _hasGivenUnknown |= texts.Languages.Any(language => language.IsUnknown);
            return texts;
        }
    }

    public TextFamilies TextFamilies => textFamilies;

    /// <summary>A table by name; every table that the game knows is there, if only without rows.</summary>
    public Table Table(string name)
    {
        var table = tables[name];
        _hasGivenUnknown |= table.IsUnknown;
        return table;
    }

    /// <summary>Runs a check. If it needed something unreadable, most of its findings would be wrong, so they aren't reported.</summary>
    internal void Check(IContentCheck check, Report report)
    {
        var (own, found) = (new ContentSet(tables, texts, textFamilies), new Report());
        check.Run(own, found);
        if (check is not ICellCheck && own._hasGivenUnknown)
            return;
        foreach (var mistake in found.Mistakes)
            report.Add(mistake);
    }

    /// <summary>All cells of the columns that carry a mark, with that mark.</summary>
    public IEnumerable<(Cell Cell, T Mark)> CellsMarked<T>()
        where T : Attribute =>
        from table in Tables
        from column in table.Layout.Columns
        let mark = column.Mark<T>()
        where mark != null
        from row in table.Rows
        select (row.Cells[column.Index], mark);
}

/// <summary>
/// Finds one kind of mistake. A class that implements this is found and run by itself; it needs a constructor without parameters.
/// </summary>
public interface IContentCheck
{
    void Run(ContentSet content, Report report);
}

/// <summary>
/// A check that judges cells one by one and asks other sources only whether they have a key: it is right also when some can't be read.
/// </summary>
public interface ICellCheck : IContentCheck;

/// <summary>Reports that name the table, the row and the column beside the line.</summary>
public static class CellReports
{
    public static void Error(this Report report, Cell cell, string text) => report.Error(cell.Place, Describe(cell, text));

    public static void Warning(this Report report, Cell cell, string text) => report.Warning(cell.Place, Describe(cell, text));

    public static void Error(this Report report, Row row, string text) => report.Error(row.Place, $"{row.Table}{Name(row)}: {text}");

    public static void Warning(this Report report, Row row, string text) => report.Warning(row.Place, $"{row.Table}{Name(row)}: {text}");

    private static string Describe(Cell cell, string text) => $"{cell.Row.Table}{Name(cell.Row)}, {cell.Column.Name}: {text}";

    /// <summary>
    /// Names a row as its source does, with a blank before it: mistakes in rows that are derived from one record are reported once.
    /// </summary>
    private static string Name(Row row)
    {
        var key = string.Join(' ', row.KeyCells.Where(cell => cell.Source == null).Select(cell => cell.Text));
        if (key.Length == 0)
            return "";
        return int.TryParse(key, out _) ? $" {key}" : $" \"{key}\"";
    }
}
