using System.Reflection;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle;

/// <summary>Writes tables as a designer does: a row gives only the cells that matter, the others hold their defaults.</summary>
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
        row.GetType().GetProperty(column.Name)?.GetValue(row)?.ToString() ?? column.GetCustomAttribute<CellAttribute>()?.Default ?? "";
}
