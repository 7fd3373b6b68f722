using System.Numerics;
using static Tactorix.Ui.Tooltips.HintArrowDirection;

namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>
/// Chooses the side of the arrow, puts its tip on the element's edge and turns it. Lengths are canvas units from the screen's centre.
/// </summary>
public sealed class CalculateArrowDirectionStep(HintEnvironmentBase environment) : ImmediateStep(environment)
{
    private const float Rounding = 0.01f;

    /// <summary>The pivot that makes a tooltip grow out of its arrow's tip.</summary>
    public static Vector2 CalculatePivot(Vector2 arrowPoint, Vector2 screenSize) => arrowPoint / screenSize + new Vector2(0.5f);

    /// <summary>
    /// The arrow's tip for one side, and the part of the zone that the body can use with the arrow's whole base on its edge.
    /// </summary>
    public static (Rect Region, Vector2 Point) CalculateArrowPosition(
        HintArrowDirection side, Rect source, Vector2 body, Vector2 arrow, float arrowPivotX, Vector2 offset, bool isRelative, Rect zone)
    {
        var p = side.TipOn(source) + (!isRelative ? offset : side switch
        {
            Top => offset,
            Left => new(-offset.Y, -offset.X),
            Right => new(offset.Y, offset.X),
            _ => -offset,
        });
        var near = arrowPivotX * arrow.X;
        var far = arrow.X - near;
        var region = side switch
        {
            Top => new Rect(p.X + far - body.X, p.Y - arrow.Y - body.Y, 2 * body.X - arrow.X, body.Y),
            Left => new Rect(p.X + arrow.Y, p.Y + far - body.Y, body.X, 2 * body.Y - arrow.X),
            Right => new Rect(p.X - arrow.Y - body.X, p.Y + near - body.Y, body.X, 2 * body.Y - arrow.X),
            _ => new Rect(p.X + near - body.X, p.Y + arrow.Y, 2 * body.X - arrow.X, body.Y),
        };
        var min = Vector2.Max(region.Min, zone.Min);
        return (Rect.FromMinMax(min, Vector2.Max(min, Vector2.Min(region.Max, zone.Max))), p);
    }

    protected override void Apply(HintRuntimeData data)
    {
        var source = data.Source;
        var element = ElementRect(data);
        var body = data.Body.SizeDelta;
        var zone = Environment.Zone(source.ApplySymmetricNotchOffset);
        var side = source.DefaultArrowDirection;
        if (!source.FreezeDefaultArrowDirection)
        {
            // In a corner the arrow's base fits nowhere: then take a side where at least the body stays on the screen.
            side = side.FirstThat(other => Spare(other) is { X: >= -Rounding, Y: >= -Rounding })
                ?? side.FirstThat(other => (other.IsVertical() ? Spare(other).Y : Spare(other).X) >= -Rounding)
                ?? side;
        }
        var point = Calculate(side).Point;
        data.Arrow.AnchoredPosition = point;
        data.Arrow.LocalEuler = new(0, 0, side.ArrowRotation());
        data.InstanceRect.Pivot = CalculatePivot(point, Environment.Size);
        data.InstanceRect.SizeDelta = Vector2.Zero;
        data.InstanceRect.AnchoredPosition = Vector2.Zero;
        data.SetArrowDirection(side);

        (Rect Region, Vector2 Point) Calculate(HintArrowDirection other) => CalculateArrowPosition(
            other, element, body, data.Arrow.SizeDelta, data.Arrow.Pivot.X,
            source.Offset / Environment.PixelsPerUnit, source.OffsetIsRelative, zone);

        Vector2 Spare(HintArrowDirection other) => Calculate(other).Region.Size - body;
    }

    private Rect ElementRect(HintRuntimeData data)
    {
        var world = HintGeometry.WorldRect(data.SourceRect);
        var depth = data.SourceRect.Position.Z;
        return Rect.FromMinMax(
            Environment.ToCanvas(data.Source, new(world.Min, depth)), Environment.ToCanvas(data.Source, new(world.Max, depth)));
    }
}
