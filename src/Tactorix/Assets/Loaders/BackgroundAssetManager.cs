/*
 * Turns loaded textures into atlases or sprites and keeps one of each for a name. LoadSprite and
 * LoadAtlasForSprite share Load, which answers from its dictionary, or gets the texture through
 * LoaderCore and then creates the view. UnloadElement has to clear both dictionaries,
 * AtlasCreator's cache and ElementsCache before it lets the package go, because each of them
 * refers to the element.
 */
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Assets.Loaders;

/// <summary>Single pictures: backgrounds, headers, previews. Widgets take them as atlases, canvases as sprites.</summary>
public sealed class BackgroundAssetManager : LoaderCore<Texture>
{
    private const string ATLAS_PREFIX = "BgAtlas_";

    private static BackgroundAssetManager? _instance;

    private readonly Dictionary<string, WidgetAtlas> _atlases = [];
    private readonly Dictionary<string, Sprite> _sprites = [];

    public static BackgroundAssetManager Instance => _instance ??= new();

    /// <summary>Passes the picture to the action, always the same object, or null if it cannot be loaded.</summary>
    public void LoadSprite(string bundleName, Action<Sprite?> onLoaded, bool async = false) =>
        Load(bundleName, _sprites, Sprite.Create, onLoaded, async);

    /// <summary>Passes the picture as an atlas whose only sprite has the picture's name.</summary>
    public void LoadAtlasForSprite(string name, Action<WidgetAtlas?> onLoaded, bool async = false) =>
        Load(name, _atlases, texture => MakeAtlas(name, texture), onLoaded, async);

    public bool HasSpriteAtlas(string name) => _atlases.ContainsKey(name);

    /// <summary>Destroys the picture and everything created from it.</summary>
    public void UnloadElement(string element)
    {
        if (_atlases.Remove(element, out var atlas) && atlas != null)
            SceneObject.Destroy(atlas.Owner);
        // AtlasCreator keeps its own reference under the prefixed name, BgAtlas_map for map, so
        // this key must match the one in MakeAtlas.
        AtlasCreator.RemoveAtlasFromCache(ATLAS_PREFIX + element);
        if (_sprites.Remove(element, out var sprite))
            SceneObject.Destroy(sprite);
        ElementsCache.Remove(element);
        UnloadPackage(element);
    }

    public override void UnloadAllElements(ICollection<string>? exceptAssets = null)
    {
        // ToList makes a copy, because UnloadElement removes entries from both dictionaries during
        // the loop.
        foreach (var name in _atlases.Keys.Union(_sprites.Keys).Except(exceptAssets ?? []).ToList())
            UnloadElement(name);
    }

    internal static void Reset() => _instance = null;

    private void Load<TView>(string name, Dictionary<string, TView> made, Func<Texture, TView> make, Action<TView?> onLoaded, bool async)
        where TView : SceneObject
    {
        if (made.TryGetValue(name, out var known) && known != null)
        {
            onLoaded(known);
            return;
        }
        GetElement(name, (texture, isRightBundle) =>
        {
            // A substitute is not turned into a view, since it would then be kept under the wrong
            // name.
            if (!isRightBundle)
            {
                onLoaded(null);
                return;
            }
            // Two requests may wait for the same load. The first callback creates the view, and
            // the second finds it here instead of making another.
            if (!made.TryGetValue(name, out var view) || view == null)
                made[name] = view = make(texture!);
            onLoaded(view);
        }, async);
    }

    private static WidgetAtlas MakeAtlas(string name, Texture texture)
    {
        var handler = AtlasHandler.instance;
        texture.Name = name;
        var atlas = AtlasCreator.TryCreateOnePictureAtlas(texture, ATLAS_PREFIX + name, handler.Live()?.Transform);
        // Without a handler the atlas has no parent, so its own item is persisted.
        if (handler == null)
            atlas.Owner.Persist();
        return atlas;
    }
}
