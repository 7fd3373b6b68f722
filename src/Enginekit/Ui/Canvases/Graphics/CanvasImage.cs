namespace Enginekit;

/// <summary>Shows a sprite; without one a plain rectangle.</summary>
public class CanvasImage : Graphic, IMeasured
{
    private const float UnitsPerDrawn = 1.25f; // art is drawn for a screen 1280 wide, canvases are 1600 units wide

    [Data] private Sprite? _sprite;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (ReferenceEquals(_sprite, value))
                return;
            _sprite = value;
            SetDirty();
        }
    }

    [field: Data] public SpriteShape Shape { get; set => Change(ref field, value); }

    /// <summary>Which way a filled sprite grows.</summary>
    [field: Data] public Fill Fill { get; set => Change(ref field, value); }

    /// <summary>How much of a filled sprite shows; clamped to 0..1 only when it is drawn.</summary>
    [field: Data] public float FillAmount { get; set => Change(ref field, value); } = 1;

    System.Numerics.Vector2 IMeasured.Measure(bool freeWidth) => _sprite.Live() is { } sprite ? PictureOf(sprite).FullSize : Rect.Rect.Size;

    /// <summary>Takes the size in which the sprite is drawn; scale and anchors stay.</summary>
    public void SetNativeSize()
    {
        if (_sprite.Live() is not { } sprite)
            return;
        var size = PictureOf(sprite).FullSize;
        Rect.SetSize(Axis.Horizontal, size.X);
        Rect.SetSize(Axis.Vertical, size.Y);
    }

    private protected override void Build(QuadMesh mesh, Rect rect)
    {
        var whole = new System.Numerics.Vector4(0, 0, 1, 1);
        if (_sprite.Live() is { } sprite)
            ShapeBuilder.Add(mesh, PictureOf(sprite), rect, Shape, Fill, FillAmount, whole, Color, Color);
        else if (ReferenceEquals(_sprite, null))
            ShapeBuilder.Add(mesh, new(null!, whole, rect.Size, default, default), rect, Shape, Fill, FillAmount, whole, Color, Color);
    }

    /// <summary>A sprite of a drawn atlas has the size of its drawing; of any other the pixels count.</summary>
    private Picture PictureOf(Sprite sprite) =>
        Picture.Of(
            sprite,
            sprite.Texture.DrawnScale is > 0 and var drawn ? UnitsPerDrawn / drawn : CanvasScaler.SpriteScale(Item) / sprite.PixelsPerUnit);
}
