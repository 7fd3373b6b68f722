using System.Numerics;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>
/// Timings and shape of a burst of icons: they spring up, hover, then fly to the target one after another. Times are in seconds.
/// </summary>
public sealed class ResourceFlyEffectPreset : SettingsAsset
{
    /// <summary>Width and height of an icon.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Number of columns the icons are spread over; 0 means one per icon.</summary>
    public int Lanes { get; set; }

    // Distances from the start between which the icons hover.
    public float MaxRadius { get; set; } = 200;
    public float MinRadius { get; set; } = 100;

    // Step 1 goes up to the peak (the hovering point times PeakMult), step 2 back to the hovering point.
    public float Step1 { get; set; } = 0.15f;
    public Ease Step1Ease { get; set; } = Ease.OutCubic;
    public Vector2 PeakMult { get; set; } = new(0.66f, 1.5f);
    public float Step1ItemDelay { get; set; } = 0.02f;
    public float Step2 { get; set; } = 0.1f;
    public Ease Step2Ease { get; set; } = Ease.InCubic;

    public float BounceHalftime { get; set; } = 0.05f;

    /// <summary>Pause before the flight to the target.</summary>
    public float Delay { get; set; } = 0.2f;
    public float FlyTime { get; set; } = 0.3f;
    public Ease FlyEase { get; set; } = Ease.InCubic;

    /// <summary>All icons fly in a straight line, and MinRadius is ignored.</summary>
    public bool IgnoreDoubleTraceFly { get; set; }

    public bool EnableRotation { get; set; }

    /// <summary>Icons left of the start rotate the other way.</summary>
    public bool NegateRotationIfXIsLowerThanZero { get; set; }

    // Full turns, over the time until the icon hovers.
    public Curve XRotationCurve { get; set; } = Curve.Linear();
    public Curve YRotationCurve { get; set; } = Curve.Linear();
    public Curve ZRotationCurve { get; set; } = Curve.Linear();
}
