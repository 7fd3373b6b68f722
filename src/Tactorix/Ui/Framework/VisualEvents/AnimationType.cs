namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>The property that an <see cref="EventAnimatorElement"/> animates. Blueprints name them.</summary>
public enum AnimationType
{
    Position = 0,
    Size = 1,
    SizeMult = 2,
    Rotation = 3,

    /// <summary>Of the panel on the item, otherwise of its widget.</summary>
    Alpha = 4,

    Color = 5,
    ParentRelativePosition = 6,

    /// <summary>Sideways with one ease and upwards with another: a curved way.</summary>
    DoubleTwinnedPosition = 7,

    ParentRelativeDoubleTwinnedPosition = 8,

    /// <summary>To where another object is.</summary>
    TransformPosition = 9,

    /// <summary>Everything below the item shows for the time of the animation.</summary>
    ObjectOnOff = 10,
}
