/*
 * Serves resources from one folder on disk, by paths relative to it.
 */
namespace Enginekit;

/// <summary>The resources in a folder.</summary>
internal sealed class FolderFiles(string folder) : IResourceFiles
{
    public bool Has(string file) => File.Exists(Path.Combine(folder, file));

    /// <summary>
    /// The caller owns the stream and must dispose of it.
    /// </summary>
    public Stream Open(string file) => File.OpenRead(Path.Combine(folder, file));

    public IEnumerable<string> Below(string start)
    {
        var top = Path.Combine(folder, start);
        // A missing folder gives no files. Paths stay relative to the root folder, not to the
        // start, and use '/' on every system.
        return Directory.Exists(top)
            ? Directory.EnumerateFiles(top, "*", SearchOption.AllDirectories)
                .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/'))
            : [];
    }
}
