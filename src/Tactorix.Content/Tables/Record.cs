using System.Globalization;
using Tactorix.Content.Reporting;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables;

/// <summary>The value of one field of a record, and its origin.</summary>
/// <param name="Node">The value as written; derived values are plain texts.</param>
/// <param name="Source">The derivation that gave the value; null when it is written by hand.</param>
public sealed record Field(YamlNode Node, Place Place, string? Source = null)
{
    /// <summary>The text of a single value; empty for a list or a map.</summary>
    public string Text => (Node as YamlScalarNode)?.Value ?? "";
}

/// <summary>One entry of a table's source: fields by name. A derivation may fill in what it leaves out.</summary>
public sealed class Record(Place place)
{
    private readonly Dictionary<string, Field> _fields = [];

    public Place Place => place;

    public IEnumerable<KeyValuePair<string, Field>> Fields => _fields;

    /// <summary>The text of a field; empty when the record doesn't have it.</summary>
    public string this[string name] => _fields.TryGetValue(name, out var field) ? field.Text : "";

    /// <summary>A field as a number; 0 when it is missing or none.</summary>
    public double Number(string name) => double.TryParse(this[name], CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>A number that must be there. Throws a <see cref="SourceException"/> when it isn't.</summary>
    public double NeedNumber(string name) => Find(name) is { } field
        ? ToNumber(field.Text, field.Place)
        : throw new SourceException(place, $"{name} is missing");

    /// <summary>The entries of a list as numbers, "%" left out. Throws a <see cref="SourceException"/> for one that is none.</summary>
    public double[] Numbers(string name) => Array.ConvertAll(Texts(name), text => ToNumber(text, Find(name)!.Place));

    /// <summary>Throws a <see cref="SourceException"/> when the text is no number.</summary>
    public static double ToNumber(string text, Place place) =>
        double.TryParse(text.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new SourceException(place, $"\"{text}\" is not a number");

    /// <summary>The entries of a list, or the one value.</summary>
    public string[] Texts(string name) => Find(name)?.Node switch
    {
        YamlSequenceNode list => [.. list.OfType<YamlScalarNode>().Select(node => node.Value ?? "")],
        YamlScalarNode { Value.Length: > 0 } one => [one.Value],
        _ => [],
    };

    public bool Has(string name) => _fields.ContainsKey(name);

    public Field? Find(string name) => _fields.GetValueOrDefault(name);

    public void Set(string name, Field field) => _fields[name] = field;

    public void Remove(string name) => _fields.Remove(name);

    /// <summary>Gives a field a value unless it has one: what is written by hand always wins.</summary>
    public void Derive(string name, string text, string source)
    {
        if (!_fields.ContainsKey(name))
            _fields.Add(name, new Field(new YamlScalarNode(text), place, source));
    }

    public Record Copy()
    {
        var copy = new Record(place);
        foreach (var (name, field) in _fields)
            copy._fields.Add(name, field);
        return copy;
    }
}
