using System.Numerics;

namespace Enginekit;

/// <summary>Shows a sprite of an atlas; nothing while the atlas has none of that name.</summary>
public class SpriteWidget : Widget, IChecked
{
    [Data] private WidgetAtlas? _atlas;
    [Data] private string _spriteName = "";
    [Data] private SpriteShape _shape;
    [Data] private Fill _fill;
    [Data] private float _fillAmount = 1;
    [Data] private Vector4 _region = new(0, 0, 1, 1);
    [Data] private bool _gradient;
    [Data] private Color _top = Color.White, _bottom = Color.White;
    private int _atlasVersion;

    public WidgetAtlas? Atlas
    {
        get => _atlas;
        set
        {
            _atlas = value;
            MarkChanged();
        }
    }

    public string SpriteName
    {
        get => _spriteName;
        set => Change(ref _spriteName, value ?? "");
    }

    public SpriteShape Shape
    {
        get => _shape;
        set => Change(ref _shape, value);
    }

    /// <summary>Which way a filled sprite grows.</summary>
    public Fill Fill
    {
        get => _fill;
        set => Change(ref _fill, value);
    }

    /// <summary>How much of a filled sprite shows; clamped to 0..1 only when it is drawn.</summary>
    public float FillAmount
    {
        get => _fillAmount;
        set => Change(ref _fillAmount, value);
    }

    /// <summary>The part that shows: left, bottom, right, top, each 0..1.</summary>
    public Vector4 Region
    {
        get => _region;
        set => Change(ref _region, value);
    }

    /// <summary>Multiplies the colour from <see cref="GradientTop"/> to <see cref="GradientBottom"/>.</summary>
    public bool Gradient
    {
        get => _gradient;
        set => Change(ref _gradient, value);
    }

    public Color GradientTop
    {
        get => _top;
        set => Change(ref _top, value);
    }

    public Color GradientBottom
    {
        get => _bottom;
        set => Change(ref _bottom, value);
    }

    /// <summary>Raised each time the sprite is drawn, with its own material, so that effects can set their values.</summary>
    public event Action<Material>? OnDraw;

    /// <summary>Takes the sprite's native size; its scale stays.</summary>
    public void MakePixelPerfect()
    {
        if (!TryPicture(out var picture))
            return;
        Width = (int)MathF.Round(picture.FullSize.X);
        Height = (int)MathF.Round(picture.FullSize.Y);
    }

    void IChecked.Check(Action<string> refuse) => CheckName(_spriteName, refuse);

    /// <summary>For blueprints: a name that the atlas lacks is a mistake there, though it only shows nothing in the game.</summary>
    internal void CheckName(string name, Action<string> refuse)
    {
        if (name.Length > 0 && _atlas != null && _atlas.Get(name) == null)
            refuse($"no sprite '{name}' in {_atlas.Name}");
    }

    internal override void Draw(Painter painter, Color32 tint)
    {
        if (OnDraw is { } listeners && Material.Live() is { } own)
            listeners(own);
        if (_atlas.Live() is { } atlas && atlas.Source.Version is var version && version != _atlasVersion)
        {
            _atlasVersion = version;
            MarkChanged();
        }
        base.Draw(painter, tint);
    }

    private protected override void Build(QuadMesh mesh)
    {
        if (!TryPicture(out var picture))
            return;
        var (bottom, top) = _gradient ? (Color * _bottom, Color * _top) : (Color, Color);
        ShapeBuilder.Add(mesh, picture, LocalRect, _shape, _fill, _fillAmount, _region, bottom, top);
    }

    private protected override Material? DrawnMaterial() => Material.Live() ?? _atlas.Live()?.Source.SpriteMaterial;

    private protected virtual bool TryPicture(out Picture picture)
    {
        picture = default;
        return _atlas.Live() is { } atlas && atlas.TryPicture(_spriteName, out picture);
    }
}
