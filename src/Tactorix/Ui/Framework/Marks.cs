namespace Tactorix.Ui.Framework;

// Components that blueprints put on their items to say something about them. They do nothing.

/// <summary>A label that is tapped to be edited.</summary>
public sealed class LabelInputButtonElement : SceneNode;

/// <summary>Something that lies where phones have their notch.</summary>
public sealed class IPhoneXShifter : SceneNode;

/// <summary>Something that code which measures widgets may leave out.</summary>
public sealed class IgnoreWidgetBounds : SceneNodeExt;

/// <summary>The effect of a skill.</summary>
public sealed class SkillEffect : SceneNodeExt
{
    /// <summary>Seconds.</summary>
    public float duration { get; set; }
}
