using System.Numerics;

namespace Enginekit;

/// <summary>Draws the widgets below it, up to the next panel, as one unit at its depth.</summary>
public sealed class Panel : WidgetRect, IDrawn, IClips, IUiLayer
{
    private readonly List<Widget> _widgets = [];
    [Data] private int _delta;
    [Data] private Vector4? _clipRegion;
    private Panel? _parent;
    private int _parentVersion = -1;
    private Material? _grayscale;
    private bool _clips;

    /// <summary>The effective number. A child's follows its parent's; writing it changes <see cref="DepthDelta"/>.</summary>
    public int Depth
    {
        get => Base + _delta;
        set => _delta = value - Base;
    }

    /// <summary>What the panel adds to its parent's depth.</summary>
    public int DepthDelta
    {
        get => _delta;
        set => _delta = value;
    }

    /// <summary>Lies relative to the panel above it, if there is one.</summary>
    [field: Data] public bool IsChild { get; set; } = true;

    public int SortingOrder => Depth;

    [field: Data] public float Alpha { get; set; } = 1;

    /// <summary>With the alpha of all panels above.</summary>
    public float FinalAlpha => Parent is { } up ? Alpha * up.FinalAlpha : Alpha;

    /// <summary>Cuts everything below to a rectangle: centre and size. Null cuts nothing.</summary>
    public Vector4? ClipRegion
    {
        get => _clipRegion;
        set
        {
            _clipRegion = value;
            CountClip(Running && value != null);
        }
    }

    /// <summary>Moves the clip region without changing it.</summary>
    [field: Data] public Vector2 ClipOffset { get; set; }

    /// <summary>Width of the region's fading edges.</summary>
    [field: Data] public Vector2 ClipSoftness { get; set; }

    /// <summary>Applied to everything that this panel and the panels below it draw.</summary>
    [field: Data] public Material? Effect { get; set; }

    /// <summary>The panel above, also while it is switched off.</summary>
    internal Panel? Parent
    {
        get
        {
            if (_parentVersion != PanelTree.Version)
            {
                _parentVersion = PanelTree.Version;
                _parent = Item.Transform.Parent is { } up ? up.Item.GetInParents<Panel>() : null;
            }
            return _parent;
        }
    }

    /// <summary>In order of drawing.</summary>
    internal List<Widget> Widgets => _widgets;

    /// <summary>Without a clip region a panel is as large as the screen.</summary>
    internal override Rect LocalRect => ClipRect ?? ScreenRect();

    internal Rect? ClipRect => _clipRegion is { } c ? new Rect(c.X + ClipOffset.X - c.Z / 2, c.Y + ClipOffset.Y - c.W / 2, c.Z, c.W) : null;

    DrawRank IDrawn.Rank => DrawRank.Panel;
    bool IDrawn.Listed { get; set; }

    private int Base => IsChild && Parent is { } up ? up.Depth : 0;

    private Material? Overlay => Effect.Live() ?? _grayscale.Live() ?? Parent.Live()?.Overlay;

    /// <summary>Moves <see cref="Alpha"/> from where it is; the tween ends with the panel.</summary>
    public Tween FadeTo(float alpha, float time) => Tween.Float(() => Alpha, value => Alpha = value, alpha, time).SetTarget(this);

    /// <summary>Collects the panel's widgets again at the end of the frame.</summary>
    public void Refresh() => PanelTree.MarkChanged();

    /// <summary>For code that has moved the panel under another one; the panel notices it by itself.</summary>
    public void ParentChanged() => PanelTree.MarkChanged();

    /// <summary>Takes the colour out of the whole panel, wholly at strength 1, and tints what remains.</summary>
    public void ApplyGrayscale(float strength, Color tint)
    {
        if (_grayscale == null)
            _grayscale = new(Shader.Find("Widgets/TransparentColoured")!) { Name = "Grayscale" };
        _grayscale.SetKeyword("GRAYSCALE_ON", true);
        _grayscale.Set("_GrayscaleEffectAmount", strength);
        _grayscale.Set("_GrayscaleColor", tint);
    }

    /// <summary>Removes the panel's effect and its greyness.</summary>
    public void ResetEffects() => (_grayscale, Effect) = (null, null);

    void IClips.Clip(Painter painter)
    {
        if (ClipRect is { } clip)
            painter.PushClip(Item.Transform.LocalToWorld, clip, ClipSoftness);
    }

    bool IClips.Shows(Vector3 at)
    {
        var local = Item.Transform.ToLocal(at);
        return ClipRect is not { } clip || clip.Contains(new(local.X, local.Y));
    }

    void IDrawn.Draw(Painter painter)
    {
        var alpha = Math.Clamp(FinalAlpha, 0, 1);
        if (alpha <= 0 || _widgets.Count == 0)
            return;
        if (Overlay is { } overlay)
        {
            painter.Overlay = overlay;
            painter.Frame = PixelsOfWidgets(painter);
        }
        var clipped = _clipRegion != null;
        ((IClips)this).Clip(painter);
        Color32 tint = new Color(alpha, alpha, alpha, alpha);
        foreach (var widget in _widgets)
        {
            if (widget.Running && widget.Color.A > 0 && IsSeen(widget))
                widget.Draw(painter, tint);
        }
        if (clipped)
            painter.PopClip();
    }

    internal override void Resize(float? width, float? height)
    {
        if (_clipRegion is { } c)
            ClipRegion = new(c.X, c.Y, MathF.Round(width ?? c.Z), MathF.Round(height ?? c.W));
    }

    protected override void OnEnabled()
    {
        CountClip(_clipRegion != null);
        PanelTree.Add(this);
        Drawing.Add(this);
    }

    protected override void OnDisabled()
    {
        CountClip(false);
        PanelTree.Remove(this);
    }

    /// <summary>False for what the clip region cuts off wholly: the rows of a long list.</summary>
    private bool IsSeen(Widget widget) =>
        ClipRect is not { } clip || Overlaps.In(clip, Item.Transform, widget.LocalRect, widget.Item.Transform);

    private Rect ScreenRect()
    {
        if (Item.GetInParents<UIRoot>() is not { } root)
            return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        root.WorldCorners(corners);
        var min = Item.Transform.ToLocal(corners[0]);
        var max = Item.Transform.ToLocal(corners[2]);
        return Rect.FromMinMax(new(min.X, min.Y), new(max.X, max.Y));
    }

    private Vector4 PixelsOfWidgets(Painter painter)
    {
        var all = new Vector4(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        foreach (var widget in _widgets)
        {
            var p = painter.PixelsOf(widget.Item.Transform.LocalToWorld, widget.LocalRect);
            all = new(MathF.Min(all.X, p.X), MathF.Min(all.Y, p.Y), MathF.Max(all.Z, p.Z), MathF.Max(all.W, p.W));
        }
        return all;
    }

    /// <summary>The search for clips is skipped while there are none.</summary>
    private void CountClip(bool on)
    {
        if (_clips == on)
            return;
        _clips = on;
        Drawing.Clippers += on ? 1 : -1;
    }
}
