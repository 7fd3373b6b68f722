namespace Tactorix.Foundation.EnumAssets;

public static class ScenicExtensions
{
    /// <summary>A component on a new item that has its class's name.</summary>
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

    /// <summary>The component of the item or of the nearest item above that has one.</summary>
    public static T? GetComponentAs<T>(this SceneItem? item)
        where T : SceneNode => item == null ? null : item.GetInParents<T>();

    /// <summary>As <see cref="GetComponentAs{T}"/>; where there is none, the item gets one.</summary>
    public static T AddMissingComponent<T>(this SceneItem item)
        where T : SceneNode
    {
        var found = item.GetComponentAs<T>();
        return found != null ? found : item.Add<T>();
    }
}
