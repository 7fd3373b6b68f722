using System.Collections.Concurrent;

namespace Enginekit;

/// <summary>
/// Decodes the atlases that a scene will show on other threads while the window opens: both take their time. Whoever needs one
/// sooner, or one that was not foreseen, decodes it himself.
/// </summary>
internal static class AtlasesAhead
{
    private static readonly ConcurrentDictionary<string, Task<Texture[]>> Begun = new();

    public static void Begin(string contentFolder, string scene)
    {
        var file = Path.Combine(contentFolder, "scenes", scene + ".xml");
        if (File.Exists(file))
            Task.Run(() => Follow(Path.Combine(contentFolder, "resources"), File.ReadAllText(file), []));
    }

    /// <summary>Null if nobody has begun with it.</summary>
    public static Texture[]? Take(string path) => Begun.TryRemove(path, out var pages) ? pages.GetAwaiter().GetResult() : null;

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
                    Begun[path] = Task.Run(() => AtlasFile.ReadPages(new(new FolderFiles(folder), path, ".atlas", static _ => { })));
                else if (File.Exists(Path.Combine(folder, path + ".xml")))
                    Follow(folder, File.ReadAllText(Path.Combine(folder, path + ".xml")), seen);
            }
        }
    }
}
