namespace Enginekit;

/// <summary>Sprites by name, packed into shared pages.</summary>
public sealed class SpriteAtlas : SceneObject
{
    private readonly Dictionary<string, Sprite> _sprites;

    internal SpriteAtlas(IEnumerable<Sprite> sprites)
    {
        _sprites = sprites.ToDictionary(s => s.Name);
    }

    /// <summary>Blueprints that name a sprite of an atlas that isn't there yet ask for it by this tag.</summary>
    public string Tag { get; init; } = "";

    public IReadOnlyCollection<string> SpriteNames => _sprites.Keys;

    /// <summary>
    /// Raised when a sprite is requested whose atlas isn't loaded. Passes the atlas's tag, and a callback that takes the loaded atlas.
    /// </summary>
    public static event Action<string, Action<SpriteAtlas>>? Wanted;

    /// <summary>A new object at each call; null if the atlas has no such sprite.</summary>
    public Sprite? GetSprite(string name) => _sprites.TryGetValue(name, out var sprite) ? sprite.Copy() : null;

    /// <summary>The atlas's own object, for callers that only draw it.</summary>
    internal Sprite? Shared(string name) => _sprites.GetValueOrDefault(name);

    /// <summary>False if no provider of atlases is registered.</summary>
    internal static bool Want(string tag, Action<SpriteAtlas> found)
    {
        Wanted?.Invoke(tag, found);
        return Wanted is not null;
    }

    internal static void Reset() => Wanted = null;

    protected override void Release()
    {
        foreach (var page in _sprites.Values.Select(s => s.Texture).Distinct())
            DestroyNow(page);
    }
}
