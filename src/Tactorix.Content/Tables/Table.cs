using System.Globalization;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tables;

/// <summary>One cell of a compiled table.</summary>
public sealed record Cell(Row Row, Column Column, string Text, Place Place, string? Source)
{
    /// <summary>The entries of a list, or the one value; an empty cell has none.</summary>
    public string[] Entries => Text.Length == 0 ? [] : Column.Separator == 0 ? [Text] : Text.Split(Column.Separator);
}

/// <summary>One row of a compiled table.</summary>
public sealed class Row
{
    private readonly Layout _layout;
    private readonly Cell[] _cells;

    internal Row(Layout layout, Place place, Func<Row, Column, Cell> fill)
    {
        _layout = layout;
        Place = place;
        _cells = [.. layout.Columns.Select(column => fill(this, column))];
        Key = string.Join(' ', KeyCells.Select(cell => cell.Text));
    }

    public string Table => _layout.Table;

    public Place Place { get; }

    /// <summary>What identifies the row: the texts of its key columns, separated by blanks.</summary>
    public string Key { get; }

    public IReadOnlyList<Cell> Cells => _cells;

    public IEnumerable<Cell> KeyCells => _layout.Key.Select(column => _cells[column.Index]);

    public string this[string column] => Cell(column).Text;

    /// <summary>A cell as a number, "%" left out; 0 when it is none.</summary>
    public double Number(string column) =>
        double.TryParse(this[column].TrimEnd('%'), CultureInfo.InvariantCulture, out var number) ? number : 0;

    public Cell Cell(string column) =>
        _cells[(_layout.Find(column) ?? throw new ArgumentException($"{_layout.Table} has no column \"{column}\"")).Index];
}

/// <summary>A compiled table.</summary>
/// <param name="isUnknown">Whether its sources can't be read: it has no rows then, but may contain anything.</param>
public sealed class Table(Layout layout, IReadOnlyList<Row> rows, bool isUnknown = false)
{
    private readonly ILookup<string, Row> _byFirstKey = rows.ToLookup(row => row.Cells[layout.Key[0].Index].Text);
    private readonly HashSet<string> _keys = [.. rows.Select(row => row.Key.Replace(' ', '_'))];

    public string Name => layout.Table;

    public bool IsUnknown => isUnknown;

    public Layout Layout => layout;

    public IReadOnlyList<Row> Rows => rows;

    /// <summary>
    /// Whether other tables may refer to a row by this text: its first key column ("paper_hat") or all of them ("paper_hat_3").
    /// </summary>
    public bool Contains(string key) => isUnknown || _byFirstKey.Contains(key) || _keys.Contains(key);

    /// <summary>The rows with this text in the first key column.</summary>
    public IEnumerable<Row> Find(string key) => _byFirstKey[key];
}
