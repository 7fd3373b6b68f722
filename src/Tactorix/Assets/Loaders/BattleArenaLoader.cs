namespace Tactorix.Assets.Loaders;

/// <summary>Loads the templates of arenas.</summary>
public sealed class BattleArenaLoader : LoaderCore<SceneItem>
{
    private static BattleArenaLoader? _instance;

    public static BattleArenaLoader Instance => _instance ??= new();

    /// <summary>Rejects when there is no such arena.</summary>
    public IPromise<SceneItem> LoadArena(string name, bool async) => Promise(name, async, "Client_BattleArenaLoaderError");

    public void UnloadArena(string bundleName)
    {
        UnloadPackage(bundleName);
        ElementsCache.Clear();
    }

    internal static void Reset() => _instance = null;
}
