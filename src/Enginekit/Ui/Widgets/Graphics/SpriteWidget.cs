using System.Numerics;

namespace Enginekit;

/// <summary>Shows a sprite of an atlas; nothing while the atlas has none of that name.</summary>
public class SpriteWidget : Widget, IChecked
{
    [Data] private WidgetAtlas? _atlas;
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

    [field: Data] public string SpriteName { get; set => Change(ref field, value ?? ""); } = "";

    [field: Data] public SpriteShape Shape { get; set => Change(ref field, value); }

    /// <summary>Which way a filled sprite grows.</summary>
    [field: Data] public Fill Fill { get; set => Change(ref field, value); }

    /// <summary>How much of a filled sprite shows; clamped to 0..1 only when it is drawn.</summary>
    [field: Data] public float FillAmount { get; set => Change(ref field, value); } = 1;

    /// <summary>The part that shows: left, bottom, right, top, each 0..1.</summary>
    [field: Data] public Vector4 Region { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    /// <summary>Multiplies the colour from <see cref="GradientTop"/> to <see cref="GradientBottom"/>.</summary>
    [field: Data] public bool Gradient { get; set => Change(ref field, value); }

    [field: Data] public Color GradientTop { get; set => Change(ref field, value); } = Color.White;

    [field: Data] public Color GradientBottom { get; set => Change(ref field, value); } = Color.White;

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

    void IChecked.Check(Action<string> refuse) => CheckName(SpriteName, refuse);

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
        var (bottom, top) = Gradient ? (Color * GradientBottom, Color * GradientTop) : (Color, Color);
        ShapeBuilder.Add(mesh, picture, LocalRect, Shape, Fill, FillAmount, Region, bottom, top);
    }

    private protected override Material? DrawnMaterial() => Material.Live() ?? _atlas.Live()?.Source.SpriteMaterial;

    private protected virtual bool TryPicture(out Picture picture)
    {
        picture = default;
        return _atlas.Live() is { } atlas && atlas.TryPicture(SpriteName, out picture);
    }
}
