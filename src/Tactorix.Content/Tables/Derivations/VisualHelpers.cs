/*
 * Groups the written records by name and yields one row for each group. The first record of a
 * group gives the row its other fields; the later ones only add their "json", which Join merges in
 * written order.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>
/// Joins the documents that features write for one visual helper, list by list, and cuts the whole into the pieces that its columns hold.
/// </summary>
internal sealed class VisualHelpers : IDerivation
{
    private const int PieceLength = 8000;

    public IEnumerable<string> Tables => ["VisualHelpers"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        foreach (var parts in written.GroupBy(record => record["name"]))
        {
            var helper = parts.First();
            if (helper.Find("json") is { } first)
            {
                // If the first record has a document, the others of its group need one too.
                var document = parts.Select(part => CellText.ToJson(part.Find("json")!.Node)!).Aggregate(Join);
                helper.Remove("json");
                var pieces = document.ToJsonString(JsonSerializerOptions.Web).Chunk(PieceLength).ToArray();
                // A text of 17000 characters fills json1 and json2 with 8000 each and json3 with
                // 1000.
                for (var i = 0; i < pieces.Length; i++)
                    helper.Set($"json{i + 1}", new Field(new YamlScalarNode(new string(pieces[i])), first.Place, "json"));
            }
            yield return helper;
        }
    }

    /// <summary>
    /// Changes the first document in place: lists are appended, maps merged key by key, and for
    /// anything else the first value stays. {"a":[1]} and {"a":[2],"b":3} become {"a":[1,2],"b":3}.
    /// </summary>
    private static JsonNode Join(JsonNode document, JsonNode more)
    {
        if (document is JsonArray list && more is JsonArray entries)
        {
            foreach (var entry in entries.ToList())
            {
                // A JsonNode can have only one parent, so it must leave its old list before it is
                // added; the loop runs over a copy because of this removal.
                entries.Remove(entry);
                list.Add(entry);
            }
        }
        else if (document is JsonObject map && more is JsonObject fields)
        {
            foreach (var (key, value) in fields.ToList())
            {
                fields.Remove(key);
                map[key] = map[key] is { } known ? Join(known, value!) : value;
            }
        }
        return document;
    }
}
