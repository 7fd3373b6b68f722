using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tactorix.Config.Tables;

/// <summary>The few tables that are stored as JSON rows instead of columns.</summary>
public abstract partial class XMLHandler
{
    /// <summary>One column of a row table.</summary>
    public sealed record ColumnItem(string name, Type type);

    protected byte[]? _readConfigBytes(string path = "") =>
        FindStored(path) is { } file ? ConfigsReaderUtils.GetUnzipBytes(ConfigsStorageManager.ReadFile(file)) : null;

    protected string _readConfigText(string path = "") =>
        FindStored(path) is { } file ? ConfigsReaderUtils.GetTextFromZipFile(file) : "";

    /// <summary>The text that was built in for this table; empty, with an error in the log, when there is none.</summary>
    protected string _readConfigTExtFromResources()
    {
        var path = ResourcesFolder + Config_Name;
        if (Resources.Load<TextAsset>(path) is { } asset)
            return asset.Text;
        Log.Error("Cant find " + path + " in Resources");
        return "";
    }

    protected string _getConfigJsonText(string path) => File.Exists(path) ? File.ReadAllText(path) : "";

    protected List<object?>? _readJson(string path)
    {
        var text = _getConfigJsonText(path);
        if (text.Length > 0)
            return JsonCells.List(text);
        Log.Error("text is empty for config " + Config_Name);
        return null;
    }

    protected MyDataTable? _readXml(List<ColumnItem> columns, string path = "")
    {
        var bytes = _readConfigBytes(path);
        if (bytes != null)
            return BuildTable(columns, ConfigsReaderUtils.JsonBytesToObject<List<JsonElement>>(bytes)!, JsonCells.Value);
        Log.Error("bytes is empty for config " + Config_Name);
        return null;
    }

    /// <summary>Like <see cref="_readXml"/>; a pattern adds a column to the caller's list for each text that it finds.</summary>
    protected MyDataTable? _readXmlText(List<ColumnItem> columns, string? add_columns_pattern, string path = "")
    {
        var text = _readConfigText(path);
        if (text.Length == 0)
        {
            Log.Error("text is empty for config " + Config_Name);
            return null;
        }
        if (!string.IsNullOrEmpty(add_columns_pattern))
            foreach (var found in Regex.Matches(text, add_columns_pattern, RegexOptions.IgnoreCase).Select(m => m.Value).Distinct())
                columns.Add(new(found.Replace("<", ""), typeof(string)));
        return BuildTable(columns, JsonSerializer.Deserialize<List<JsonElement>>(text)!, JsonCells.Text);
    }

    private static MyDataTable BuildTable(List<ColumnItem> columns, List<JsonElement> rows, Func<JsonElement, object?> cell)
    {
        var names = columns.ConvertAll(column => column.name);
        var table = new MyDataTable([.. names]);
        for (var i = 0; i < rows.Count; i++)
            try
            {
                table.Rows.Add(ReadRow(names, rows[i], cell));
            }
            catch (Exception)
            {
                Log.Error("Error in " + i + " row");
            }
        return table;
    }

    /// <summary>Cells that are missing leave no gap: the later ones move up, with their names.</summary>
    private static MyDataRow ReadRow(List<string> names, JsonElement row, Func<JsonElement, object?> cell)
    {
        var (values, present, count) = (new object?[names.Count], new string?[names.Count], 0);
        foreach (var name in names)
            if (row.TryGetProperty(name, out var value))
            {
                values[count] = cell(value);
                present[count++] = name;
            }
        return new MyDataRow(values, present);
    }
}
