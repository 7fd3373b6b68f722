using System.Numerics;

namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>
/// Puts the body behind the arrow and slides it along the arrow's edge: onto the screen, or where a frozen source wants it.
/// </summary>
public sealed class AdjustBodyPositionStep(HintEnvironmentBase environment) : ImmediateStep(environment)
{
    protected override void Apply(HintRuntimeData data) => data.Body.AnchoredPosition = DefinePosition(data);

    /// <summary>Clamps the body's centre on one axis, between what the arrow's base allows and the zone. The upper limit wins.</summary>
    private static float Slide(float centre, float oneEnd, float otherEnd, float zoneMin, float zoneMax) =>
        MathF.Min(MathF.Max(centre, MathF.Max(MathF.Min(oneEnd, otherEnd), zoneMin)), MathF.Min(MathF.Max(oneEnd, otherEnd), zoneMax));

    private Vector2 DefinePosition(HintRuntimeData data)
    {
        var source = data.Source;
        var side = data.ArrowDirection;
        var toArrow = side.ToArrow();
        var tip = data.Arrow.AnchoredPosition;
        var half = data.Body.SizeDelta / 2;
        var centre = tip - toArrow * (half + new Vector2(data.Arrow.SizeDelta.Y));
        if (source.FreezeDefaultArrowDirection && source.BodyStaticTransform != null)
            return side.WithAlong(centre, side.Along(Environment.ToCanvas(source, source.BodyStaticTransform.Position)));
        if (source.FreezeDefaultArrowDirection && MathF.Abs(source.ArrowOffset) > HintGeometry.LeastBodyOffset)
            return centre + new Vector2(toArrow.Y, toArrow.X) * source.ArrowOffset;

        var zone = Environment.Zone(source.ApplySymmetricNotchOffset);
        var leftCorner = data.Arrow.Pivot.X * data.Arrow.SizeDelta.X;
        var rightCorner = data.Arrow.SizeDelta.X - leftCorner;
        var sign = toArrow.X + toArrow.Y;
        var at = side.Along(tip);
        var reach = side.Along(half);
        return side.WithAlong(centre, Slide(
            at, at - sign * (reach - rightCorner), at + sign * (reach - leftCorner),
            side.Along(zone.Min) + reach, side.Along(zone.Max) - reach));
    }
}
