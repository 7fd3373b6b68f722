namespace Enginekit;

/// <summary>A small picture between letters. Without a sprite its tag shows nothing.</summary>
public sealed record InlinePicture
{
    public Sprite? Sprite { get; init; }

    /// <summary>Its height as a part of the font size.</summary>
    public float Height { get; init; } = 1.2f;

    internal float Width => Sprite is null ? 0 : Height * Sprite.Size.X / Sprite.Size.Y;
}

/// <summary>The pictures that texts can name: "[coin]" on widget labels, "&lt;sprite name="coin"&gt;" on canvas labels.</summary>
public static class InlinePictures
{
    private static readonly Dictionary<string, InlinePicture> Known = [];
    private static readonly Dictionary<string, InlinePicture>.AlternateLookup<ReadOnlySpan<char>> ByTag = Known.GetAlternateLookup<ReadOnlySpan<char>>();

    public static void Add(string name, InlinePicture picture) => Known[name] = picture;

    internal static bool TryGet(ReadOnlySpan<char> name, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out InlinePicture? picture) => ByTag.TryGetValue(name, out picture);

    internal static void Reset() => Known.Clear();
}
