namespace Tactorix.Ui.Framework.Atlases;

/// <summary>The built-in atlases, searched in their order for sprites by name. Repeated look-ups return the same object.</summary>
public sealed class AtlasesCollection : SettingsAsset
{
    private readonly Dictionary<(SpriteAtlas Atlas, string Sprite), Sprite> _sprites = [];
    private readonly StringAtlasDictionary _atlasCollection = [];

    /// <summary>Null if no atlas has such a sprite.</summary>
    public Sprite? GetAnySprite(string spriteName)
    {
        foreach (var atlas in _atlasCollection.Values)
        {
            var found = TryGetSprite(atlas, spriteName);
            if (found != null)
                return found;
        }
        return null;
    }

    /// <summary>The first atlas that has the sprite.</summary>
    public SpriteAtlas? GetAtlasByAnySprite(string spriteName)
    {
        foreach (var atlas in _atlasCollection.Values)
        {
            if (TryGetSprite(atlas, spriteName) != null)
                return atlas;
        }
        return null;
    }

    public Sprite? GetSprite(string spriteName, string atlasName) =>
        _atlasCollection.TryGetValue(atlasName, out var atlas) ? TryGetSprite(atlas, spriteName) : null;

    /// <summary>An atlas gives a new object for each request: the first one is kept while it lives.</summary>
    public Sprite? TryGetSprite(SpriteAtlas atlas, string spriteName)
    {
        if (_sprites.TryGetValue((atlas, spriteName), out var known) && known != null)
            return known;
        if (atlas.GetSprite(spriteName) is not { } sprite)
            return null;
        return _sprites[(atlas, spriteName)] = sprite;
    }
}

/// <summary>Atlases by name, for settings.</summary>
public sealed class StringAtlasDictionary : EnginekitSerializeDictionary<string, SpriteAtlas>;
