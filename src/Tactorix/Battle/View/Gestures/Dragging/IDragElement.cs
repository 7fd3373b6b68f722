using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>What the elements of both toolkits have in common.</summary>
public interface IDraggable<out TData>
{
    BoxCollider GetCollideElement();

    /// <param name="point">In the world.</param>
    bool Collided(Vector3 point);

    /// <summary>Null for an empty element, which can't be picked up.</summary>
    TData? GetData();
}

/// <summary>An element of widgets that <see cref="DragBehaviour{TElement,TData}"/> can carry.</summary>
public interface IDragElement<TData> : IDraggable<TData>
{
    UIScrollViewContent? GetDragScrollView();

    /// <summary>The element's own panel, if it has one.</summary>
    Panel? GetPanel();

    void Init(TData data);
}

/// <summary>An element on a canvas that <see cref="DragBehaviourCnvs{TElement,TData}"/> can carry.</summary>
public interface IDragElementCnvs<TData> : IDraggable<TData>
{
    /// <param name="flag">The element's own business; false for the copy that is carried.</param>
    void Init(TData data, bool flag);
}
