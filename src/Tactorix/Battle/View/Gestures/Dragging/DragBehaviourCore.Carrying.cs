/*
 * Carries a pressed element, or a copy of it, from the start of a drag to its drop. WantsToDrag
 * either calls PrepareDrag or leaves the touch waiting, in which case OnDrag may start the drag
 * later. PrepareDrag must run before InitDrag, as it creates the copy or takes the element out of
 * its parent. OnDrag then moves the element and previews swaps. A drop runs StopDrag and then
 * OnDragEnd, while Abandon undoes a touch that ends in another way.
 */
using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

// The drag itself, from start to drop.
public abstract partial class DragBehaviourCore<TElement, TData>
{
    /// <summary>
    /// _isPrepared is set once the element has left its parent or its copy exists, _dragging once
    /// it is carried, and _isFollowing while OnDrag is registered. StopDrag clears all three.
    /// </summary>
    private bool _isPrepared, _dragging, _isFollowing;
    private bool _waitingForDrag; // the touch scrolls, but may still become a drag
    private float _trackDragTime;
    private bool _scrollViewEnabledAfterDrag;
    private Vector3 _startDragPos;
    private Transform? _draggedParent;

    private TElement? _snapTarget; // the slot whose content moves away
    private Transform? _snapParent;
    private Vector3 _snapPosition;
    private bool _snapCallbackActivated;

    private protected abstract void InitCopy(TElement copy, TData data);

    private protected virtual void OnParentChanged(TElement element) { }

    /// <summary>Starts or ends dragging the element itself.</summary>
    private protected virtual void Lift(TElement element, bool up) { }

    private protected virtual void OnSwapping(TElement element, TElement target) { }

    /// <summary>An element of the selection was dropped outside the slots.</summary>
    private protected virtual void LeaveSelection(TElement element, Vector3 point) => OnElementDraggedToCollection(element);

    protected void PrepareDrag()
    {
        _waitingForDrag = false;
        _isPrepared = true;
        if (!MovesElements)
        {
            CreateDragObject();
            InitCopy(dragObjectCopy!, draggedObject!.GetData()!);
            return;
        }
        _draggedParent = draggedObject!.Transform.Parent;
        // Keeps the world position, which InitDrag then stores as the place to return to.
        Put(draggedObject, DragObjectParent, draggedObject.Transform.Position);
    }

    protected void InitDrag()
    {
        _dragging = true;
        _startDragPos = draggedObject!.Transform.Position;
        _snapTarget = null;
        ScaleToState(dragObjectBySettings!.Transform, ElementState.DragElement);
        if (MovesElements)
            Lift(draggedObject, up: true);
        if (_scroll != null)
        {
            // The list must not scroll under the carried element. Its state is kept because it may
            // have been disabled already.
            _scrollViewEnabledAfterDrag = _scroll.Enabled;
            _scroll.Enabled = false;
        }
        OnDragStarted(draggedObject);
    }

    /// <summary>Called in each frame while the touch moves.</summary>
    protected void OnDrag()
    {
        if (draggedObject == null || Initializer.UiCamera.Live() is not { } camera)
            return;
        var point = camera.ScreenToWorld(new(Input.Pointer, 0));
        if (_waitingForDrag)
        {
            // With a limit of 0.5 s, two scrolling frames of 0.25 s settle the touch as a scroll,
            // even if it then turns towards the selection. Before that, the first move that
            // IsScroll rejects starts the drag.
            if (_trackDragTime >= Settings.trackDragTime || IsScroll(_mouseDownPos, point - _mouseDownPos))
            {
                _trackDragTime += Time.Delta;
                return;
            }
            PrepareDrag();
            InitDrag();
        }
        var carried = dragObjectBySettings!;
        // Keeps the depth and puts the middle of the collider under the pointer: with a centre of
        // (0, 10), a pointer at (50, 40) gives the position (50, 30).
        point.Z = carried.Transform.Position.Z;
        carried.Transform.Position = point - carried.GetCollideElement().Center;
        if (!Settings.useSnap)
            return;
        // The second test shifts the point to check the element as if it lay at _snapPosition.
        // With pointer and element at 50 and the slot at 48, it tests 52, which is as far from 50
        // as 50 is from 48.
        if (FindSlot(point, mustTakeIt: true).Live() is { } slot)
            SnapTo(slot);
        // Otherwise it is still over the slot whose content has moved away.
        else if (!draggedObject.Collided(point + carried.Transform.Position - _snapPosition))
            SnapToNothing(carried);
    }

