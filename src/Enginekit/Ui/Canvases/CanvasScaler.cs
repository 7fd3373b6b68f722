using System.Numerics;

namespace Enginekit;

public enum ScaleMode
{
    ConstantPixelSize,
    ScaleWithScreenSize,
    ConstantPhysicalSize,
}

/// <summary>What a canvas does with a screen that has not the shape of its reference.</summary>
public enum ScreenMatchMode
{
    MatchWidthOrHeight,

    /// <summary>It gets larger than the reference, never smaller.</summary>
    Expand,

    /// <summary>It gets smaller than the reference, never larger.</summary>
    Shrink,
}

public enum PhysicalUnit
{
    Centimeters,
    Millimeters,
    Inches,
    Points,
    Picas,
}

/// <summary>Says how large the units of an outermost canvas are. Without one it is 1600 units wide.</summary>
public sealed class CanvasScaler : UiBehaviour
{
    private const float UsualPixelsPerUnit = 100;
    private static readonly Vector2 Reference = new(1600, 800);

    [field: Data] public ScaleMode ScaleMode { get; set; } = ScaleMode.ScaleWithScreenSize;

    /// <summary>Pixels for one unit of constant size.</summary>
    [field: Data] public float ScaleFactor { get; set; } = 1;

    /// <summary>The units that a screen of this shape has.</summary>
    [field: Data] public Vector2 ReferenceResolution { get; set; } = Reference;

    [field: Data] public ScreenMatchMode ScreenMatchMode { get; set; }

    /// <summary>Whether the reference's width (0) or height (1) holds on screens of another shape.</summary>
    [field: Data] public float MatchWidthOrHeight { get; set; }

    /// <summary>One unit of a canvas of constant physical size.</summary>
    [field: Data] public PhysicalUnit PhysicalUnit { get; set; } = PhysicalUnit.Points;

    /// <summary>Dots per inch, since desktop screens don't report theirs reliably.</summary>
    [field: Data] public float FallbackScreenDpi { get; set; } = 96;

    /// <summary>Dots per inch that sprites are made for; it sizes them on a canvas of constant physical size.</summary>
    [field: Data] public float DefaultSpriteDpi { get; set; } = 96;

    /// <summary>Pixels of a sprite for one unit, for sprites that are not part of a drawn atlas and have as many themselves.</summary>
    [field: Data] public float ReferencePixelsPerUnit { get; set; } = UsualPixelsPerUnit;

    internal static float PixelsPerUnit(CanvasScaler? scaler, Vector2 pixels)
    {
        if (scaler is not { Running: true })
            return pixels.X / Reference.X;
        if (scaler.ScaleMode != ScaleMode.ScaleWithScreenSize)
            return MathF.Max(scaler.ScaleMode == ScaleMode.ConstantPixelSize
                ? scaler.ScaleFactor
                : scaler.FallbackScreenDpi / UnitsPerInch(scaler.PhysicalUnit), 0.01f);
        var each = pixels / scaler.ReferenceResolution;
        return scaler.ScreenMatchMode switch
        {
            ScreenMatchMode.Expand => MathF.Min(each.X, each.Y),
            ScreenMatchMode.Shrink => MathF.Max(each.X, each.Y),
            _ => MathF.Pow(each.X, 1 - scaler.MatchWidthOrHeight) * MathF.Pow(each.Y, scaler.MatchWidthOrHeight),
        };
    }

    /// <summary>Units for one pixel of a sprite with one pixel per unit of its own.</summary>
    internal static float SpriteScale(SceneItem item) => item.GetInParents<CanvasScaler>() is not { } scaler ? UsualPixelsPerUnit
        : scaler.ScaleMode != ScaleMode.ConstantPhysicalSize ? scaler.ReferencePixelsPerUnit
        : scaler.ReferencePixelsPerUnit * UnitsPerInch(scaler.PhysicalUnit) / scaler.DefaultSpriteDpi;

    private static float UnitsPerInch(PhysicalUnit unit) => unit switch
    {
        PhysicalUnit.Centimeters => 2.54f,
        PhysicalUnit.Millimeters => 25.4f,
        PhysicalUnit.Inches => 1,
        PhysicalUnit.Picas => 6,
        _ => 72,
    };
}
