namespace Tactorix.Content.Tables;

/// <summary>Prints compiled rows for people: one cell a line, with the origin of derived cells.</summary>
internal static class TablePrinter
{
    private const int LongestCell = 40;

    /// <summary>Prints the rows with that text in one of their key columns, or one line for each row when there is no key.</summary>
    public static void Print(Table table, string? key, TextWriter to)
    {
        if (key == null)
        {
            foreach (var row in table.Rows)
                to.WriteLine($"{row.Key,-30} {string.Join("  ", row.Cells.Where(IsTelling).Select(cell => $"{cell.Column.Name}={Short(cell.Text)}"))}");
            to.WriteLine($"{table.Rows.Count} rows");
            return;
        }

        var found = table.Rows.Where(row =>
            $"{row.Key} ".Replace(' ', '_').StartsWith($"{key}_".Replace(' ', '_'), StringComparison.Ordinal)).ToList();
        if (found.Count == 0)
            to.WriteLine($"no \"{key}\" in {table.Name}{Words.DidYouMean(key, table.Rows.Select(row => row.Key))}");
        foreach (var row in found)
        {
            to.WriteLine($"{table.Name} {row.Key}   ({row.Place})");
            foreach (var cell in row.Cells.Where(cell => cell.Text.Length > 0))
                to.WriteLine($"  {cell.Column.Name,-24} {cell.Text}{(cell.Source == null ? "" : $"   <- {cell.Source}")}");
        }
    }

    private static bool IsTelling(Cell cell) => cell.Text.Length > 0 && cell.Source != "default";

    private static string Short(string text) => text.Length <= LongestCell ? text : text[..LongestCell] + "...";
}
