using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Scales its item by the shape of the screen, and can move it on narrow ones.</summary>
public sealed class ScreenRatioScaler : SceneNode
{
    private Vector3? _widePosition;

    public float scale16X9 { get; set; } = 1;
    public float scale16X10 { get; set; } = 1;
    public float scale4X3 { get; set; } = 1;

    public float ratio16X8 { get; set; } = 2;
    public float ratio16X9 { get; set; } = 16 / 9f;
    public float ratio16X10 { get; set; } = 1.6f;
    public float ratio4X3 { get; set; } = ResizeUtils.NarrowScreenRatio;

    /// <summary>The item's position at 4:3 and narrower, if <see cref="applyPosition"/> is on.</summary>
    public Vector3 position4X3 { get; set; }

    public bool applyPosition { get; set; }

    /// <summary>Moves evenly from the item's own place, which is right at 2:1, to <see cref="position4X3"/>.</summary>
    public bool interpolate3By4Position { get; set; }

    public bool RunOnAwake { get; set; } = true;
    public bool RunOnStart { get; set; }

    /// <summary>Width by height of the screen.</summary>
    public static float CurrentRatio() => ResizeUtils.GetScreenAspectRatio();

    public float GetScale(float curRatio)
    {
        if (curRatio >= ratio16X9)
            return scale16X9;
        if (curRatio <= ratio4X3)
            return scale4X3;
        return curRatio > ratio16X10
            ? float.Lerp(scale16X10, scale16X9, (curRatio - ratio16X10) / (ratio16X9 - ratio16X10))
            : float.Lerp(scale4X3, scale16X10, (curRatio - ratio4X3) / (ratio16X10 - ratio4X3));
    }

    public float GetScaledValue(float value) => value * GetScale(CurrentRatio());

    public Vector2 GetScaledValue(Vector2 value) => value * GetScale(CurrentRatio());

    public void Resize()
    {
        var scale = GetScale(CurrentRatio());
        Transform.LocalScale = new(scale, scale, 1);
        if (applyPosition && CurrentRatio() <= ratio4X3)
            Transform.LocalPosition = position4X3;
        else if (interpolate3By4Position)
            Apply3By4PositionInterpolation();
    }

    public void Apply3By4PositionInterpolation()
    {
        var wide = _widePosition ??= Transform.LocalPosition; // however often the screen changes
        var part = Math.Clamp((CurrentRatio() - ratio4X3) / (ratio16X8 - ratio4X3), 0, 1);
        Transform.LocalPosition = Vector3.Lerp(position4X3, wide, part) with { Z = part < 1 ? 0 : wide.Z };
    }

    protected override void OnCreated()
    {
        if (RunOnAwake)
            Resize();
    }

    protected override void OnStarted()
    {
        if (RunOnStart)
            Resize();
    }
}

/// <summary>Gives a widget another left edge on narrow screens.</summary>
/// <remarks>Not used yet. For widgets that would lie over another on narrow screens.</remarks>
public sealed class ScreenRatioWidgetScaler : SceneNode
{
    // From the blueprint.
    private readonly float ratio4X3 = ResizeUtils.NarrowScreenRatio;
    private readonly int leftAnchorAbsolute4x3;
    private Widget widget = null!;

    protected override void OnCreated()
    {
        if (ResizeUtils.GetScreenAspectRatio() <= ratio4X3)
            widget.Anchors.Left.Absolute = leftAnchorAbsolute4x3;
    }
}
