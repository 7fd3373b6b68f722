namespace Enginekit;

/// <summary>A component of the canvas toolkit. Its item has a <see cref="RectTransform"/>.</summary>
public abstract class UiBehaviour : SceneNode
{
    /// <summary>Enabled, on an active item.</summary>
    public bool IsActive => Running;

    internal override Type? TransformType => typeof(RectTransform);
}
