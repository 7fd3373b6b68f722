using Tactorix.Ui.Framework;

namespace Tactorix.Assets.Loaders;

/// <summary>
/// Creates atlases from single pictures, so that sprite widgets can show them. The picture is the page; its only sprite has the same name
/// and covers the visible part. As a component it creates atlases for testing.
/// </summary>
public sealed class AtlasCreator : SceneNodeExt
{
    private static readonly Dictionary<string, WidgetAtlas> _AtlasesCache = [];

    /// <summary>Leaves transparent margins out of the sprite.</summary>
    public static bool textureTrimming { get; set; } = true;

    public Texture[] test_textures { get; set; } = [];

    /// <summary>Creates atlases from <see cref="test_textures"/> in the next frame, below this item.</summary>
    public bool showStart { get; set; }

    /// <summary>Returns the existing atlas of this name, even if its picture differs, or creates one.</summary>
    public static WidgetAtlas TryCreateOnePictureAtlas(Texture? pic_texture, string atlasName, Transform? atlasParent) =>
        _AtlasesCache.GetValueOrDefault(atlasName).Live()
        ?? (_AtlasesCache[atlasName] = CreateOnePictureAtlas(pic_texture, atlasName, atlasParent));

    public static WidgetAtlas CreatePreloadedOnePictureAtlas(Texture pic_texture, Transform? atlasParent) =>
        CreateOnePictureAtlas(pic_texture, "Fb_" + pic_texture.Name, atlasParent);

    public static WidgetAtlas CreateOnePictureAtlas(Texture? pic_texture, string atlasName, Transform? atlasParent)
    {
        var atlas = new SceneItem(atlasName).Add<WidgetAtlas>();
        atlas.Transform.SetParent(atlasParent, keepWorld: false);
        atlas.SpriteMaterial = new(Shader.Find("Widgets/TransparentColoured")!) { Name = atlasName };
        LoadTextureToAtlas(atlas, pic_texture);
        return atlas;
    }

    /// <summary>Removes the atlas from the cache. The caller has to destroy it.</summary>
    public static void RemoveAtlasFromCache(string atlasName) => _AtlasesCache.Remove(atlasName);

    /// <summary>Makes the picture the atlas's page and only sprite.</summary>
    public static void LoadTextureToAtlas(WidgetAtlas atlas, Texture? pic_texture)
    {
        if (pic_texture == null)
        {
            Log.Error("There are some textures missing!", atlas);
            return;
        }
        var entry = SpriteEntry.Of(pic_texture);
        atlas.SpriteMaterial!.MainTexture = entry.tex;
        ReplaceSprites(atlas, [entry]);
        ReleaseSprites([entry]);
    }

    /// <summary>Replaces all sprites of the atlas by these.</summary>
    public static void ReplaceSprites(WidgetAtlas atlas, IReadOnlyList<SpriteEntry> sprites)
    {
        var kept = sprites.Select(entry => AddSprite(atlas.Sprites, entry)).ToList();
        atlas.Sprites.RemoveAll(sprite => !kept.Contains(sprite));
        atlas.MarkChanged();
    }

    /// <summary>An existing sprite of the same name keeps its rectangle.</summary>
    public static SpriteData AddSprite(List<SpriteData> sprites, SpriteEntry se)
    {
        if (sprites.Find(sprite => sprite.Name == se.name) is not { } data)
            sprites.Add(data = new()
            {
                Name = se.name,
                X = (int)se.rect.X,
                Y = (int)se.rect.Y,
                Width = (int)se.rect.Width,
                Height = (int)se.rect.Height,
            });
        data.PaddingLeft = se.minX;
        data.PaddingRight = se.maxX;
        data.PaddingBottom = se.minY;
        data.PaddingTop = se.maxY;
        return data;
    }

    /// <summary>Destroys the pictures that were only made for these entries.</summary>
    public static void ReleaseSprites(IReadOnlyList<SpriteEntry> sprites)
    {
        foreach (var entry in sprites.Where(entry => entry.temporaryTexture && entry.tex != null))
        {
            Destroy(entry.tex!);
            entry.tex = null;
        }
    }

    protected override void OnFrame()
    {
        if (!showStart)
            return;
        showStart = false;
        foreach (var picture in test_textures)
            CreateOnePictureAtlas(picture, "Atlas_" + picture.Name, Transform);
    }

    /// <summary>A part of a picture, and the transparent pixels left, right, below and above it.</summary>
    /// <param name="rect">From the picture's top left corner.</param>
    public sealed record SpriteEntry(string name, Rect rect, int minX = 0, int maxX = 0, int minY = 0, int maxY = 0)
    {
        public Texture? tex { get; set; }

        /// <summary>Destroys the picture when the entry is released.</summary>
        public bool temporaryTexture { get; init; }

        /// <summary>Returns the whole picture if its pixels cannot be read or are all transparent.</summary>
        internal static SpriteEntry Of(Texture picture)
        {
            var part = (textureTrimming && picture.Readable ? picture.FindVisiblePart() : null)
                ?? new Rect(0, 0, picture.Width, picture.Height);
            return new(picture.Name, part, (int)part.X, picture.Width - (int)part.Max.X, picture.Height - (int)part.Max.Y, (int)part.Y)
            {
                tex = picture,
            };
        }
    }
}
