using System.Diagnostics.CodeAnalysis;

namespace Enginekit;

/// <summary>A small picture between letters. Without a sprite its tag shows nothing.</summary>
public sealed record InlinePicture
{
    public Sprite? Sprite { get; init; }

    /// <summary>Its height as a part of the font size.</summary>
    public float Height { get; init; } = 1.2f;

    internal float Width => Sprite == null ? 0 : Height * Sprite.Size.X / Sprite.Size.Y;
}

/// <summary>The pictures of the game's texts, in the resource "Fonts/InlinePictures".</summary>
public sealed class InlinePictureSet : SettingsAsset
{
    public Dictionary<string, InlinePicture> Pictures { get; private set; } = [];
}

/// <summary>The pictures that texts can name: "[coin]" on widget labels, "&lt;sprite name="coin"&gt;" on canvas labels.</summary>
public static class InlinePictures
{
    private static readonly Dictionary<string, InlinePicture> Known = [];
    private static readonly Dictionary<string, InlinePicture>.AlternateLookup<ReadOnlySpan<char>> ByTag =
        Known.GetAlternateLookup<ReadOnlySpan<char>>();

    private static bool _loaded;

    public static void Add(string name, InlinePicture picture) => Known[name] = picture;

    internal static bool TryGet(ReadOnlySpan<char> name, [NotNullWhen(true)] out InlinePicture? picture)
    {
        if (!_loaded)
            Load();
        return ByTag.TryGetValue(name, out picture);
    }

    internal static void Reset()
    {
        Known.Clear();
        _loaded = false;
    }

    private static void Load()
    {
        _loaded = true;
        foreach (var (name, picture) in Resources.Load<InlinePictureSet>("Fonts/InlinePictures")?.Pictures ?? [])
            Known.TryAdd(name, picture);
    }
}
