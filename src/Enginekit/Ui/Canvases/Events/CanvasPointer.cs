/*
 * Finds the canvas item under the pointer and turns the frame's input into enter, leave, press,
 * drag, click and scroll events. Find tests a position and remembers the camera, which Press later
 * hands to the handlers. Tell updates the shared event data and runs the stages in order. Press
 * picks the receivers, Drag and Release use them, and Release or Forget lets them go.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>The canvas toolkit's side of the pointer: graphics, and handlers from them upwards.</summary>
internal sealed class CanvasPointer : PointerToolkit
{
    /// <summary>
    /// One object serves all events and is overwritten by each Tell, so a handler that keeps it
    /// will see later values.
    /// </summary>
    private readonly PointerEventData _event = new();
    /// <summary>
    /// The item under the pointer and its parents, innermost first, as of the last change; the
    /// second list is the spare that Hover fills and swaps in.
    /// </summary>
    private List<SceneItem> _entered = [], _entering = [];
    /// <summary>
    /// Chosen at the press and kept while the pointer moves elsewhere, so a drag goes on outside
    /// its item.
    /// </summary>
    private SceneItem? _pressed, _clicked, _dragged, _beginner;
    private Camera? _camera; // through which the last graphic was found

    public static CanvasPointer Instance { get; private set; } = new();

    /// <summary>The item under the pointer, if it or one of its parents receives events.</summary>
    public SceneItem? Over => _event.Over.Live();

    public override bool IsOn => EventSystem.Current != null;

    public static void Reset() => Instance = new();

    public override bool Find(Vector2 at, out PointerHit hit)
    {
        hit = default;
        // A graphic without a listener covers other canvases but no widgets.
        if (CanvasRays.Front(at, out _camera) is not { } front || !CanvasRays.Hears(front) || !HasHandler(front.Item))
            return false;
        hit = new(front.Item, _camera!.Order, front.Around.Canvas.SortingOrder, DrawRank.Canvas);
        return true;
    }

    public override void Tell(SceneItem? over)
    {
        var input = Input.Now;
        // Needs the old position, so it comes before the next line: from (100, 50) to (104, 50) it
        // is (4, 0).
        _event.Delta = input.Pointer - _event.Position;
        _event.Position = input.Pointer;
        _event.ScrollDelta = input.Scroll;
        _event.Over = over;
        Hover(over);
        if (input.PrimaryDown)
            Press(over);
        // Runs in the frame of the release too, so that the last movement arrives before the end
        // of the drag.
        if (input.PrimaryHeld || input.PrimaryUp)
            Drag();
        if (input.PrimaryUp)
            Release(over);
        if (input.Scroll != default)
            Send<IScrollHandler>(EventSystem.HandlerOf<IScrollHandler>(over), static (n, e) => n.OnScroll(e));
    }

    /// <summary>Clicks a button for a key.</summary>
    public void Click(SceneItem button)
    {
        // Leaves the receivers of a real press alone; the event data is what the last Tell left.
        Send<IPointerDown>(button, static (n, e) => n.OnPointerDown(e));
        Send<IPointerUp>(button, static (n, e) => n.OnPointerUp(e));
        Send<IPointerClick>(button, static (n, e) => n.OnPointerClick(e));
    }

    /// <summary>Keeps the item under the pointer, since it must still receive the leave event.</summary>
    public override void Forget()
    {
        // Without a click receiver and with Dragging off, the later release sends neither a click
        // nor an end of the drag.
        _pressed = null;
        _clicked = null;
        _dragged = null;
        _beginner = null;
        _event.Dragging = false;
    }

    /// <summary>Notifies the items that the pointer leaves or enters, but not their common parents.</summary>
    private void Hover(SceneItem? over)
    {
        _entering.Clear();
        for (var t = over.Live()?.Transform; t != null; t = t.Parent)
            _entering.Add(t.Item);
        // The same innermost item at the same depth counts as no change. A null item has an empty
        // chain, which equals only an empty one.
        if (_entering.Count == _entered.Count && (over == null || ReferenceEquals(_entering[0], _entered[0])))
            return;
        (_entered, _entering) = (_entering, _entered);
        // After the swap this is the old chain. Going from A to B in the same panel, A is left and
        // B entered, while the panel hears nothing. All leave events come before the enter events.
        foreach (var item in _entering)
        {
            if (!_entered.Contains(item))
                Send<IPointerExit>(item.Live(), static (n, e) => n.OnPointerExit(e));
        }
        for (var i = 0; i < _entered.Count; i++)
        {
            if (!_entering.Contains(_entered[i]))
                Send<IPointerEnter>(_entered[i].Live(), static (n, e) => n.OnPointerEnter(e));
        }
    }

    private void Press(SceneItem? over)
    {
        _event.PressPosition = _event.Position;
        _event.PressCamera = _camera;
        _event.Dragging = false;
        // A press outside the focused field ends its typing before the new receiver hears of the
        // press.
        if (TextFocus.Current is CanvasInput field && !ReferenceEquals(EventSystem.HandlerOf<CanvasInput>(over), field.Item))
            TextFocus.Current = null;
        // Each kind of handler is looked up by itself, so a press can belong to a button and the
        // drag to the list around it.
        _clicked = EventSystem.HandlerOf<IPointerClick>(over);
        _pressed = EventSystem.HandlerOf<IPointerDown>(over) is { } down ? down
            : EventSystem.HandlerOf<IPointerUp>(over) is { } up ? up
            : _clicked;
        _dragged = EventSystem.HandlerOf<IDragHandler>(over);
        _beginner = EventSystem.HandlerOf<IBeginDrag>(over);
        Send<IHeld>(_dragged, static (n, _) => n.OnHeld());
        Send<IPointerDown>(_pressed, static (n, e) => n.OnPointerDown(e));
    }

    private void Drag()
    {
        if (_dragged == null && _beginner == null)
            return;
        if (!_event.Dragging)
        {
            // Small movements while pressing are no drag yet. Once Dragging is set, the distance
            // is no longer asked, even if the pointer returns to its start.
            if (Vector2.Distance(_event.Position, _event.PressPosition) < DragStart)
                return;
            BeginDrag();
        }
        if (_event.Delta != default)
            Send<IDragHandler>(_dragged, static (n, e) => n.OnDrag(e));
    }

    private void BeginDrag()
    {
        _event.Dragging = true;
        // An item that is both pressed and dragged, such as a slider, keeps its press.
        if (_dragged != null && !ReferenceEquals(_dragged, _pressed))
        {
            Send<IPointerUp>(_pressed, static (n, e) => n.OnPointerUp(e)); // a list takes the press over
            _pressed = null;
            _clicked = null;
        }
        Send<IBeginDrag>(_beginner, static (n, e) => n.OnBeginDrag(e));
        // An item in both roles is told only once.
        if (!ReferenceEquals(_dragged, _beginner))
            Send<IBeginDrag>(_dragged, static (n, e) => n.OnBeginDrag(e));
    }

    private void Release(SceneItem? over)
    {
        // Copied and cleared before anything is sent, so handlers run with the press already over.
        var (pressed, clicked, dragged, beginner) = (_pressed, _clicked, _dragged, _beginner);
        _pressed = null;
        _clicked = null;
        _dragged = null;
        _beginner = null;
        Send<IPointerUp>(pressed, static (n, e) => n.OnPointerUp(e));
        // A click needs the release to lead to the same handler as the press; the graphics under
        // the pointer may differ.
        if (clicked != null && ReferenceEquals(clicked, EventSystem.HandlerOf<IPointerClick>(over)))
            Send<IPointerClick>(clicked, static (n, e) => n.OnPointerClick(e));
        if (!_event.Dragging)
            return;
        _event.Dragging = false;
        Send<IEndDrag>(beginner, static (n, e) => n.OnEndDrag(e));
        if (!ReferenceEquals(dragged, beginner))
            Send<IEndDrag>(dragged, static (n, e) => n.OnEndDrag(e));
    }

    private void Send<T>(SceneItem? item, Action<T, PointerEventData> call) where T : class
    {
        // The lambda is static and gets its state as an argument, so it captures nothing.
        foreach (var node in Listeners<T>(item))
            Guard(node, (call, _event), static (n, c) => c.call((n as T)!, c._event));
    }

    private static bool HasHandler(SceneItem item)
    {
        for (var t = item.Transform; t != null; t = t.Parent)
        {
            foreach (var node in t.Item.Nodes)
            {
                // The alternatives form a single pattern, so Running is required for each of them.
                if (node.Running
                    && node is IPointerDown or IPointerUp or IPointerClick or IPointerEnter
                        or IPointerExit or IScrollHandler or IBeginDrag or IDragHandler)
                    return true;
            }
        }
        return false;
    }
}
