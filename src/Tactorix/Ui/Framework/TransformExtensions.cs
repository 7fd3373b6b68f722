namespace Tactorix.Ui.Framework;

public static partial class TransformExtensions
{
    /// <summary>The names from the scene's root down to this object, joined by "/".</summary>
    public static string GetHierarchyPath(this Transform transform) =>
        transform.Parent is { } parent ? parent.GetHierarchyPath() + "/" + transform.Name : transform.Name;
}
