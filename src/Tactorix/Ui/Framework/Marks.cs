namespace Tactorix.Ui.Framework;

// Not used yet. Marker components for items in blueprints, which do nothing.

/// <summary>A label that is tapped to be edited.</summary>
public sealed class LabelInputButtonElement : SceneNode;

/// <summary>An item in the place of a phone's notch.</summary>
public sealed class IPhoneXShifter : SceneNode;

/// <summary>Something that code which measures widgets may leave out.</summary>
public sealed class IgnoreWidgetBounds : SceneNodeExt;

/// <summary>The effect of a skill.</summary>
public sealed class SkillEffect : SceneNodeExt
{
    /// <summary>Seconds.</summary>
    public float duration { get; set; }
}
