namespace Enginekit;

/// <summary>
/// Resources in one file that came from outside. Its blueprints may name objects of their own package and built-in ones.
/// Names count without regard to case.
/// </summary>
public sealed class AssetPackage : SceneObject
{
    private readonly ZipFiles _files;
    private readonly ResourceSet _objects;

    private AssetPackage(string file, ZipFiles files, ResourceSet objects)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        _files = files;
        _objects = objects;
    }

    /// <summary>Null if the file can't be read.</summary>
    public static AssetPackage? Open(string file) => Make(file, () => Read(file));

    /// <summary>The result is the package, or null. Slow parts are read on other threads.</summary>
    public static Loading OpenAsync(string file)
    {
        var reading = Task.Run(() =>
        {
            var read = Read(file);
            read.Objects.Prepare();
            return read;
        });
        return Loading.Begin(() => Make(file, reading.GetAwaiter().GetResult), Task.WhenAny(reading)); // which doesn't fail with it
    }

    /// <summary>Null if there is nothing of that name and kind.</summary>
    public T? Load<T>(string name) where T : class
    {
        MustLive();
        return (T?)_objects.Load(name.ToLowerInvariant(), typeof(T));
    }

    public Loading LoadAsync<T>(string name) where T : class => Loading.Begin(() => IsDestroyed ? null : Load<T>(name));

    /// <summary>
    /// Closes the package. With its objects, everything that was read from it is destroyed, and references to it become null.
    /// </summary>
    public void Unload(bool withObjects)
    {
        if (withObjects)
        {
            _objects.DestroyAll();
            _files.Dispose();
        }
        DestroyNow(this);
    }

    protected override void Release()
    {
        if (!_files.IsStillNeeded) // else its pictures outlive it, and the file closes when they are collected
            _files.Dispose();
    }

    private static (ZipFiles Files, ResourceSet Objects) Read(string file)
    {
        var files = new ZipFiles(file);
        return (files, new(files));
    }

    private static AssetPackage? Make(string file, Func<(ZipFiles Files, ResourceSet Objects)> read)
    {
        try
        {
            var (files, objects) = read();
            return new(file, files, objects);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"The package {Path.GetFileName(file)} can't be read: {e.Message}");
            return null;
        }
    }
}
