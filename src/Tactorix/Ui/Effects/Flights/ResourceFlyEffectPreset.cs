using System.Numerics;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>How a burst of icons flies: it springs up, hovers, and then goes to its target one after the other. Times are seconds.</summary>
public sealed class ResourceFlyEffectPreset : SettingsAsset
{
    /// <summary>Of one icon.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Columns that the icons spread over; 0 gives each its own.</summary>
    public int Lanes { get; set; }

    // The icons hover between these distances from the start.
    public float MaxRadius { get; set; } = 200;
    public float MinRadius { get; set; } = 100;

    // Up to the peak, which is the hovering point times PeakMult, and back to that point.
    public float Step1 { get; set; } = 0.15f;
    public Ease Step1Ease { get; set; } = Ease.OutCubic;
    public Vector2 PeakMult { get; set; } = new(0.66f, 1.5f);
    public float Step1ItemDelay { get; set; } = 0.02f;
    public float Step2 { get; set; } = 0.1f;
    public Ease Step2Ease { get; set; } = Ease.InCubic;

    public float BounceHalftime { get; set; } = 0.05f;

    /// <summary>Before they go on to the target.</summary>
    public float Delay { get; set; } = 0.2f;
    public float FlyTime { get; set; } = 0.3f;
    public Ease FlyEase { get; set; } = Ease.InCubic;

    /// <summary>All fly in a straight line, and may hover close to the start, too.</summary>
    public bool IgnoreDoubleTraceFly { get; set; }

    public bool EnableRotation { get; set; }

    /// <summary>Those to the left turn the other way.</summary>
    public bool NegateRotationIfXIsLowerThanZero { get; set; }

    // Whole turns over the time up to the hovering point.
    public Curve XRotationCurve { get; set; } = Curve.Linear();
    public Curve YRotationCurve { get; set; } = Curve.Linear();
    public Curve ZRotationCurve { get; set; } = Curve.Linear();
}
