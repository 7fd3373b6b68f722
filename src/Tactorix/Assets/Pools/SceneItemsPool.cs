using System.Collections;

namespace Tactorix.Assets.Pools;

/// <summary>A pool of plain items.</summary>
public sealed class SceneItemsPool(Transform root, SceneItem t, int size, bool allowGrow, bool changeLayer)
    : ScenePool<SceneItem>(root, t, size, allowGrow, changeLayer)
{
    public SceneItem GetBlueprint() => Template;

    /// <summary>A routine that destroys the parked objects, one per frame.</summary>
    public IEnumerator DestroyPool()
    {
        while (HasObject())
        {
            SceneObject.Destroy(GetObject());
            yield return null;
        }
    }

    protected override SceneItem ItemOf(SceneItem o) => o;

    protected override SceneItem Copy() => Blueprint.Clone(Template);
}
