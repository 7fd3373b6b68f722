using System.Numerics;

namespace Enginekit;

/// <summary>A page of sprites that widgets find by name.</summary>
public sealed class WidgetAtlas : SceneNode
{
    private readonly Dictionary<string, SpriteData> _byName = [];
    [Data] private List<SpriteData> _sprites = [];
    [Data] private SpriteAtlas? _pack;
    private int _known;

    /// <summary>Its main texture is the page.</summary>
    [field: Data] public Material? SpriteMaterial { get; set; }

    /// <summary>May be changed; call <see cref="MarkChanged"/> when only names inside have changed.</summary>
    public List<SpriteData> Sprites
    {
        get => _sprites;
        set
        {
            _sprites = value ?? [];
            MarkChanged();
        }
    }

    /// <summary>Takes all sprites, and the material's page, from a packed atlas.</summary>
    public SpriteAtlas? Pack
    {
        get => _pack;
        set
        {
            _pack = value;
            Sprites = value == null ? [] : [.. value.SpriteNames.Select(n => SpriteData.Of(value.Shared(n)!))];
            if (value != null && value.SpriteNames.FirstOrDefault() is { } first)
                SpriteMaterial = new(Shader.Find("Widgets/TransparentColoured")!)
                {
                    Name = value.Name,
                    MainTexture = value.Shared(first)!.Texture,
                };
        }
    }

    /// <summary>Units for one pixel of the page; of a packed atlas for one unit of its drawings.</summary>
    [field: Data] public float SpriteScale { get; set; } = 1;

    /// <summary>The actual atlas, if this one only refers to another.</summary>
    [field: Data] public WidgetAtlas? ParentReference { get; set; }

    /// <summary>Rises with every change of the sprites.</summary>
    internal int Version { get; private set; }

    /// <summary>The atlas that holds the sprites.</summary>
    internal WidgetAtlas Source => ParentReference.Live() is { } parent ? parent.Source : this;

    /// <summary>Null if the atlas has no sprite of that name.</summary>
    public SpriteData? Get(string name)
    {
        var source = Source;
        if (source._known != source._sprites.Count)
            source.MarkChanged();
        return source._byName.GetValueOrDefault(name);
    }

    public void MarkChanged()
    {
        _byName.Clear();
        foreach (var sprite in _sprites)
            _byName.TryAdd(sprite.Name, sprite);
        _known = _sprites.Count;
        Version++;
    }

    internal bool TryPicture(string name, out Picture picture)
    {
        var source = Source;
        if (source._pack.Live() is { } pack && pack.Shared(name) is { } sprite)
        {
            picture = Picture.Of(sprite, source.SpriteScale / sprite.PixelsPerUnit); // a pack may have several pages
            return true;
        }
        if (source.SpriteMaterial.Live()?.MainTexture.Live() is not { } page || Get(name) is not { } s)
        {
            picture = default;
            return false;
        }
        var uv = new Vector4(
            (float)s.X / page.Width, (float)(s.Y + s.Height) / page.Height, (float)(s.X + s.Width) / page.Width, (float)s.Y / page.Height);
        var border = new Vector4(s.BorderLeft, s.BorderBottom, s.BorderRight, s.BorderTop) * source.SpriteScale;
        var padding = new Vector4(s.PaddingLeft, s.PaddingBottom, s.PaddingRight, s.PaddingTop) * source.SpriteScale;
        picture = new(page, uv, new Vector2(s.Width, s.Height) * source.SpriteScale, border, padding);
        return true;
    }
}
