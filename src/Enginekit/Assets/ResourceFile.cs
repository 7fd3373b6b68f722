namespace Enginekit;

/// <summary>The source of a set of resources: a folder or a package.</summary>
internal interface IResourceFiles
{
    bool Has(string file);
    Stream Open(string file);

    /// <summary>Returns a function that can open the file for as long as objects of the set exist.</summary>
    Func<Stream> Lasting(string file) => () => Open(file);

    /// <summary>All files whose path begins with <paramref name="folder"/>.</summary>
    IEnumerable<string> Below(string folder);
}

/// <summary>One file while its kind's loader reads it.</summary>
internal sealed class ResourceFile(IResourceFiles files, string path, string ending, Action<SceneObject> keep)
{
    /// <summary>The resource's path without the file extension, as used in code.</summary>
    public string Path => path;

    /// <summary>Data prepared by another thread, or null if it was not prepared.</summary>
    public SceneObject[]? Prepared { get; init; }

    public string Name => path[(path.LastIndexOf('/') + 1)..];
    public string FileName => path + ending;

    public Stream Open() => files.Open(FileName);

    public byte[] Bytes() => Bytes(ending);

    /// <summary>Opens a file that belongs to this one at any later time, on any thread; null if there is none.</summary>
    public Func<Stream>? Lasting(string otherEnding) => files.Has(path + otherEnding) ? files.Lasting(path + otherEnding) : null;

    /// <summary>Gives the object to others before it is finished, for references that run in a circle.</summary>
    public void Keep(SceneObject o) => keep(o);

    private byte[] Bytes(string of)
    {
        using var stream = files.Open(path + of);
        if (stream.CanSeek) // large pictures should not leave copies behind
        {
            var bytes = new byte[stream.Length];
            stream.ReadExactly(bytes);
            return bytes;
        }
        using var copy = new MemoryStream();
        stream.CopyTo(copy);
        return copy.ToArray();
    }
}
