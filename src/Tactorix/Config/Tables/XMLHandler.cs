namespace Tactorix.Config.Tables;

/// <summary>
/// Base of every configuration table reader. A subclass names its table in the constructor, overrides
/// <see cref="ReadObjectsListFromConfig"/> and decodes its columns there with <see cref="ReadXmlObjectFromZipFile{T}"/>.
/// A row that cannot be read throws: the loader then downloads the table again, and reports the error if that does not help.
/// (The name is older than the format: tables are gzipped MessagePack.)
/// </summary>
public abstract partial class XMLHandler
{
    public const string ResourcesFolder = "XML/";

    /// <summary>Logs every table as it is read.</summary>
    public static bool TRACE_STRING;

    /// <summary>The table's name.</summary>
    public string Config_Name = "";

    protected string _deviceZipPath = "";

    private readonly List<string> _tablesRead = [];

    /// <summary>For a subclass that calls <see cref="_initPaths"/> itself, because its static members need it before it reads.</summary>
    protected XMLHandler()
    {
    }

    protected XMLHandler(string name, bool readNow = false)
    {
        _initPaths(name);
        if (readNow)
            ReadObjectsListFromConfig();
    }

    /// <summary>The tables that the last read has opened or looked for. They are downloaded again if it has failed.</summary>
    internal IReadOnlyList<string> TablesRead => _tablesRead;

    protected virtual void _initPaths(string xml)
    {
        Config_Name = xml;
        _deviceZipPath = ConfigsStorageManager.GetConfigFullPath(xml);
    }

    /// <summary>Reads the whole table. An override calls the base first.</summary>
    public virtual void ReadObjectsListFromConfig()
    {
        _tablesRead.Clear();
        if (TRACE_STRING)
            Log.Info("ReadObjectsListFromConfig for " + Config_Name);
    }

    /// <summary>The path of another table's file, beside this one's.</summary>
    protected string GetCustomDeviceZipPath(string path) =>
        Path.GetDirectoryName(_deviceZipPath) + "/" + path + ConfigsStorageManager.ConfigExt;

    /// <summary>
    /// Decodes this table, or the one named by <paramref name="path"/>. Null, with an error in the log, when it is not stored.
    /// </summary>
    protected T? ReadXmlObjectFromZipFile<T>(string path = "") where T : class =>
        FindStored(path) is { } file ? ConfigsReaderUtils.ReadXmlObjectFromZipFile<T>(file) : null;

    /// <summary>
    /// Runs once for each row, in order. A row that fails stops the read with "Cant parse ", what it is, its key and the reason.
    /// During the call, <see cref="TableRow.Place"/> names the row for error reports.
    /// </summary>
    /// <param name="keys">The column that names the rows; a table without it cannot be read.</param>
    /// <param name="skipBad">Logs a row that fails and skips it.</param>
    protected void ReadRows(List<string>? keys, string what, Action<int> read, bool skipBad = false)
    {
        if (keys == null)
            throw new InvalidDataException($"Cant parse {what}: {Config_Name} lacks the column that names its rows");
        for (var i = 0; i < keys.Count; i++)
            try
            {
                TableRow.Enter(this, i, keys[i]);
                read(i);
            }
            catch (Exception e)
            {
                var message = $"Cant parse {what} {keys[i]}!\n{e.Message}\n{e.StackTrace}";
                if (!skipBad)
                    throw new InvalidDataException(message, e);
                Log.Error(message);
            }
            finally
            {
                TableRow.Leave();
            }
    }

    private string? FindStored(string path)
    {
        var name = path.Length == 0 ? Config_Name : path;
        if (!_tablesRead.Contains(name))
            _tablesRead.Add(name);
        if (ConfigsStorageManager.HasXmlConfigInStorage(name))
            return path.Length == 0 ? _deviceZipPath : GetCustomDeviceZipPath(path);
        Log.Error("Config " + name + " not found in ");
        return null;
    }
}
