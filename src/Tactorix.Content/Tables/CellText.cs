using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Tactorix.Serialization.Tables;
using YamlDotNet.Core;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables;

/// <summary>Turns a written value into the text that its cell stores.</summary>
public static partial class CellText
{
    private static readonly JsonSerializerOptions _json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The cell's text, or why there is none.</summary>
    public static (string Text, string? Error) Of(YamlNode value, Column column) => value switch
    {
        YamlScalarNode scalar => (scalar.Value ?? "", null),
        _ when column.Form == CellForm.Json => (ToJson(value)?.ToJsonString(_json) ?? "", null),
        YamlSequenceNode when column.Separator == 0 => ("", "holds one value, not a list"),
        YamlSequenceNode list => Join(list, column.Separator),
        _ => ("", "holds a text, not a map"),
    };

    /// <summary>Texts stay texts when they are quoted; plain numbers, true and false become what they look like.</summary>
    public static JsonNode? ToJson(YamlNode value) => value switch
    {
        YamlMappingNode map =>
            new JsonObject(map.Select(pair => KeyValuePair.Create(((YamlScalarNode)pair.Key).Value!, ToJson(pair.Value)))),
        YamlSequenceNode list => new JsonArray([.. list.Select(ToJson)]),
        YamlScalarNode { Style: ScalarStyle.Plain, Value: { } text } when text is "true" or "false" || JsonNumber().IsMatch(text) =>
            JsonNode.Parse(text),
        YamlScalarNode scalar => JsonValue.Create(scalar.Value),
        _ => null,
    };

    private static (string Text, string? Error) Join(YamlSequenceNode list, char separator)
    {
        var entries = list.Select(node => (node as YamlScalarNode)?.Value).ToList();
        if (entries.Contains(null))
            return ("", "a list in a cell holds single values only");
        // One value may contain several entries ("a;b"), but never the other way round.
        return (string.Join(separator, entries), null);
    }

    [GeneratedRegex(@"^-?(0|[1-9]\d*)(\.\d+)?$")]
    private static partial Regex JsonNumber();
}