    /// <summary>Called when the element is dropped.</summary>
    protected void OnDragEnd()
    {
        if (draggedObject == null || _waitingForDrag)
            return;
        var element = draggedObject;
        // Must come before FindTarget and Swap: displaced content has to be back in its slot to be
        // hit there and to give the right parent and position.
        EndSnap();
        var point = MiddleOf(dragObjectBySettings!);
        if (FindTarget().Live() is { } target)
        {
            Swap(element, target);
        }
        else
        {
            if (Settings.dropType == SelectionType.DropRegion && MyUtil.Collided(selectionCollider, point))
                OnElementDraggedToSelection(element, null);
            else if (dragFromSelection)
                LeaveSelection(element, point);
            // Runs after the callbacks, so a position that they give to a moved element is
            // overwritten.
            ResetDragElementState();
        }
        Finish(element);
    }

    /// <summary>Returns the element, or hides its copy.</summary>
    protected void ResetDragElementState()
    {
        if (!MovesElements)
        {
            dragObjectCopy.Live()?.Owner.SetActive(false);
        }
        else if (draggedObject != null)
        {
            Put(draggedObject, _draggedParent, _startDragPos);
            ScaleToState(draggedObject.Transform, dragFromSelection ? ElementState.Selected : ElementState.Collection);
        }
    }

    private static Vector3 MiddleOf(TElement element) => element.Transform.Position + element.GetCollideElement().Center;

    private bool WantsToDrag(Vector3 coords)
    {
        if (draggedObject != null && !CanDragElement(draggedObject))
            draggedObject = null;
        if (draggedObject == null)
            return false;
        if (!dragFromSelection && IsScroll(_mouseDownPos, coords - _mouseDownPos))
        {
            _trackDragTime = 0;
            _waitingForDrag = true;
        }
        else
            PrepareDrag();
        // True for a waiting touch too, so that ProcessAction registers OnDrag, which decides
        // later.
        return true;
    }

    private void Follow(bool on)
    {
        if (on)
            MonsterActionListener.SetStateDelegate(ListenerState.Dragging, OnDrag);
        else if (_isFollowing) // otherwise the callback belongs to another behaviour
            MonsterActionListener.RemoveStateDelegate(ListenerState.Dragging);
        _isFollowing = on;
    }

    private void StopDrag()
    {
        // Only InitDrag stores the scroll state. Without the check on _dragging, a value from an
        // earlier drag could be restored.
        if (_dragging && _scroll != null)
            _scroll.Enabled = _scrollViewEnabledAfterDrag;
        _dragging = false;
        _isPrepared = false;
        Follow(false);
    }

    /// <summary>Ends the touch without a drop: it has scrolled, another behaviour has handled it, or the screen was disabled.</summary>
    private void Abandon()
    {
        var (wasPrepared, wasCarried) = (_isPrepared, _dragging);
        StopDrag();
        if (wasPrepared && draggedObject != null)
        {
            // InitDrag has not stored the start yet, and the element still lies there.
            if (!wasCarried)
                _startDragPos = draggedObject.Transform.Position;
            EndSnap();
            ResetDragElementState();
            if (wasCarried)
                Finish(draggedObject);
        }
        draggedObject = null;
        _waitingForDrag = false;
    }

    private void Finish(TElement element)
    {
        if (MovesElements && element != null)
            Lift(element, up: false);
        // Called before the fields are cleared, so an override can still read draggedObject.
        OnDragEnded(element!);
        _draggedParent = null;
        draggedObject = null;
    }

