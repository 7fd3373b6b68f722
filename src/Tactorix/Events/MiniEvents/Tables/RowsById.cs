using Tactorix.Config.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

/// <summary>A table whose rows are found by one column, in the order of the rows.</summary>
/// <typeparam name="TTable">Its columns.</typeparam>
public abstract class RowsById<TTable, TKey, TRow> : XMLHandler
    where TTable : class
    where TKey : notnull
{
    private readonly string _what;
    private readonly Func<TTable, List<string>> _column;
    private readonly Func<TTable, int, TRow> _make;
    private readonly Func<TRow, TKey> _key;

    /// <param name="what">What a row is called when it can't be read.</param>
    /// <param name="column">The one that names the rows.</param>
    protected RowsById(
        string table, string what, Func<TTable, List<string>> column, Func<TTable, int, TRow> make, Func<TRow, TKey> key, bool read_xml)
    {
        _what = what;
        _column = column;
        _make = make;
        _key = key;
        _initPaths(table);
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    protected IReadOnlyDictionary<TKey, TRow> Rows { get; private set; } = new OrderedDictionary<TKey, TRow>();

    public sealed override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        if (ReadXmlObjectFromZipFile<TTable>() is not { } table)
            return;
        var rows = new OrderedDictionary<TKey, TRow>();
        ReadRows(_column(table), _what, i =>
        {
            var row = _make(table, i);
            rows.Add(_key(row), row);
        });
        Rows = rows;
    }
}
