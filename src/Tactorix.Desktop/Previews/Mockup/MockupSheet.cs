using System.Numerics;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>Sets widgets as a drawing 1280 x 720 shows them: places from the top left, relative to a point that the item stands for.</summary>
internal sealed class MockupSheet(SceneItem item, Vector2 origin)
{
    public const float Unit = 0.9f; // the interface is 648 units high

    public SceneItem Item => item;

    /// <summary>From a place of the drawing to one on the item.</summary>
    public Vector3 Place(float x, float y) => new((x - origin.X) * Unit, (origin.Y - y) * Unit, 0);

    /// <summary>A sprite in its own size, by its middle.</summary>
    public SpriteWidget Sprite(string name, float x, float y, float scale = 1, int depth = 0)
    {
        var sprite = Add<SpriteWidget>(name, x, y, depth);
        (sprite.Atlas, sprite.SpriteName) = (Resources.Load<WidgetAtlas>("Atlases/Interface"), name);
        sprite.MakePixelPerfect();
        sprite.Transform.LocalScale = new(scale);
        return sprite;
    }

    /// <summary>A stretched sprite by its middle; its edges shrink with <paramref name="scale"/>.</summary>
    public SpriteWidget Slice(string name, float x, float y, float width, float height, int depth = 0, float scale = 1)
    {
        var sprite = Sprite(name, x, y, scale, depth);
        (sprite.Shape, sprite.Width, sprite.Height) = (SpriteShape.Sliced, (int)(width * Unit), (int)(height * Unit));
        return sprite;
    }

    public LabelWidget Text(string text, float x, float y, int size, Pivot pivot = Pivot.Center, int depth = 5)
    {
        var label = Add<LabelWidget>(text, x, y, depth);
        (label.BitmapFont, label.FontSize, label.Overflow, label.Pivot) = (Resources.Load<Font>("Fonts/Title"), (int)MathF.Round(size * Unit), LabelOverflow.Resize, pivot);
        (label.Color, label.EffectStyle, label.EffectColor, label.EffectDistance) = (new Color(1, 0.98f, 0.94f), LabelEffect.Outline, new Color(0.17f, 0.07f, 0.22f), new(size * 0.1f, size * 0.15f));
        label.Text = text;
        return label;
    }

    public void Bar(float x, float y, float width, float share, string fill, int depth = 2)
    {
        Slice("bar_back", x, y, width * 2 + 6, 24, depth, 0.5f);
        var bar = Slice(fill, x, y, width * 2, 18, depth + 1, 0.5f);
        (bar.Shape, bar.FillAmount) = (SpriteShape.Filled, share);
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
