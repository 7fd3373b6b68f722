using System.Reflection;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>Activates or deactivates the item and all its descendants, including inactive ones.</summary>
    public static void SetActiveRecursively(SceneItem go, bool active)
    {
        go.SetActive(active);
        for (var i = 0; i < go.Transform.ChildCount; i++)
            SetActiveRecursively(go.Transform[i].Owner, active);
    }

    /// <summary>Sets the render layer of the item and all its descendants.</summary>
    public static void SetLayerRecursively(SceneItem gObject, int _layer) => gObject.SetLayerWithChildren(_layer);

    /// <summary>The children are destroyed at the end of the frame; until then they are still counted and found.</summary>
    public static void DestroyAllChildren(Transform source)
    {
        for (var i = 0; i < source.ChildCount; i++)
            SceneObject.Destroy(source[i].Owner);
    }

    /// <summary>Clears the trail of an item that jumps to another place. The trail's settings stay.</summary>
    public static void Reset(TrailRenderer tRend) => tRend.Clear();

    /// <summary>The names of the object, its parent and its grandparent, as in "Top/Mid/Leaf".</summary>
    public static string GetFullObjectName(Transform trans)
    {
        var name = trans.Name;
        for (var up = trans.Parent; up != null && name.Count(c => c == '/') < 2; up = up.Parent)
            name = $"{up.Name}/{name}";
        return name;
    }
}

public static class AttributesExtensions
{
    /// <summary>The first such attribute declared on the type itself; inherited ones do not count.</summary>
    public static T? GetAttribute<T>(this Type target)
        where T : Attribute => target.GetCustomAttributes<T>(inherit: false).FirstOrDefault();

    /// <inheritdoc cref="GetAttribute{T}(Type)"/>
    public static T? GetAttribute<T>(this SceneNode target)
        where T : Attribute => target.GetType().GetAttribute<T>();
}
