using System.Numerics;

namespace Enginekit;

/// <summary>Draws a band behind its item as it moves. It restarts whenever it is enabled.</summary>
public sealed class TrailRenderer : Renderer
{
    private const int Points = 48;
    private static readonly List<TrailRenderer> Active = [];

    private readonly TrailPoint[] _way = new TrailPoint[Points];
    private int _count;

    /// <summary>Seconds that the band reaches back.</summary>
    [Data] public float time = 0.5f;

    /// <summary>Units of the item.</summary>
    [Data] public float startWidth = 10;

    [Data] public float endWidth;

    /// <summary>From the item (0) to the end (1), in place of the two widths.</summary>
    [Data] public Curve? widthCurve;

    [Data] public Color startColor = Color.White;
    [Data] public Color endColor = Color.White.WithAlpha(0);

    /// <summary>In place of the two colours.</summary>
    [Data] public Gradient? colorGradient;

    /// <summary>Adds light instead of covering.</summary>
    [field: Data] public bool Additive { get; set; }

    /// <summary>Laid along the band; without one and without a material's picture it is plain.</summary>
    [field: Data] public Sprite? Sprite { get; set; }

    /// <summary>Removes the trail. A new one starts at the item's next position.</summary>
    public void Clear() => _count = 0;

    internal static void StepAll()
    {
        for (var i = Active.Count - 1; i >= 0; i--)
        {
            var trail = Active[i];
            trail._count = trail.time > 0
                ? Ribbon.Follow(trail._way, trail._count, trail.Item.Transform.Position, Time.Now, trail.time)
                : 0;
        }
    }

    internal static void Reset() => Active.Clear();

    internal override void Draw(Painter painter)
    {
        if (_count == 0 || time <= 0)
            return;
        var sprite = Sprite.Live();
        painter.Use(SharedMaterial, Override, sprite?.Texture);
        Ribbon.Draw(
            painter, _way.AsSpan(0, _count), Item.Transform.Position, Time.Now,
            time, new Look(this), Matrix4x4.Identity, sprite?.Uv ?? new(0, 0, 1, 1));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Clear();
        Active.Add(this);
    }

    protected override void OnDisabled() => Active.Remove(this);

    private readonly struct Look(TrailRenderer trail) : IRibbonLook
    {
        private readonly float _scale = MathF.Abs(trail.Item.Transform.LossyScale.Y);

        public float WidthAt(float share) =>
            _scale * (trail.widthCurve?.At(share) ?? trail.startWidth + (trail.endWidth - trail.startWidth) * share);

        public Color32 ColorAt(float share)
        {
            var color = (trail.colorGradient?.At(share) ?? Color.Lerp(trail.startColor, trail.endColor, share)).Premultiplied();
            return trail.Additive ? color with { A = 0 } : color;
        }
    }
}
