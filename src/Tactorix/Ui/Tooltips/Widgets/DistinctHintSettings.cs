using System.Numerics;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>The edge of a tooltip that carries its arrow.</summary>
public enum ArrowState
{
    Auto = 0,
    Top = 1,
    Left = 2,
    Right = 3,
    Bottom = 4,
}

/// <summary>On an origin: says where its <see cref="Hint"/> opens. The two body settings count only with a fixed arrow.</summary>
public sealed class DistinctHintSettings : SceneNode
{
    public ArrowState ArrowState { get; set; }

    /// <summary>The body lines up with it along the arrow's edge.</summary>
    public Transform? BodyStaticTransform { get; set; }

    /// <summary>Shifts the body along the arrow's edge.</summary>
    public float BodyRelativeOffset { get; set; }

    /// <summary>Shifts the whole tooltip.</summary>
    public Vector2 HintOffset { get; set; }

    internal void Apply()
    {
        if (ArrowState == ArrowState.Auto)
            return;
        Hint.ApplyCustomArrowState(Hint.GetPivotByArrowState(ArrowState));
        if (BodyStaticTransform != null)
            Hint.ApplyStaticBodyTransform(BodyStaticTransform);
        else if (MathF.Abs(BodyRelativeOffset) > HintGeometry.LeastBodyOffset)
            Hint.ApplyCustomContainerOffset(BodyRelativeOffset);
    }
}
