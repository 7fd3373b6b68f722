using System.Numerics;

namespace Enginekit;

public enum ScaleMode
{
    ConstantPixelSize,
    ScaleWithScreenSize,
    ConstantPhysicalSize,
}

/// <summary>Says how large the units of an outermost canvas are. Without one it is 1600 units wide.</summary>
public sealed class CanvasScaler : UiBehaviour
{
    private static readonly Vector2 Reference = new(1600, 800);

    [field: Data]
    public ScaleMode ScaleMode { get; set; } = ScaleMode.ScaleWithScreenSize;

    /// <summary>Pixels for one unit where the screen's size doesn't count.</summary>
    [field: Data]
    public float ScaleFactor { get; set; } = 1;

    /// <summary>The units that a screen of this shape has.</summary>
    [field: Data]
    public Vector2 ReferenceResolution { get; set; } = Reference;

    /// <summary>Whether the reference's width (0) or height (1) holds on screens of another shape.</summary>
    [field: Data]
    public float MatchWidthOrHeight { get; set; }

    internal static float PixelsPerUnit(CanvasScaler? scaler, Vector2 pixels)
    {
        if (scaler is not { Running: true })
            return pixels.X / Reference.X;
        if (scaler.ScaleMode != ScaleMode.ScaleWithScreenSize)
            return MathF.Max(scaler.ScaleFactor, 0.01f);
        var each = pixels / scaler.ReferenceResolution;
        return MathF.Pow(each.X, 1 - scaler.MatchWidthOrHeight) * MathF.Pow(each.Y, scaler.MatchWidthOrHeight);
    }
}
