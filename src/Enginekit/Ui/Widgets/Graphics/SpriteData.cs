namespace Enginekit;

/// <summary>One sprite of a widget atlas, in whole pixels from the page's top left corner.</summary>
public sealed class SpriteData
{
    public string Name { get; set; } = "";
    public int X { get; set; }
    public int Y { get; set; }
    public int Width { get; set; }
    public int Height { get; set; }

    /// <summary>Edges that keep their size when the sprite is sliced.</summary>
    public int BorderLeft { get; set; }
    public int BorderRight { get; set; }
    public int BorderTop { get; set; }
    public int BorderBottom { get; set; }

    /// <summary>Transparent margins that are not on the page.</summary>
    public int PaddingLeft { get; set; }
    public int PaddingRight { get; set; }
    public int PaddingTop { get; set; }
    public int PaddingBottom { get; set; }

    /// <summary>The same sprite, measured from the top.</summary>
    internal static SpriteData Of(Sprite s) => new()
    {
        Name = s.Name,
        X = (int)s.Rect.X,
        Y = (int)(s.Texture.Height - s.Rect.Y - s.Rect.Height),
        Width = (int)s.Rect.Width,
        Height = (int)s.Rect.Height,
        BorderLeft = (int)s.Border.X,
        BorderBottom = (int)s.Border.Y,
        BorderRight = (int)s.Border.Z,
        BorderTop = (int)s.Border.W,
        PaddingLeft = (int)s.Padding.X,
        PaddingBottom = (int)s.Padding.Y,
        PaddingRight = (int)s.Padding.Z,
        PaddingTop = (int)s.Padding.W,
    };
}
