namespace Tactorix.Ui.Tooltips.Universal;

/// <summary>The side of the body that carries the arrow.</summary>
[Flags]
public enum HintArrowDirection
{
    Top = 1,
    Left = 2,
    Right = 4,
    Bottom = 8,
    ArrowHorizontal = Left | Right,
    ArrowVertical = Top | Bottom,
}

/// <summary>The same, as a source's blueprint names it.</summary>
public enum HintSourceArrowDirection
{
    Top = 0,
    Left = 1,
    Right = 2,
    Bottom = 3,
}

internal static class HintDirections
{
    public static Tooltips.HintArrowDirection ToSide(this HintArrowDirection direction) => direction switch
    {
        HintArrowDirection.Left => Tooltips.HintArrowDirection.Left,
        HintArrowDirection.Right => Tooltips.HintArrowDirection.Right,
        HintArrowDirection.Bottom => Tooltips.HintArrowDirection.Bottom,
        _ => Tooltips.HintArrowDirection.Top,
    };
}
