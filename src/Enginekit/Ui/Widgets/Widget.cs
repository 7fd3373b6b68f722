using System.Numerics;

namespace Enginekit;

/// <summary>
/// A rectangle of the widget toolkit. The nearest panel above draws it, in order of <see cref="Depth"/>, then of the hierarchy.
/// </summary>
public class Widget : WidgetRect
{
    private readonly QuadMesh _mesh = new();
    [Data] private int _width = 100, _height = 100, _depth;
    [Data] private Pivot _pivot = Pivot.Center;
    private bool _stale = true;

    /// <summary>Kept as given, also outside 0..1.</summary>
    [field: Data] public Color Color { get; set => Change(ref field, value); } = Color.White;

    /// <summary>The fourth part of <see cref="Color"/>.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    public int Width
    {
        get
        {
            Settle();
            return _width;
        }
        set => Change(ref _width, Math.Max(0, value));
    }

    public int Height
    {
        get
        {
            Settle();
            return _height;
        }
        set => Change(ref _height, Math.Max(0, value));
    }

    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth == value)
                return;
            _depth = value;
            PanelTree.MarkChanged();
        }
    }

    /// <summary>A new one leaves the rectangle where it is and moves the item. In a blueprint the item's place is the pivot's.</summary>
    public Pivot Pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value)
                return;
            var moved = (value.Point() - _pivot.Point()) * new Vector2(Width, Height);
            _pivot = value;
            MarkChanged();
            if (!Item.IsTemplate)
                Transform.LocalPosition += Vector3.Transform(new Vector3(moved, 0) * Transform.LocalScale, Transform.LocalRotation);
        }
    }

    /// <summary>Drawn with this material; without one with the atlas's or font's.</summary>
    [field: Data] public Material? Material { get; set; }

    internal override Rect LocalRect
    {
        get
        {
            Settle();
            var size = new Vector2(_width, _height);
            var corner = -_pivot.Point() * size;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>Place among the widgets of its panel: by the walk through the hierarchy.</summary>
    internal int Place { get; set; }

    /// <summary>Moves <see cref="Alpha"/> from where it is; the tween ends with the widget.</summary>
    public Tween FadeTo(float alpha, float time) => Tween.Float(() => Alpha, value => Alpha = value, alpha, time).SetTarget(this);

    /// <summary>Redraws the widget though none of its values has changed.</summary>
    public virtual void MarkChanged() => _stale = true;

    /// <param name="tint">Premultiplied.</param>
    internal virtual void Draw(Painter painter, Color32 tint)
    {
        if (_stale)
        {
            _stale = false;
            _mesh.Clear();
            Build(_mesh);
        }
        if (_mesh.Count > 0)
            _mesh.Draw(painter, Item.Transform.LocalToWorld, DrawnMaterial(), tint);
    }

    internal override void Resize(float? width, float? height)
    {
        if (width is { } w)
            Width = (int)MathF.Round(w);
        if (height is { } h)
            Height = (int)MathF.Round(h);
    }

    /// <summary>Makes the quads in the item's own space; a bare widget has none.</summary>
    private protected virtual void Build(QuadMesh mesh)
    {
    }

    private protected virtual Material? DrawnMaterial() => Material;

    /// <summary>Called before the size is read, for widgets whose size depends on their content.</summary>
    private protected virtual void Settle()
    {
    }

    private protected void SetSize(int width, int height) => (_width, _height) = (width, height);

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    protected override void OnEnabled() => PanelTree.MarkChanged();

    protected override void OnDisabled() => PanelTree.MarkChanged();
}
