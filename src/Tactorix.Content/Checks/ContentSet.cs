using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Content.Texts;

namespace Tactorix.Content.Checks;

/// <summary>All tables and texts of a build, for the checks to look at.</summary>
public sealed class ContentSet(IReadOnlyDictionary<string, Table> tables, TextSet texts, TextFamilies textFamilies)
{
    public IEnumerable<Table> Tables => tables.Values;

    public TextSet Texts => texts;

    public TextFamilies TextFamilies => textFamilies;

    /// <summary>A table by name; every table that the game knows is there, if only without rows.</summary>
    public Table Table(string name) => tables[name];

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

/// <summary>Finds one kind of mistake. A class that implements this is found and run by itself; it needs a constructor without parameters.</summary>
public interface IContentCheck
{
    void Run(ContentSet content, Report report);
}

/// <summary>Reports that name the table, the row and the column beside the line.</summary>
public static class CellReports
{
    public static void Error(this Report report, Cell cell, string text) => report.Error(cell.Place, Describe(cell, text));

    public static void Warning(this Report report, Cell cell, string text) => report.Warning(cell.Place, Describe(cell, text));

    public static void Error(this Report report, Row row, string text) => report.Error(row.Place, $"{row.Table} {Name(row)}: {text}");

    public static void Warning(this Report report, Row row, string text) => report.Warning(row.Place, $"{row.Table} {Name(row)}: {text}");

    private static string Describe(Cell cell, string text) => $"{cell.Row.Table} {Name(cell.Row)}, {cell.Column.Name}: {text}";

    /// <summary>Names a row as its source does: rows that are derived from one record share its mistakes, told once.</summary>
    private static string Name(Row row)
    {
        var key = string.Join(' ', row.KeyCells.Where(cell => cell.Source == null).Select(cell => cell.Text));
        if (key.Length == 0)
            key = row.Key;
        return int.TryParse(key, out _) ? key : $"\"{key}\"";
    }
}