    /// <summary>
    /// Returns the first hit in list order, leaving out the dragged element. With mustTakeIt, slots
    /// that refuse the element are passed over.
    /// </summary>
    private TElement? FindSlot(Vector3 point, bool mustTakeIt)
    {
        var slots = selectionDelegate();
        for (var i = 0; i < slots.Count; i++)
        {
            if (slots[i] != null && slots[i] != draggedObject
                && (!mustTakeIt || CanPlaceElement(draggedObject!, slots[i])) && slots[i].Collided(point))
                return slots[i];
        }
        return null;
    }

    private TElement? FindTarget()
    {
        if (Settings.dropType != SelectionType.FixedSlots || FindSlot(MiddleOf(draggedObject!), mustTakeIt: false).Live() is not { } slot)
            return null;
        // The search includes refusing slots so that the refusal can be reported. Null then makes
        // OnDragEnd treat the drop as a miss.
        if (!CanPlaceElement(draggedObject!, slot))
        {
            OnCantPlaceElementCallback(draggedObject!, slot);
            return null;
        }
        // Swap scales to selectionScale, which is still zero if no element of the selection has
        // been picked before.
        Learn(ref selectionScale, slot);
        return slot;
    }

    private void Swap(TElement element, TElement target)
    {
        // Read before the target moves. With the element from 0 and the target at 100, the target
        // goes to 0 and the element to 100.
        var (parent, place) = (target.Transform.Parent, target.Transform.Position);
        Put(target, _draggedParent, _startDragPos);
        Put(element, parent, place);
        OnSwapping(element, target);
        if (dragFromSelection)
            OnSelectedElementsSwapped(element, target);
        else
            OnElementDraggedToSelection(element, target);
        ScaleToState(element.Transform, ElementState.Selected);
        ScaleToState(target.Transform, dragFromSelection ? ElementState.Selected : ElementState.Collection);
    }

    private void SnapTo(TElement slot)
    {
        var isNew = slot != _snapTarget;
        if (isNew ? TrySnapBack() : _snapCallbackActivated)
        {
            _snapCallbackActivated = false;
            OnSnapEnded(draggedObject!);
        }
        if (!isNew)
            return;
        _snapTarget = slot;
        _snapPosition = slot.Transform.Position;
        _snapParent = slot.Transform.Parent;
        if (MovesElements)
            Put(slot, _draggedParent, _startDragPos);
        OnSnapToElement(draggedObject!, slot);
    }

    /// <summary>
    /// Runs on each move away from the slots, so OnSnapEnded repeats, while OnSnapToElement is
    /// reported only on arrival at the element's own place. With a snapMagnitude of 20, a distance
    /// of 15 is home and 20 is not.
    /// </summary>
    private void SnapToNothing(TElement carried)
    {
        if (TrySnapBack())
            OnSnapElementComeback(_snapTarget!);
        var isHome = Settings.snapToSelfCallback && dragFromSelection
            && Vector3.Distance(carried.Transform.Position, _startDragPos) < Settings.snapMagnitude;
        if (!isHome)
            OnSnapEnded(draggedObject!);
        else if (!_snapCallbackActivated)
            OnSnapToElement(draggedObject!, draggedObject!);
        _snapCallbackActivated = isHome;
        _snapTarget = null;
    }

    private void EndSnap()
    {
        if (_snapTarget != null)
            TrySnapBack();
        else if (_snapCallbackActivated)
            OnSnapEnded(draggedObject!);
        _snapTarget = null;
        _snapCallbackActivated = false;
    }

    /// <summary>
    /// True only if content was put back; with copies nothing has been displaced. Callers clear
    /// _snapTarget themselves.
    /// </summary>
    private bool TrySnapBack()
    {
        if (_snapTarget == null || !MovesElements)
            return false;
        Put(_snapTarget, _snapParent, _snapPosition);
        return true;
    }

    /// <summary>
    /// OnParentChanged comes last, so that it sees the final parent and position.
    /// </summary>
    private void Put(TElement element, Transform? parent, Vector3 position)
    {
        element.Transform.SetParent(parent, keepWorld: true);
        element.Transform.Position = position;
        OnParentChanged(element);
    }
}
