using System.Numerics;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>A widget tooltip beside its element, in the units of the GUI layer.</summary>
/// <param name="Point">What the arrow aims at; its tip stops at the element's edge.</param>
/// <param name="Arrow">Width and length.</param>
internal readonly record struct HintPlacement(Rect Screen, Rect Element, Vector2 Point, Vector2 Body, Vector2 Arrow)
{
    public static Rect ElementAt(SceneItem origin, Vector2 offset)
    {
        var rect = HintGeometry.WorldRect(origin.Transform);
        return Rect.FromMinMax(rect.Min + offset, rect.Max + offset);
    }

    /// <summary>The chosen side, unless the body would leave the screen there and fits on another.</summary>
    public HintArrowDirection WithRoom(HintArrowDirection chosen) => chosen.FirstThat(HasRoom) ?? chosen;

    /// <summary>The body's centre, at the arrow's length from the element.</summary>
    public Vector2 BodyCentre(HintArrowDirection side, float along) =>
        side.WithAlong(side.TipOn(Element) - side.ToArrow() * (Body / 2 + new Vector2(Arrow.Y)), along);

    /// <summary>The arrow's tip, moved as little as keeps its base off the body's round corners.</summary>
    public Vector2 Tip(HintArrowDirection side, Vector2 bodyCentre)
    {
        var play = Play(side);
        return side.WithAlong(
            side.TipOn(Element), Math.Clamp(side.Along(Point), side.Along(bodyCentre) - play, side.Along(bodyCentre) + play));
    }

    /// <summary>Limits the body's centre along the arrow's edge to where the arrow can still reach the element.</summary>
    public float WithinReach(HintArrowDirection side, float along) =>
        Math.Clamp(along, side.Along(Element.Min) - Play(side), side.Along(Element.Max) + Play(side));

    /// <summary>Moves a body that would leave the screen back onto it.</summary>
    public Vector2 OnScreen(Vector2 bodyCentre) => Vector2.Min(Vector2.Max(bodyCentre, Screen.Min + Body / 2), Screen.Max - Body / 2);

    /// <summary>How far the arrow may sit from the middle of its edge.</summary>
    private float Play(HintArrowDirection side) => MathF.Max(0, side.Along(Body) / 2 - Arrow.X);

    private bool HasRoom(HintArrowDirection side)
    {
        var centre = BodyCentre(side, side.Along(Screen.Min + Screen.Max) / 2);
        return Vector2.Distance(OnScreen(centre), centre) < 0.01f;
    }
}
