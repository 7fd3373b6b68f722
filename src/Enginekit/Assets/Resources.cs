namespace Enginekit;

/// <summary>The built-in resources by their paths, letter for letter and without ending. One path gives one object.</summary>
public static class Resources
{
    private static ResourceSet? _all;

    private static ResourceSet All => _all ??= new(new FolderFiles(Path.Combine(Engine.Settings.ContentFolder, "resources")));

    /// <summary>Null if there is nothing or something else. For a component class, the template's component.</summary>
    public static T? Load<T>(string path) where T : class => (T?)All.Load(path, typeof(T));

    /// <summary>Whether there is such a blueprint; it is not read for that.</summary>
    public static bool HasBlueprint(string path) => All.Has(path + ".xml");

    /// <summary>The same in a later frame.</summary>
    public static Loading LoadAsync<T>(string path) where T : class => Loading.Begin(() => Load<T>(path));

    /// <summary>Everything of the kind below a folder, in order of the paths.</summary>
    public static void LoadAll<T>(string folder, List<T> into) where T : class => All.LoadAll(folder, into);

    /// <summary>Does nothing: built-in resources are small and stay.</summary>
    public static void UnloadUnused()
    {
    }

    internal static object? Load(string path, Type type) => All.Load(path, type);

    internal static void Reset()
    {
        _all?.DestroyAll();
        _all = null;
    }
}
