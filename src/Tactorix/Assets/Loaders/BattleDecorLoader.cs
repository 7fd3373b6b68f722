namespace Tactorix.Assets.Loaders;

/// <summary>The sprites of arenas. Their templates ask for them by the atlas's tag.</summary>
public sealed class BattleDecorLoader : LoaderCore<SpriteAtlas>
{
    private static BattleDecorLoader? _instance;

    private readonly List<(string Tag, Action<SpriteAtlas> Found)> _wanted = []; // by templates that came before their atlas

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
