namespace Enginekit;

/// <summary>
/// A kind of resource: the class it gives, how its files end, and how one is read. Null means that the file holds nothing usable.
/// </summary>
internal sealed record ResourceKind(Type Gives, string Ending, Func<ResourceFile, SceneObject?> Read)
{
    /// <summary>
    /// Does the slow part of the work on another thread. <see cref="Read"/> gets the result in <see cref="ResourceFile.Prepared"/>.
    /// </summary>
    public Func<ResourceFile, SceneObject[]>? Prepare { get; init; }
}

/// <summary>The resources of one source. Each is read once.</summary>
internal sealed class ResourceSet(IResourceFiles files)
{
    private static readonly List<ResourceKind> Kinds =
    [
        new(typeof(SceneObject), ".xml", BlueprintReader.Read),
        new(typeof(TextAsset), ".txt", ReadText),
        new(typeof(TextAsset), ".json", ReadText),
        new(typeof(TextAsset), ".bytes", ReadText),
    ];

    private static ResourceSet? _reading; // whose file is being read

    private readonly Dictionary<(string Path, string Ending, Type Gives), SceneObject?> _loaded = [];
    private readonly Dictionary<(string Path, Type Wanted), object> _found = [];
    private readonly Dictionary<string, SceneObject[]> _prepared = [];

    /// <summary>Each folder of the engine adds the kinds that it reads; adding one again replaces it.</summary>
    public static void Add(ResourceKind kind)
    {
        Kinds.RemoveAll(k => k.Gives == kind.Gives && k.Ending == kind.Ending);
        Kinds.Add(kind);
    }

    /// <summary>Resolves a path in a resource file: first in the file's own package, then among the built-in resources.</summary>
    public static object? LoadNamed(string path, Type wanted) =>
        (_reading?.IsPackage == true ? _reading.Load(path.ToLowerInvariant(), wanted) : null) ?? Resources.Load(path, wanted);

    private bool IsPackage => files is ZipFiles;

    public bool Has(string file) => files.Has(file);

    /// <summary>The resource as the wanted class; for a component or an interface, the template's component.</summary>
    public object? Load(string path, Type wanted)
    {
        if (_found.TryGetValue((path, wanted), out var known) && known as SceneObject != null)
            return known; // else the kinds that the resource is not of would each look for their file again
        foreach (var kind in Kinds)
        {
            if (MayGive(kind, wanted) && As(wanted, Load(path, kind)) is { } found)
                return _found[(path, wanted)] = found;
        }
        return null;
    }

    public void LoadAll<T>(string folder, List<T> into) where T : class
    {
        var start = folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
        foreach (var file in files.Below(start).Order(StringComparer.Ordinal))
        {
            foreach (var kind in Kinds)
            {
                if (MayGive(kind, typeof(T)) && file.EndsWith(kind.Ending, StringComparison.Ordinal)
                    && As(typeof(T), Load(file[..^kind.Ending.Length], kind)) is T found)
                    into.Add(found);
            }
        }
    }

    /// <summary>Does the long part of reading everything. May run on another thread before the set is used.</summary>
    public void Prepare()
    {
        foreach (var kind in Kinds.Where(kind => kind.Prepare != null))
        {
            foreach (var file in files.Below("").Where(file => file.EndsWith(kind.Ending, StringComparison.Ordinal)))
                _prepared[file] = kind.Prepare!(new(files, file[..^kind.Ending.Length], kind.Ending, static _ => { }));
        }
    }

    public void DestroyAll()
    {
        foreach (var unused in _prepared.Values.SelectMany(o => o))
            SceneObject.DestroyNow(unused);
        _prepared.Clear();
        foreach (var o in _loaded.Values)
            SceneObject.DestroyNow(o);
        _loaded.Clear();
        _found.Clear();
    }

    /// <summary>Blueprint files may hold anything; interfaces are answered by components.</summary>
    private static bool MayGive(ResourceKind kind, Type wanted) =>
        kind.Gives.IsAssignableFrom(wanted) || wanted.IsAssignableFrom(kind.Gives)
        || wanted.IsInterface && kind.Gives == typeof(SceneObject);

    private static object? As(Type wanted, SceneObject? o) =>
        wanted.IsInstanceOfType(o) ? o : o is SceneItem template ? template.NodeOf(wanted) : null;

    private static TextAsset ReadText(ResourceFile file) => new(file.Name, file.Bytes());

    private SceneObject? Load(string path, ResourceKind kind) =>
        _loaded.TryGetValue((path, kind.Ending, kind.Gives), out var known) && known != null ? known : Read(path, kind);

    // A method of its own: its closure would be allocated for every look-up.
    private SceneObject? Read(string path, ResourceKind kind)
    {
        var key = (path, kind.Ending, kind.Gives);
        if (!files.Has(path + kind.Ending))
            return null;
        var outer = _reading;
        _reading = this;
        try
        {
            _prepared.Remove(path + kind.Ending, out var prepared);
            return _loaded[key] = kind.Read(new(files, path, kind.Ending, o => _loaded[key] = o) { Prepared = prepared });
        }
        finally
        {
            _reading = outer;
        }
    }
}
