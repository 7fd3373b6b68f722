/*
 * Holds the scaling values, the optional parent and the notch share used by the tooltip canvases,
 * loaded as one asset from a fixed resource path. ApplyTo copies the scaling values to a canvas
 * scaler, while HintEnvironment reads the parent itself and ScreenSafeArea the notch share.
 */
using System.Numerics;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>Settings of all canvas tooltips.</summary>
public sealed class HintProjectSettings : SettingsAsset
{
    private const string Path = "Hints/HintProjectSettings";

    /// <summary>
    /// Asks Resources on each read and throws when nothing is found, so callers need no null check.
    /// </summary>
    public static HintProjectSettings Instance => Resources.Load<HintProjectSettings>(Path)
        ?? throw new InvalidOperationException($"There is no {Path}");

    /// <summary>The environment's parent; the top of the scene without one.</summary>
    public Transform? EnvironmentOrigin { get; set; }

    public ScaleMode ScaleMode { get; init; } = ScaleMode.ScaleWithScreenSize;
    public float ScaleFactor { get; init; } = 1;
    public Vector2 ReferenceResolution { get; init; } = new(1600, 800);
    public ScreenMatchMode ScreenMatchMode { get; init; }
    public float MatchWidthOrHeight { get; init; }
    public PhysicalUnit PhysicalUnit { get; init; } = PhysicalUnit.Points;
    public float FallbackScreenDPI { get; init; } = 96;
    public float DefaultSpriteDPI { get; init; } = 96;
    public float ReferencePixelsPerUnit { get; init; } = 100;

    /// <summary>The share of a notch's width that tooltips keep clear of.</summary>
    public float SafeAreaModifier { get; init; } = 0.75f;

    /// <summary>
    /// A scaling value added above takes effect only once it is copied here as well.
    /// </summary>
    public void ApplyTo(CanvasScaler scaler)
    {
        scaler.ScaleMode = ScaleMode;
        scaler.ScaleFactor = ScaleFactor;
        scaler.ReferenceResolution = ReferenceResolution;
        scaler.ScreenMatchMode = ScreenMatchMode;
        scaler.MatchWidthOrHeight = MatchWidthOrHeight;
        scaler.PhysicalUnit = PhysicalUnit;
        scaler.FallbackScreenDpi = FallbackScreenDPI;
        scaler.DefaultSpriteDpi = DefaultSpriteDPI;
        scaler.ReferencePixelsPerUnit = ReferencePixelsPerUnit;
    }
}

public static class ScreenSafeArea
{
    /// <summary>
    /// Scales the safe area's left edge: 80 with the default modifier gives 60, and an edge at 0
    /// gives no offset.
    /// </summary>
    public static float GetNotchOffset() => Screen.SafeArea.X * HintProjectSettings.Instance.SafeAreaModifier;
}
