/*
 * Completes the written rows in place while the result is read, adding none: an arena with the id
 * "harbor" gets the previews "harbor_small" and "harbor_big", while the bundle that holds the
 * previews has one name for all arenas.
 */
namespace Tactorix.Content.Tables.Derivations;

/// <summary>Names the assets of an arena after its id.</summary>
internal sealed class Arenas : IDerivation
{
    private const string Source = "id";

    public IEnumerable<string> Tables => ["Arenas"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        foreach (var arena in written)
        {
            var id = arena["id"];
            arena.Derive("blueprint", id, Source);
            arena.Derive("bundle", id, Source);
            arena.Derive("image_preview_small", $"{id}_small", Source);
            arena.Derive("image_preview_big", $"{id}_big", Source);
            arena.Derive("image_preview_bundle", "arena_previews", Source);
            yield return arena;
        }
    }
}
