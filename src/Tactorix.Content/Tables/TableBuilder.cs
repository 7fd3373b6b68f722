/*
 * Turns the records of every table in Layout.All into a Table of rows, working on several tables
 * side by side. For each layout it fetches the written records, lets a derivation replace them if
 * one names that table, and makes a row of each record. Mistakes in columns and cells go to the
 * report of the sources and the row is still made. A SourceException costs only its own table,
 * which comes out empty and marked as unknown while the others are built.
 */
using Tactorix.Content.Building;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tables;

/// <summary>Makes the rows of all tables from their sources.</summary>
internal static class TableBuilder
{
    /// <summary>
    /// ToDictionary throws on a repeated key, so no two derivations may name the same table.
    /// </summary>
    private static readonly Dictionary<string, IDerivation> _derivations = Implementations.Of<IDerivation>()
        .SelectMany(derivation => derivation.Tables.Select(table => (table, derivation)))
        .ToDictionary(pair => pair.table, pair => pair.derivation);

    public static IReadOnlyDictionary<string, Table> Build(TableSources sources) => Layout.All.Values.ToList()
        .SelectSideBySide(layout => Build(layout, sources)).ToDictionary(table => table.Name);

    private static Table Build(Layout layout, TableSources sources)
    {
        try
        {
            return new(layout, [.. RecordsOf(layout.Table, sources).Select(record => ToRow(layout, record, sources.Report))]);
        }
        catch (SourceException e)
        {
            // An exception without a place adds nothing to the report.
            if (e.Place is { } place)
                sources.Report.Unreadable(place, e.Message);
            return new(layout, [], isUnknown: true);
        }
    }

    private static IReadOnlyList<Record> RecordsOf(string table, TableSources sources)
    {
        var written = sources.RecordsOf(table);
        if (!_derivations.TryGetValue(table, out var derivation))
            return written;
        try
        {
            // A derivation fills in its own records, while others read the written ones at the same time.
            return [.. derivation.Derive(table, [.. written.Select(record => record.Copy())], sources)];
        }
        catch (Exception e) when (e is FormatException or ArgumentException or KeyNotFoundException)
        {
            throw new SourceException(new Place($"tables/{table}.yaml"), $"its rows can't be derived: {e.Message}");
        }
    }

    private static Row ToRow(Layout layout, Record record, Report report)
    {
        // A field with an unknown name is only reported: the row asks for its cells by the columns
        // of the layout, so that field reaches no cell.
        foreach (var (name, field) in record.Fields.Where(field => layout.Find(field.Key) == null))
            report.Error(
                field.Place, $"{layout.Table} has no column {name}{Words.DidYouMean(name, layout.Columns.Select(column => column.Name))}");
        return new Row(layout, record.Place, (row, column) => ToCell(row, column, record, report));
    }

    private static Cell ToCell(Row row, Column column, Record record, Report report)
    {
        // A left-out column takes its default and the place of the whole record. The source
        // "default" is set only for a default that isn't empty, and TablePrinter hides such cells
        // in its short listing.
        if (record.Find(column.Name) is not { } field)
            return new Cell(row, column, column.Default, record.Place, column.Default.Length == 0 ? null : "default");
        var (text, error) = CellText.Of(field.Node, column);
        if (error != null)
            report.Error(field.Place, $"{row.Table}, {column.Name}: {error}");
        return new Cell(row, column, text, field.Place, field.Source);
    }
}
