using System.Collections.Concurrent;

namespace Enginekit;

/// <summary>
/// Decodes the atlases of the first scene on other threads while the window opens, since both are slow. An atlas that is needed sooner,
/// or was not predicted, is decoded on the calling thread.
/// </summary>
internal static class AtlasesAhead
{
    private static readonly ConcurrentDictionary<string, Texture[]> Begun = new();

    /// <param name="blueprints">Paths of what will be shown soon after the scene.</param>
    public static void Begin(string contentFolder, string scene, IReadOnlyList<string> blueprints) => Task.Run(() =>
    {
        var (resources, seen) = (Path.Combine(contentFolder, "resources"), new HashSet<string>());
        foreach (var file in blueprints.Select(path => Path.Combine(resources, path + ".xml"))
            .Prepend(Path.Combine(contentFolder, "scenes", scene + ".xml"))
            .Where(File.Exists))
            Follow(resources, File.ReadAllText(file), seen);
    });

    /// <summary>Returns the decoded pages, or null if decoding was not started.</summary>
    public static Texture[]? Take(string path) => Begun.TryRemove(path, out var pages) ? pages : null;

    private static Texture[] Decode(string folder, string path)
    {
        var pages = AtlasFile.ReadPages(new(new FolderFiles(folder), path, ".atlas", static _ => { }));
        foreach (var page in AtlasFile.WorthReadingAhead(pages))
            page.DecodeAhead();
        return pages;
    }

    /// <summary>Finds what a file names: sprites, other blueprints and resources.</summary>
    private static void Follow(string folder, string text, HashSet<string> seen)
    {
        foreach (var start in (ReadOnlySpan<string>)["sprite:", "res:", "blueprint=\""])
        {
            for (var at = text.IndexOf(start, StringComparison.Ordinal); at >= 0; at = text.IndexOf(start, at, StringComparison.Ordinal))
            {
                at += start.Length;
                var path = text[at..(at + text.AsSpan(at).IndexOfAny('"', ' '))];
                if (start == "sprite:")
                    path = AtlasFile.Folder + path[..Math.Max(0, path.LastIndexOf('/'))];
                if (!seen.Add(path))
                    continue;
                if (File.Exists(Path.Combine(folder, path + ".atlas")))
                    Begun[path] = Decode(folder, path);
                else if (File.Exists(Path.Combine(folder, path + ".xml")))
                    Follow(folder, File.ReadAllText(Path.Combine(folder, path + ".xml")), seen);
            }
        }
    }
}
