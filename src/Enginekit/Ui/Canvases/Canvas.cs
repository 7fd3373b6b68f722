using System.Numerics;

namespace Enginekit;

/// <summary>How a canvas is placed. All of ours are drawn by a camera; the other modes exist for code that reads them.</summary>
public enum RenderMode
{
    Overlay,
    Camera,
    World,
}

/// <summary>
/// Draws the graphics below it in the order of the hierarchy, as one unit. A canvas without another one above fills its camera's view;
/// one inside another belongs to that, unless it overrides the sorting.
/// </summary>
public sealed class Canvas : UiBehaviour, IDrawn, IUiLayer
{
    private readonly List<Graphic> _graphics = [];
    [Data] private int _order;
    [Data] private bool _override;
    private Canvas? _above;
    private int _aboveVersion = -1;
    private CanvasScaler? _scaler;

    public bool OverrideSorting
    {
        get => _override;
        set
        {
            _override = value;
            CanvasTree.MarkChanged();
        }
    }

    /// <summary>Shares one order with panels and renderers. Inside another canvas it counts once the sorting is overridden.</summary>
    public int SortingOrder
    {
        get => Sorts ? _order : Above!.SortingOrder;
        set => _order = value;
    }

    [field: Data] public RenderMode RenderMode { get; set; } = RenderMode.Camera;

    /// <summary>The camera whose view an outermost canvas fills. By default the first one that draws the canvas's layer.</summary>
    [field: Data] public Camera? WorldCamera { get; set; }

    /// <summary>Distance from the camera.</summary>
    [field: Data] public float PlaneDistance { get; set; } = 100;

    /// <summary>The part of the window that the canvas fills, in pixels from the bottom left.</summary>
    public Rect PixelRect => new(0, 0, Math.Max(1, Engine.Host.Width), Math.Max(1, Engine.Host.Height));

    internal RectTransform Rect => (RectTransform)Item.Transform;

    /// <summary>The next canvas upwards.</summary>
    internal Canvas? Above
    {
        get
        {
            if (_aboveVersion != CanvasTree.Version)
            {
                _aboveVersion = CanvasTree.Version;
                _above = Item.Transform.Parent is { } up ? up.Item.GetInParents<Canvas>() : null;
            }
            return _above;
        }
    }

    /// <summary>Draws its graphics itself.</summary>
    internal bool Sorts => _override || Above == null;

    /// <summary>In order of drawing; filled by <see cref="CanvasTree"/>.</summary>
    internal List<Graphic> Graphics => _graphics;

    /// <summary>The camera that shows the canvas.</summary>
    public Camera? Camera => Above is { } up ? up.Camera : WorldCamera.Live() is { } own ? own : FirstCamera();

    DrawRank IDrawn.Rank => DrawRank.Canvas;
    bool IDrawn.Listed { get; set; }

    /// <summary>Brings the layouts of all canvases up to date, so that sizes and places can be read.</summary>
    public static void UpdateAll() => CanvasTree.UpdateLayouts();

    /// <summary>Fits position, size and scale to the camera, unless the canvas is inside another one.</summary>
    internal void Fit()
    {
        if (RenderMode == RenderMode.World || Above != null || Camera is not { } camera)
            return;
        var pixels = PixelRect.Size;
        var units = pixels / CanvasScaler.PixelsPerUnit(_scaler.Live() is { } known ? known : _scaler = Item.Get<CanvasScaler>(), pixels);
        var left = camera.ViewportToWorld(new(0, 0.5f, PlaneDistance));
        var right = camera.ViewportToWorld(new(1, 0.5f, PlaneDistance));
        var scale = Vector3.Distance(left, right) / units.X;
        var rect = Rect;
        rect.SetSize(Axis.Horizontal, units.X);
        rect.SetSize(Axis.Vertical, units.Y);
        var turn = camera.Transform.Rotation;
        var at = (left + right) / 2 + Vector3.Transform(new Vector3((rect.Pivot - new Vector2(0.5f)) * units * scale, 0), turn);
        if (Vector3.Distance(rect.LossyScale, new(scale)) > scale * 1e-5f && rect.Parent is var up)
            rect.LocalScale = Share(scale, up == null ? Vector3.One : up.LossyScale);
        if (MathF.Abs(Quaternion.Dot(rect.Rotation, turn)) < 1 - 1e-6f)
            rect.Rotation = turn;
        if (Vector3.Distance(rect.Position, at) > scale * 1e-2f)
            rect.Position = at;
    }

    void IDrawn.Draw(Painter painter)
    {
        ClipNode? clip = null;
        foreach (var graphic in _graphics)
        {
            var alpha = graphic.Around.Group.Live() is { } group ? Math.Clamp(group.FinalAlpha, 0, 1) : 1;
            if (alpha <= 0 || !graphic.Running)
                continue;
            if (!ReferenceEquals(clip, graphic.Around.Clip))
                ClipNode.Change(ref clip, graphic.Around.Clip, painter);
            if (clip.Live() is { } cut && !cut.Shows(graphic))
                continue;
            painter.Overlay = graphic.Around.Effect.Live() is { } effect ? effect.Look : null;
            graphic.Draw(painter, new Color(alpha, alpha, alpha, alpha));
        }
        painter.Overlay = null;
        ClipNode.Change(ref clip, null, painter);
    }

    protected override void OnEnabled()
    {
        CanvasTree.Add(this);
        Drawing.Add(this);
        Fit();
    }

    protected override void OnDisabled() => CanvasTree.Remove(this);

    private static Vector3 Share(float scale, Vector3 above) =>
        new(above.X == 0 ? 0 : scale / above.X, above.Y == 0 ? 0 : scale / above.Y, above.Z == 0 ? 0 : scale / above.Z);

    private Camera? FirstCamera()
    {
        foreach (var camera in Enginekit.Camera.InOrder)
        {
            if ((camera.CullingMask & 1 << Item.Layer) != 0)
                return camera;
        }
        return null;
    }
}
