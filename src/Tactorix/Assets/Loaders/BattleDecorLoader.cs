namespace Tactorix.Assets.Loaders;

/// <summary>The sprites of arenas. Their templates ask for them by the atlas's tag.</summary>
public sealed class BattleDecorLoader : LoaderCore<SpriteAtlas>
{
    private static BattleDecorLoader? _instance;

    private BattleDecorLoader() => SpriteAtlas.Wanted += RequestAtlas;

    public static BattleDecorLoader Instance => _instance ??= new();

    protected override string assetName => "%name%atlas";

    protected override string innerName => "%name%Atlas";

    /// <summary>Runs the action with the atlas, or with null when it can't be had.</summary>
    public void LoadAtlas(string name, Action<SpriteAtlas?>? onAtlasLoaded, bool async) =>
        GetElement(name, (atlas, isRightBundle) => onAtlasLoaded?.Invoke(isRightBundle ? atlas : null), async);

    public void UnloadAtlas(string bundleName)
    {
        UnloadPackage(bundleName);
        ElementsCache.Clear();
    }

    internal static void Reset()
    {
        if (_instance != null)
            SpriteAtlas.Wanted -= _instance.RequestAtlas;
        _instance = null;
    }

    private void RequestAtlas(string tag, Action<SpriteAtlas> found)
    {
        foreach (var atlas in ElementsCache.Values)
        {
            if (atlas != null && atlas.Tag == tag)
                found(atlas);
        }
    }
}
