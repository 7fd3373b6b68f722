using System.Globalization;
using Tactorix.Config.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

/// <summary>Cells that the events' tables share.</summary>
internal static class LotCells
{
    public static int Int(string cell, int empty = 0) => cell.Length == 0 ? empty : int.Parse(cell, CultureInfo.InvariantCulture);

    public static float Float(string cell) => cell.Length == 0 ? 0 : float.Parse(cell, CultureInfo.InvariantCulture);

    /// <summary>A product without a name of its own is "lot_" and the id.</summary>
    public static string Sku(string name, int id) => name.Length > 0 ? name : string.Create(CultureInfo.InvariantCulture, $"lot_{id}");
}

/// <summary>A table whose rows are found by one column, in the order of the rows.</summary>
/// <typeparam name="TTable">Its columns.</typeparam>
public abstract class RowsById<TTable, TKey, TRow> : XMLHandler
    where TTable : class
    where TKey : notnull
{
    private readonly string _what;

    /// <param name="what">What a row is called when it can't be read.</param>
    protected RowsById(string table, string what, bool read_xml)
    {
        _what = what;
        _initPaths(table);
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    protected IReadOnlyDictionary<TKey, TRow> Rows { get; private set; } = new OrderedDictionary<TKey, TRow>();

    public sealed override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        if (ReadXmlObjectFromZipFile<TTable>() is { } table)
            Read(table);
    }

    internal void Read(TTable table)
    {
        var rows = new OrderedDictionary<TKey, TRow>();
        ReadRows(Keys(table), _what, i =>
        {
            var (key, row) = Make(table, i);
            rows.Add(key, row);
        });
        Rows = rows;
    }

    protected abstract List<string> Keys(TTable table);

    protected abstract (TKey Key, TRow Row) Make(TTable table, int i);
}
