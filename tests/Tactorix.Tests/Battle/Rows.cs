using System.Reflection;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Writes tables as a designer does: a row, an object or a map, gives only the cells that matter; the others hold their
/// defaults.
/// </summary>
internal static class Rows
{
    public static T Of<T>(params object[] rows)
        where T : new()
    {
        var table = new T();
        foreach (var column in typeof(T).GetProperties())
            column.SetValue(table, rows.Select(row => Cell(row, column)).ToList());
        return table;
    }

    private static string Cell(object row, PropertyInfo column) =>
        (row is IReadOnlyDictionary<string, string> cells
            ? cells.GetValueOrDefault(column.Name)
            : row.GetType().GetProperty(column.Name)?.GetValue(row)?.ToString())
        ?? column.GetCustomAttribute<CellAttribute>()?.Default ?? "";
}
