namespace Enginekit;

/// <summary>A set of root items that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal readonly List<SceneItem> RootList = [];

    internal Scene(string name)
    {
        Name = name;
    }

    public string Name { get; }
    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<SceneItem> Roots => RootList;
}

/// <summary>The loaded scenes.</summary>
public static class Scenes
{
    private static readonly List<Scene> Loaded = [];
    private static readonly List<Scene> Leaving = [];

    /// <summary>The start scene and, once the main scene (the second in build order) has loaded, the main scene for good.</summary>
    public static Scene? Active { get; private set; }

    public static int Count => Loaded.Count;

    /// <summary>Raised for each scene after its items have been destroyed.</summary>
    public static event Action<Scene>? Unloaded;

    /// <summary>Holds the items that survive every unload; not counted among the scenes.</summary>
    internal static Scene Kept { get; private set; } = new("Kept") { IsLoaded = true };

    internal static IEnumerable<Scene> All => Loaded.Append(Kept);

    /// <summary>
    /// Reads a scene's file and adds its root items to the scene, quietly; set by the part of the engine that reads files.
    /// </summary>
    internal static Action<Scene>? Reader { get; set; }

    internal static IReadOnlyList<string> BuildOrder { get; set; } = [];

    public static Scene At(int i) => Loaded[i];

    public static Loading LoadAdditive(string name) => Loading.Begin(() => Open(name));

    public static Loading LoadAdditive(int buildIndex) => LoadAdditive(BuildOrder[buildIndex]);

    /// <summary>Destroys the scene's items at the end of the frame.</summary>
    public static Loading Unload(Scene scene)
    {
        if (!Leaving.Contains(scene) && Loaded.Contains(scene))
            Leaving.Add(scene);
        return Loading.Begin(() => scene);
    }

    internal static Scene Open(string name)
    {
        var scene = new Scene(name);
        Reader?.Invoke(scene);
        Loaded.Add(scene);
        if (Active == null || BuildOrder.Count > 1 && name == BuildOrder[1])
            Active = scene;
        SceneItem.WakeAll(scene.RootList);
        scene.IsLoaded = true;
        return scene;
    }

    internal static void FinishUnloads()
    {
        while (Leaving.Count > 0)
        {
            var scene = Leaving[0];
            Leaving.RemoveAt(0);
            Close(scene);
            Loaded.Remove(scene);
            if (Active == scene)
                Active = Loaded.Count > 0 ? Loaded[^1] : null;
            try
            {
                Unloaded?.Invoke(scene);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    internal static void CloseAll()
    {
        const int MostPasses = 4;
        var passes = 0;
        do
        {
            foreach (var scene in All.Reverse().ToArray())
                Close(scene);
        }
        while (++passes < MostPasses && All.Any(scene => scene.RootList.Count > 0)); // callbacks of dying items may have created others
    }

    internal static void Reset()
    {
        Loaded.Clear();
        Leaving.Clear();
        Kept = new("Kept") { IsLoaded = true };
        Active = null;
        Unloaded = null;
        Reader = null;
        BuildOrder = [];
    }

    private static void Close(Scene scene)
    {
        while (scene.RootList.Count > 0)
            SceneObject.DestroyNow(scene.RootList[0]);
        scene.IsLoaded = false;
    }
}
