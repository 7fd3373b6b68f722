using System.Globalization;
using System.Text;

namespace Tactorix.Config.Tables;

/// <summary>A table of rows, for the few that are not stored by column.</summary>
public sealed class MyDataTable(List<string> columns)
{
    public MyDataTable() : this([]) { }

    public List<MyDataRow> Rows { get; } = [];

    public List<string> Columns { get; } = columns;

    public void LoadDataRow(object?[] values) => Rows.Add(new(values, [.. Columns]));

    /// <summary>The positions of the rows whose "id" lies between the two numbers, both included.</summary>
    public List<int> GetRowNumbersByIdsInRange(int start_index, int end_index)
    {
        var found = new List<int>();
        for (var i = 0; i < Rows.Count; i++)
        {
            var id = int.Parse(Rows[i]["id"], CultureInfo.InvariantCulture);
            if (id >= start_index && id <= end_index)
                found.Add(i);
        }
        return found;
    }
}

/// <summary>One row: cells and the names of their columns, side by side.</summary>
public sealed class MyDataRow(object?[] values, string?[] columns)
{
    public object?[] ItemArray { get; } = [.. values];

    public string?[] Columns { get; } = [.. columns];

    /// <summary>A cell's text. Reading an absent cell throws.</summary>
    public string this[string column]
    {
        get => GetValueByColumn(column) is { } cell
            ? Convert.ToString(cell, CultureInfo.InvariantCulture)!
            : throw new KeyNotFoundException($"The row has no '{column}'");
        set => SetValueByColumn(column, value);
    }

    public object? GetValueByColumn(string column)
    {
        var at = Array.IndexOf(Columns, column);
        if (at < 0)
            return null;
        return at < ItemArray.Length ? ItemArray[at] : "no_value_for_" + column;
    }

    public void SetValueByColumn(string column, object? value)
    {
        for (var i = 0; i < Columns.Length; i++)
            if (Columns[i] == column)
                ItemArray[i] = value;
    }

    public override string ToString()
    {
        var text = new StringBuilder("[Column : value]");
        for (var i = 0; i < Columns.Length; i++)
            text.Append(CultureInfo.InvariantCulture, $"\n{Columns[i]} : {ItemArray[i]}");
        return text.ToString();
    }
}
