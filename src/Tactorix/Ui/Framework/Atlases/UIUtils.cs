using System.Numerics;

namespace Tactorix.Ui.Framework.Atlases;

public static class UIUtils
{
    private static readonly Dictionary<(string Atlas, string Sprite), Sprite> _cachedSprites = [];

    /// <summary>
    /// A sprite of a widget atlas for a canvas: a new copy, which belongs to the caller. Null if the atlas has none of that name.
    /// </summary>
    public static Sprite? GetSprite(WidgetAtlas atlas, string spriteName)
    {
        if (atlas.Pack != null)
            return atlas.Pack.GetSprite(spriteName); // the pack resolves which of its pages holds the sprite
        if (atlas.Get(spriteName) is not { } data || atlas.SpriteMaterial.Live()?.MainTexture.Live() is not { } page)
            return null;
        if (_cachedSprites.TryGetValue((atlas.Name, spriteName), out var known) && known != null && known.Texture == page)
            return known.Copy();
        var made = Sprite.Create(page, new(data.X, page.Height - data.Y - data.Height, data.Width, data.Height), new(0.5f, 0.5f));
        return (_cachedSprites[(atlas.Name, spriteName)] = made).Copy();
    }

    /// <summary>Placement of one sprite in an <see cref="ImageWithResizeSettings"/>. Values of 0 keep those of the blueprint.</summary>
    public sealed record SpriteResizeInfoCnvs
    {
        public string spriteName { get; init; } = "";
        public Vector2 size { get; init; }
        public Vector3 pos { get; init; }

        /// <summary>In degrees.</summary>
        public Vector3 rotation { get; init; }
    }

    /// <summary>Scale and position of one sprite in a <see cref="SpriteWithResizeSettings"/>. Values of 0 count, too.</summary>
    public sealed record SpriteResizeInfo
    {
        public string spriteName { get; init; } = "";
        public Vector2 scale { get; init; }
        public Vector3 pos { get; init; }

        /// <summary>Not applied: a widget's icon is never turned.</summary>
        public Vector3 rotation { get; init; }
    }
}
