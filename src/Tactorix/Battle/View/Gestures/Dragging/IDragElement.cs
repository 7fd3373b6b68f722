using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>Common interface of draggable elements of both toolkits.</summary>
public interface IDraggable<out TData>
{
    BoxCollider GetCollideElement();

    /// <param name="point">World position.</param>
    bool Collided(Vector3 point);

    /// <summary>Null for an empty element, which cannot be dragged.</summary>
    TData? GetData();
}

/// <summary>A widget element that <see cref="DragBehaviour{TElement,TData}"/> can drag.</summary>
public interface IDragElement<TData> : IDraggable<TData>
{
    UIScrollViewContent? GetDragScrollView();

    /// <summary>The element's own panel, if it has one.</summary>
    Panel? GetPanel();

    void Init(TData data);
}

/// <summary>A canvas element that <see cref="DragBehaviourCnvs{TElement,TData}"/> can drag.</summary>
public interface IDragElementCnvs<TData> : IDraggable<TData>
{
    /// <param name="flag">Interpreted by the element. False for the dragged copy.</param>
    void Init(TData data, bool flag);
}
