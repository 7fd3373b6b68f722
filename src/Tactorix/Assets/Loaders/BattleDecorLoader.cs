namespace Tactorix.Assets.Loaders;

/// <summary>Loads the sprite atlases of arenas. Arena templates request them by the atlas's tag.</summary>
public sealed class BattleDecorLoader : LoaderCore<SpriteAtlas>
{
    private static BattleDecorLoader? _instance;

    // Requests of templates that were loaded before their atlas.
    private readonly List<(string Tag, Action<SpriteAtlas> Found)> _wanted = [];

    private BattleDecorLoader() => SpriteAtlas.Wanted += RequestAtlas;

    public static BattleDecorLoader Instance => _instance ??= new();

    protected override string assetName => "%name%atlas";

    protected override string innerName => "%name%Atlas";

    /// <summary>Passes the atlas to the action, or null if it cannot be loaded.</summary>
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

    protected override void PrepareElement(SpriteAtlas element)
    {
        foreach (var (_, found) in _wanted.Where(wanted => wanted.Tag == element.Tag))
            found(element);
        _wanted.RemoveAll(wanted => wanted.Tag == element.Tag);
    }

    private void RequestAtlas(string tag, Action<SpriteAtlas> found)
    {
        if (ElementsCache.Values.FirstOrDefault(atlas => atlas != null && atlas.Tag == tag).Live() is { } atlas)
            found(atlas);
        else
            _wanted.Add((tag, found));
    }
}
