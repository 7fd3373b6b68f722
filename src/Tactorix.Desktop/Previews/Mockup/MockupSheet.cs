using System.Numerics;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>Sets widgets as a drawing 1280 x 720 shows them: places from the top left, relative to a point that the item stands for.</summary>
internal sealed class MockupSheet(SceneItem item, Vector2 origin)
{
    public const float Unit = 0.9f; // the interface is 648 units high
    private const float Rise = 0.34f; // of a text's size, from its ground line to its middle

    public static readonly Color Ink = new Color32(0x2b, 0x12, 0x38), Cream = new Color32(0xff, 0xfa, 0xf0);

    public SceneItem Item => item;

    /// <summary>From a place of the drawing to one on the item.</summary>
    public Vector3 Place(float x, float y) => new((x - origin.X) * Unit, (origin.Y - y) * Unit, 0);

    /// <summary>The same drawing on a panel of its own that lies over all that this one holds.</summary>
    public MockupSheet Above(int depth)
    {
        var front = new SceneItem("Front", item) { Layer = item.Layer };
        front.Add<Panel>().DepthDelta = depth;
        return new(front, origin);
    }

    /// <summary>A sprite in its own size, by its middle.</summary>
    public SpriteWidget Sprite(string name, float x, float y, float scale = 1, int depth = 0, string atlas = "Interface")
    {
        var sprite = Add<SpriteWidget>(name, x, y, depth);
        (sprite.Atlas, sprite.SpriteName) = (Resources.Load<WidgetAtlas>("Atlases/" + atlas), name);
        sprite.MakePixelPerfect();
        sprite.Transform.LocalScale = new(scale);
        return sprite;
    }

    /// <summary>A stretched sprite by its top left corner; its edges shrink with <paramref name="scale"/>.</summary>
    public SpriteWidget Slice(string name, float x, float y, float width, float height, float scale, int depth = 0)
    {
        var sprite = Sprite(name, x + width / 2, y + height / 2, scale, depth);
        (sprite.Shape, sprite.Width, sprite.Height) = (SpriteShape.Sliced, (int)(width / scale * Unit), (int)(height / scale * Unit));
        return sprite;
    }

    /// <summary>A text by its ground line.</summary>
    public LabelWidget Text(string text, float x, float y, float size, Pivot pivot = Pivot.Center, Color? color = null, Color? bottom = null, int depth = 9)
    {
        var label = Add<LabelWidget>(text, x, y - size * Rise, depth);
        (label.BitmapFont, label.FontSize, label.Overflow, label.Pivot) = (Resources.Load<Font>("Fonts/Title"), (int)MathF.Round(size), LabelOverflow.Resize, pivot);
        (label.Color, label.BottomColor, label.Transform.LocalScale) = (color ?? Cream, bottom, new(Unit));
        (label.EffectStyle, label.EffectColor, label.EffectDistance) = (LabelEffect.Outline, Ink, new(size * 0.1f, size * 0.14f));
        label.Text = text;
        return label;
    }

    /// <summary>A bar by the top left corner of what fills it; answers that.</summary>
    public SpriteWidget Bar(float x, float y, float width, float height, float share, string fill, int depth = 2)
    {
        const float edge = 2, drawn = 24;
        var scale = (height + edge * 2) / drawn;
        Slice("bar_back", x - edge, y - edge, width + edge * 2, height + edge * 2, scale, depth);
        var bar = Slice(fill, x - edge, y - edge, width + edge * 2, height + edge * 2, scale, depth + 1);
        (bar.Shape, bar.FillAmount) = (SpriteShape.Filled, share);
        return bar;
    }

    /// <summary>A face in a round frame.</summary>
    public void Portrait(string figure, float x, float y, float radius, Color ring, Color ground)
    {
        foreach (var (wider, color, depth) in new[] { (4, Ink, 3), (2, ring, 4), (0.5f, Ink, 5), (-0.5f, ground, 6) })
            Disc("disc", x, y, radius + wider, depth).Color = color;
        Disc(figure, x, y, radius - 0.5f, 7, "Faces");
    }

    private SpriteWidget Disc(string name, float x, float y, float radius, int depth, string atlas = "Interface")
    {
        var disc = Sprite(name, x, y, depth: depth, atlas: atlas);
        disc.Width = disc.Height = 100; // whole units would be too coarse for small ones
        disc.Transform.LocalScale = new(radius * 2 * Unit / 100);
        return disc;
    }

    private T Add<T>(string name, float x, float y, int depth)
        where T : Widget
    {
        var widget = new SceneItem(name, item) { Layer = item.Layer }.Add<T>();
        widget.Transform.LocalPosition = Place(x, y);
        widget.Depth = depth;
        return widget;
    }
}
