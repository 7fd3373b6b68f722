namespace Tactorix.Config.Tables;

/// <summary>
/// A table that is read at its first use, or earlier when the loader asks for it. The latest reader made is the one in use.
/// </summary>
/// <typeparam name="TTable">The reader itself.</typeparam>
/// <typeparam name="TRows">A collection of the rows; empty as long as there is no reader.</typeparam>
public abstract class LazyTable<TTable, TRows> : XMLHandler
    where TTable : LazyTable<TTable, TRows>
    where TRows : class, new()
{
    private static LazyTable<TTable, TRows>? _instance;

    private TRows? _rows;

    protected LazyTable(string name, bool readNow)
    {
        _initPaths(name);
        _instance = this;
        if (readNow)
            ReadObjectsListFromConfig();
    }

    protected static TRows Rows => _instance == null ? new() : _instance._rows ??= _instance.Read();

    /// <summary>When a row fails, the rows read before stay in use.</summary>
    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _rows = Read();
    }

    protected abstract TRows Read();
}
