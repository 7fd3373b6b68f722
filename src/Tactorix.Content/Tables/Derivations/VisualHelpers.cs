using System.Text.Json;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Cuts the document of a visual helper into the pieces that its columns hold.</summary>
internal sealed class VisualHelpers : IDerivation
{
    private const int PieceLength = 8000;

    public IEnumerable<string> Tables => ["VisualHelpers"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        foreach (var helper in written)
        {
            if (helper.Find("json") is { } document)
            {
                helper.Remove("json");
                var pieces = CellText.ToJson(document.Node)!.ToJsonString(JsonSerializerOptions.Web).Chunk(PieceLength).ToArray();
                for (var i = 0; i < pieces.Length; i++)
                    helper.Set($"json{i + 1}", new Field(new YamlScalarNode(new string(pieces[i])), document.Place, "json"));
            }
            yield return helper;
        }
    }
}
