using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

/// <summary>Size of an element.</summary>
public enum ElementState
{
    Collection = 0,
    Selected = 1,
    DragElement = 2,
}

/// <summary>
/// Drag and drop of elements between a collection, which may scroll, and a selection. A screen derives from the behaviour of its
/// toolkit, calls Init, registers it with <see cref="MonsterActionListener"/>, and changes its data in the callbacks.
/// </summary>
public abstract partial class DragBehaviourCore<TElement, TData> : MonsterActionCore
    where TElement : SceneNode, IDraggable<TData>
    where TData : class
{
    private const float ScaleTime = 0.25f, SnapTime = 0.12f;

    protected BoxCollider collectionCollider = null!, selectionCollider = null!; // these are set by Init
    protected ElementsDelegate collectionDelegate = null!, selectionDelegate = null!;

    /// <summary>Default sizes. Zero until they are read from an element.</summary>
    protected Vector3 collectionScale, selectionScale;

    /// <summary>The element that was pressed.</summary>
    protected TElement? draggedObject;

    /// <summary>The copy created by <see cref="CreateDragObject"/>.</summary>
    protected TElement? dragObjectCopy;

    protected bool dragFromSelection;

    private DragSettings? _dragSettings;
    private Tween? _curSnapTween;
    private TElement? _clickedObject;
    private bool _clickedFromSelection;
    private Vector3 _mouseDownPos;

    /// <summary>Called at each use, so the lists may change at any time.</summary>
    public delegate IReadOnlyList<TElement> ElementsDelegate();

    /// <summary>Name of the settings.</summary>
    public virtual string BehaviourName => "Default";

    /// <summary>Parent of an element while it is dragged, so that the list does not clip it.</summary>
    public virtual Transform? DragObjectParent => null;

    public DragSettings Settings => _dragSettings = _dragSettings.Live() ?? GetSettings(BehaviourName);

    public bool HasDraggedObject => dragObjectBySettings != null;

    /// <summary>The dragged element or its copy.</summary>
    protected TElement? dragObjectBySettings => MovesElements ? draggedObject : dragObjectCopy;

    private protected bool MovesElements => Settings.dragType == DragType.DragElements;

    /// <exception cref="ArgumentException">There are no settings of that name.</exception>
    public static DragSettings GetSettings(string name) =>
        Resources.Load<DragSettings>("DragSettings/" + name) ?? throw new ArgumentException($"Cant find drag settings for {name}");

    public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords)
    {
        if (action == ActionType.MouseDown)
            draggedObject = null;
        else if (action == ActionType.DragEnds && !(_dragging && IsActive()))
            Abandon();
        var beganHere = action == ActionType.DragStarts && draggedObject != null; // a quick move may have left the list already
        if (!IsActive()
            || !_dragging && !beganHere && !MyUtil.Collided(collectionCollider, coords) && !MyUtil.Collided(selectionCollider, coords))
            return false;
        switch (action)
        {
            case ActionType.MouseDown:
                _mouseDownPos = coords;
                draggedObject = Pick(coords, Settings.canDragSelection, out dragFromSelection);
                return draggedObject != null;
            case ActionType.Click:
                _clickedObject = Pick(coords, fromSelectionToo: true, out _clickedFromSelection);
                return _clickedObject != null;
            case ActionType.DragStarts:
                return WantsToDrag(coords);
            default:
                return action == ActionType.DragEnds && _dragging;
        }
    }

    public override void ProcessAction(ActionType action, Vector3 coords, bool forced)
    {
        switch (action)
        {
            case ActionType.DragStarts:
                if (!_waitingForDrag)
                    InitDrag();
                Follow(true);
                break;
            case ActionType.DragEnds:
                StopDrag();
                OnDragEnd();
                break;
            case ActionType.Click when _clickedObject != null:
                OnElementClicked(_clickedObject, _clickedFromSelection, coords);
                draggedObject = null;
                _clickedObject = null;
                break;
        }
    }

    /// <summary>Must set <see cref="dragObjectCopy"/> to an active element. Required if the settings use a copy.</summary>
    protected virtual void CreateDragObject() => throw new NotImplementedException("CreateDragObject must be overridden!!!");

    /// <summary>While false, touches are ignored.</summary>
    protected virtual bool IsActive() => true;

    protected virtual bool CanPlaceElement(TElement draggedElem, TElement targetElem) => true;

    protected virtual bool CanDragElement(TElement element) => true;

    protected virtual void OnDragStarted(TElement element) { }

    /// <summary>Called last for every drag, however it has ended.</summary>
    protected virtual void OnDragEnded(TElement element) { }

    protected virtual void OnElementClicked(TElement element, bool isSelection, Vector3 position) { }

    /// <param name="targetSlot">Null for a drop region.</param>
    protected virtual void OnElementDraggedToSelection(TElement element, TElement? targetSlot) { }

    protected virtual void OnElementDraggedToCollection(TElement element) { }

    protected virtual void OnSelectedElementsSwapped(TElement element, TElement swapTarget) { }

    /// <param name="snapElement">The element itself if it is near its own slot.</param>
    protected virtual void OnSnapToElement(TElement element, TElement snapElement) { }

    protected virtual void OnSnapElementComeback(TElement snapElement) { }

    protected virtual void OnSnapEnded(TElement element) { }

    protected virtual void OnDraggedElementComeback(TElement element) { }

    protected virtual void OnCantPlaceElementCallback(TElement element, TElement targetSlot) { }

    /// <summary>Moves an element smoothly to a world position. Replaces a running movement of another element.</summary>
    protected void TweenSnap(TElement element, Vector3 targetPosition)
    {
        _curSnapTween?.Kill();
        _curSnapTween = Tween.Move(element.Transform, targetPosition, SnapTime).SetEase(Ease.OutCubic);
    }

    protected void ScaleToState(Transform transform, ElementState state)
    {
        if (!Settings.useScale)
            return;
        var goal = state switch
        {
            ElementState.Collection => collectionScale,
            ElementState.Selected => selectionScale,
            ElementState.DragElement => Settings.dragScale,
            _ => Vector3.One,
        };
        Tween.Scale(transform, goal, ScaleTime).SetEase(Ease.OutCubic);
    }

    private protected void Bind(
        BoxCollider collection, BoxCollider selection, ElementsDelegate collected, ElementsDelegate selected, SceneNode? scroll)
    {
        collectionCollider = collection;
        selectionCollider = selection;
        collectionDelegate = collected;
        selectionDelegate = selected;
        _scroll = scroll;
        InitDragAngles();
    }

    private TElement? Pick(Vector3 point, bool fromSelectionToo, out bool isSelection)
    {
        var selected = fromSelectionToo ? Find(selectionDelegate(), point) : null;
        isSelection = selected != null;
        var found = isSelection ? selected : Find(collectionDelegate(), point);
        if (found != null)
            Learn(ref isSelection ? ref selectionScale : ref collectionScale, found);
        return found;
    }

    private static TElement? Find(IReadOnlyList<TElement> elements, Vector3 point) =>
        elements.FirstOrDefault(element =>
            element != null && element.Owner.ActiveInHierarchy && element.GetData() is not null && element.Collided(point));

    private static void Learn(ref Vector3 restingScale, TElement element)
    {
        if (restingScale == Vector3.Zero)
            restingScale = element.Transform.LocalScale;
    }
}
