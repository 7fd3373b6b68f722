using System.Reflection;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle;

/// <summary>Writes tables as a designer does: a row gives only the cells that matter, the others hold their defaults.
/// A row is an object with the columns as members, or a dictionary.</summary>
internal static class Rows
{
    public static T Of<T>(params object[] rows)
        where T : new()
    {
        var table = new T();
        foreach (var column in typeof(T).GetFields())
            column.SetValue(table, rows.Select(row => Cell(row, column)).ToList());
        return table;
    }

    private static string Cell(object row, FieldInfo column) =>
        Given(row, column.Name)?.ToString() ?? column.GetCustomAttribute<CellAttribute>()?.Default ?? "";

    private static object? Given(object row, string column) => row is IReadOnlyDictionary<string, string> cells
        ? cells.GetValueOrDefault(column)
        : row.GetType().GetProperty(column)?.GetValue(row);
}
