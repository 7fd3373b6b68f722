using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Services;

/// <summary>Makes the campaign's scene objects from their blueprints. Each feature adds its own in a file of its folder's name.</summary>
public partial interface IJourneyBlueprintFabric
{
    /// <summary>A new copy of the type's default blueprint.</summary>
    T CreateGridElement<T>(Transform parent, string? name = null)
        where T : SceneNode;

    /// <summary>Returns the element to its type's pool, or destroys it when there is none.</summary>
    void Push<T>(T element)
        where T : SceneNode;
}

/// <inheritdoc/>
public sealed partial class JourneyBlueprintFabric : IJourneyBlueprintFabric
{
    private const string Folder = "Blueprints/Journey/";

    public T CreateGridElement<T>(Transform parent, string? name = null)
        where T : SceneNode => Place(InstantiateHelper.InstantiateObject<T>(), typeof(T).Name, parent, name);

    public void Push<T>(T element)
        where T : SceneNode
    {
        if (InstantiateHelper.PoolExists(element.GetType()))
        {
            InstantiateHelper.Push(element);
            return;
        }
        element.Owner.SetActive(false); // it is destroyed at the end of the frame, and shall leave its layout now
        SceneObject.Destroy(element.Owner);
    }

    /// <summary>A new copy of the blueprint at this path below the campaign's folder.</summary>
    private static T Create<T>(string path, Transform parent, string? name = null)
        where T : SceneNode => Place(InstantiateHelper.InstantiateObject<T>(Folder + path), path, parent, name);

    private static T Place<T>(T? made, string what, Transform parent, string? name)
        where T : SceneNode
    {
        if (made == null)
            throw new InvalidOperationException($"The campaign has no blueprint for {what}");
        made.Transform.SetParent(parent, keepWorld: false);
        made.Transform.LocalScale = Vector3.One;
        made.Transform.LocalPosition = Vector3.Zero;
        if (!string.IsNullOrEmpty(name))
            made.Owner.Name = name;
        MyUtil.SetLayerRecursively(made.Owner, parent.Owner.Layer);
        made.Owner.SetActive(true);
        return made;
    }
}
