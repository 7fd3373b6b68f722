namespace Tactorix.Assets.Pools;

/// <summary>A pool of components, each with its item.</summary>
public sealed class ComponentsPool(Transform root, SceneNode t, int size, bool allowGrow)
    : ScenePool<SceneNode>(root, t, size, allowGrow, changeLayer: true)
{
    protected override SceneItem ItemOf(SceneNode o) => o.Owner;

    protected override SceneNode Copy() => Blueprint.Clone(Template);
}
