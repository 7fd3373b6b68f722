namespace Enginekit;

/// <summary>Something that a canvas draws in the place of its rectangle.</summary>
public abstract class Graphic : UiBehaviour
{
    private readonly QuadMesh _mesh = new();
    private QuadMesh? _changed; // the same after the item's gradient
    private Rect _built;
    private bool _stale = true;

    /// <summary>Kept as given, also outside 0..1.</summary>
    [field: Data] public Color Color { get; set => Change(ref field, value); } = Color.White;

    [field: Data] public Material? Material { get; set; }

    /// <summary>Whether the pointer finds it. What it finds covers whatever lies behind in canvases.</summary>
    [field: Data] public bool RaycastTarget { get; set; } = true;

    public RectTransform Rect => (RectTransform)Item.Transform;

    internal Surroundings Around { get; set; }

    /// <summary>The effect on the same item, while it is enabled.</summary>
    internal MeshGradient? Gradient { get; set; }

    /// <summary>Redraws it even if none of its values has changed.</summary>
    public virtual void SetDirty() => _stale = true;

    /// <param name="tint">Premultiplied.</param>
    internal virtual void Draw(Painter painter, Color32 tint)
    {
        var rect = Rect.Rect;
        if (_stale || rect != _built)
        {
            _stale = false;
            _built = rect;
            _mesh.Clear();
            if (Color.A > 0)
                Build(_mesh, rect);
            if (Gradient.Live() is { } gradient)
                gradient.Apply(_mesh, _changed ??= new());
        }
        var mesh = Gradient == null ? _mesh : _changed!;
        if (mesh.Count == 0)
            return;
        var toWorld = Item.Transform.LocalToWorld;
        if (Material is { Shader.NeedsFrame: true })
            painter.Frame = painter.PixelsOf(toWorld, rect);
        mesh.Draw(painter, toWorld, Material, tint);
    }

    /// <summary>Makes the quads in the item's own space.</summary>
    private protected virtual void Build(QuadMesh mesh, Rect rect)
    {
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        SetDirty();
    }

    protected override void OnEnabled()
    {
        if (Gradient == null && Item.Get<MeshGradient>() is { Running: true } gradient)
            gradient.Attach();
        CanvasTree.MarkChanged();
    }

    protected override void OnDisabled() => CanvasTree.MarkChanged();
}
