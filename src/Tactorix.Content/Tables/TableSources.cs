using Tactorix.Content.Building;
using Tactorix.Content.Reporting;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables;

/// <summary>The written records of all tables, and the inputs of their derivations.</summary>
public sealed class TableSources
{
    private const string Folder = "tables/";

    private readonly Dictionary<string, List<Record>> _records = [];
    private readonly Dictionary<string, (string Path, YamlNode Root)> _inputs = [];
    private readonly HashSet<string> _unreadable = [];

    private TableSources(Report report) => Report = report;

    public Report Report { get; }

    /// <summary>Reads "tables/Name.yaml", "tables/Name/*.yaml" and the inputs "tables/_name.yaml".</summary>
    public static TableSources Read(JobRun run)
    {
        var sources = new TableSources(run.Report);
        var files = run.Inputs.Where(path => path.StartsWith(Folder, StringComparison.Ordinal)).ToArray();
        var roots = files.SelectSideBySide(path => YamlFile.Read(path, run.ReadText(path), run.Report));
        for (var i = 0; i < files.Length; i++)
            sources.Add(files[i], roots[i]);
        return sources;
    }

    /// <summary>Throws a <see cref="SourceException"/> when a file of the table can't be read.</summary>
    public IReadOnlyList<Record> RecordsOf(string table) =>
        _unreadable.Contains(table) ? throw new SourceException() : _records.GetValueOrDefault(table) ?? [];

    /// <summary>
    /// The input "_name.yaml" as one map; empty, with a report, when it is missing. Throws a <see cref="SourceException"/> when it
    /// can't be read.
    /// </summary>
    public Record Input(string name)
    {
        if (_unreadable.Contains("_" + name))
            throw new SourceException();
        if (_inputs.TryGetValue(name, out var input) && input.Root is YamlMappingNode map)
            return ToRecord(input.Path, map);
        Report.Error(new Place($"{Folder}_{name}.yaml"), "a map is missing that tables are derived from");
        return new Record(new Place(Folder));
    }

    /// <summary>Records by the text of one field. A second one with the same text is reported and left out.</summary>
    public Dictionary<string, Record> ByKey(IEnumerable<Record> records, string key)
    {
        var byKey = new Dictionary<string, Record>();
        foreach (var record in records.Where(record => !byKey.TryAdd(record[key], record)))
            Report.Error(record.Place, $"the same {key} stands at {byKey[record[key]].Place} already");
        return byKey;
    }

    /// <summary>The records of a list in a field.</summary>
    public IEnumerable<Record> List(Field? field) =>
        field?.Node is YamlSequenceNode list ? list.Select(node => ToRecord(field.Place.File, node)) : [];

    /// <summary>The fields of a map in a field.</summary>
    public Record Map(Field? field) =>
        field?.Node is YamlMappingNode map ? ToRecord(field.Place.File, map) : new Record(field?.Place ?? new Place(Folder));

    private void Add(string path, YamlNode? root)
    {
        var name = path[Folder.Length..path.IndexOfAny(['/', '.'], Folder.Length)];
        if (Report.IsUnreadable(path))
            _unreadable.Add(name);
        if (name[0] == '_')
        {
            if (root != null)
                _inputs[name[1..]] = (path, root);
            return;
        }

        if (!Layout.All.ContainsKey(name))
            Report.Error(new Place(path), $"there is no table \"{name}\"{Words.DidYouMean(name, Layout.All.Keys)}");
        if (!_records.TryGetValue(name, out var records))
            _records.Add(name, records = []);
        if (root is YamlSequenceNode list)
            records.AddRange(list.Select(node => ToRecord(path, node)));
        else if (root is YamlMappingNode map && Layout.All.GetValueOrDefault(name) is { Columns: [var key, var value] })
            records.AddRange(map.Select(pair => ToPair(path, key.Name, pair.Key, value.Name, pair.Value)));
        else if (root != null && !YamlFile.IsForgotten(root))
            Report.Error(new Place(path, 1), "a table is a list of records: each begins with \"- \"");
    }

    /// <summary>Tables of two columns, such as "Constants", may be written as a map.</summary>
    private Record ToPair(string path, string keyColumn, YamlNode key, string valueColumn, YamlNode value)
    {
        var place = YamlFile.PlaceOf(path, key);
        if (YamlFile.IsForgotten(value))
            Report.Error(place, $"{key} is empty: write '' or quote a text that begins with #");
        var record = new Record(place);
        record.Set(keyColumn, new Field(key, place));
        record.Set(valueColumn, new Field(value, place));
        return record;
    }

    private Record ToRecord(string path, YamlNode node)
    {
        var record = new Record(YamlFile.PlaceOf(path, node));
        if (node is not YamlMappingNode map)
        {
            Report.Error(record.Place, "a record is a map of columns");
            return record;
        }

        foreach (var (key, value) in map)
        {
            var place = YamlFile.PlaceOf(path, key);
            if (YamlFile.IsForgotten(value))
                Report.Error(place, $"{key} is empty: leave it out, or quote a text that begins with #");
            record.Set(((YamlScalarNode)key).Value!, new Field(value, place));
        }
        return record;
    }
}
