namespace Enginekit;

/// <summary>Makes copies of templates and of live items.</summary>
public static class Blueprint
{
    /// <summary>
    /// A deep copy with the source's name and local placement, at the root of the active scene or below <paramref name="parent"/>.
    /// An active copy is created and enabled inside this call. Only fields that its blueprint names or
    /// <see cref="DataAttribute"/> marks are copied.
    /// </summary>
    public static SceneItem Clone(SceneItem source, Transform? parent = null, bool keepWorld = false)
    {
        var copy = new Copier().CopyTree(source, null);
        Place(source, copy, parent, keepWorld);
        return copy;
    }

    /// <summary>Copies the component's whole item and gives the copy's component.</summary>
    public static T Clone<T>(T source, Transform? parent = null, bool keepWorld = false) where T : SceneNode
    {
        var copier = new Copier();
        var copy = copier.CopyTree(source.Owner, null);
        var node = (T)copier.Copy(source)!;
        Place(source.Owner, copy, parent, keepWorld);
        return node;
    }

    private static void Place(SceneItem source, SceneItem copy, Transform? parent, bool keepWorld)
    {
        if (keepWorld)
            copy.Transform.TakeWorldPlace(source.Transform);
        if (parent != null)
        {
            copy.Transform.SetParent(parent, keepWorld);
            return;
        }
        copy.MoveTo(Scenes.Active);
        copy.Wake();
    }
}
