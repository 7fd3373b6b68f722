namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>Drag and drop for canvases. An element of the selection that is dropped anywhere else returns to the collection.</summary>
public abstract class DragBehaviourCnvs<TElement, TData> : DragBehaviourCore<TElement, TData>
    where TElement : SceneNode, IDragElementCnvs<TData>
    where TData : class
{
    /// <summary>The scroll view of the collection, if there is one.</summary>
    public ScrollRect? scrollRect { get; private set; }

    private protected override bool ScrollsHorizontally => scrollRect!.Horizontal;
    private protected override bool ScrollsVertically => scrollRect!.Vertical;

    public virtual void Init(
        BoxCollider collectionCollider, BoxCollider selectionCollider,
        ElementsDelegate collectionDelegate, ElementsDelegate selectionDelegate, ScrollRect? scroll)
    {
        scrollRect = scroll;
        Bind(collectionCollider, selectionCollider, collectionDelegate, selectionDelegate, scroll);
    }

    private protected override void InitCopy(TElement copy, TData data) => copy.Init(data, false);
}
