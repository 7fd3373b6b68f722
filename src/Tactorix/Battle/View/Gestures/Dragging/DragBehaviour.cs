using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>Drag and drop for widgets. An element leaves the selection only if it is dropped on the collection.</summary>
/// <remarks>Not used yet. For a widget list whose entries are dragged into slots; those of today are canvases.</remarks>
public abstract class DragBehaviour<TElement, TData> : DragBehaviourCore<TElement, TData>
    where TElement : SceneNode, IDragElement<TData>
    where TData : class
{
    /// <summary>Depth that a dragged element is raised by.</summary>
    private const int DEPTH_DELTA = 10;

    /// <summary>The scroll view of the collection, if there is one.</summary>
    public WidgetScrollView? scrollView { get; private set; }

    private protected override bool ScrollsHorizontally => scrollView is { CanMoveHorizontally: true, CanMoveVertically: false };
    private protected override bool ScrollsVertically =>
        scrollView is { CanMoveHorizontally: false, CanMoveVertically: true, ShouldMove: true };

    public virtual void Init(
        BoxCollider collectionCollider, BoxCollider selectionCollider,
        ElementsDelegate collectionDelegate, ElementsDelegate selectionDelegate, WidgetScrollView? scroll)
    {
        scrollView = scroll;
        Bind(collectionCollider, selectionCollider, collectionDelegate, selectionDelegate, scroll);
    }

    protected override void OnElementClicked(TElement element, bool isSelection, Vector3 position) =>
        Log.Info($"Clicked element in {BehaviourName}");

    private protected override void InitCopy(TElement copy, TData data) => copy.Init(data);

    private protected override void OnParentChanged(TElement element) => element.GetPanel().Live()?.ParentChanged();

    private protected override void Lift(TElement element, bool up)
    {
        if (element.GetPanel().Live() is { } panel)
            panel.Depth += up ? DEPTH_DELTA : -DEPTH_DELTA;
    }

    /// <summary>Adds the target to the list and starts listening to its touches.</summary>
    private protected override void OnSwapping(TElement element, TElement target)
    {
        if (!dragFromSelection && element.GetDragScrollView().Live() is { } from && target.GetDragScrollView().Live() is { } to)
            from.HandOverListeners(to);
    }

    private protected override void LeaveSelection(TElement element, Vector3 point)
    {
        if (MyUtil.Collided(collectionCollider, point))
            OnElementDraggedToCollection(element);
        else
            OnDraggedElementComeback(element);
    }
}
