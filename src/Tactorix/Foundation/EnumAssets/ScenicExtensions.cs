namespace Tactorix.Foundation.EnumAssets;

public static class ScenicExtensions
{
    /// <summary>Creates an item named after the component's class, with the component on it.</summary>
    public static T MakeComponent<T>()
        where T : SceneNode => new SceneItem(typeof(T).Name).Add<T>();

    /// <inheritdoc cref="MakeComponent{T}"/>
    public static T AddChild<T>(this SceneNode parent)
        where T : SceneNode
    {
        var child = MakeComponent<T>();
        child.Transform.Parent = parent.Transform;
        return child;
    }

    /// <summary>The component of the item or of its nearest ancestor that has one.</summary>
    public static T? GetComponentAs<T>(this SceneItem? item)
        where T : SceneNode => item == null ? null : item.GetInParents<T>();

    /// <summary>The same as <see cref="GetComponentAs{T}"/>, but adds the component to the item when there is none.</summary>
    public static T AddMissingComponent<T>(this SceneItem item)
        where T : SceneNode
    {
        var found = item.GetComponentAs<T>();
        return found != null ? found : item.Add<T>();
    }
}
