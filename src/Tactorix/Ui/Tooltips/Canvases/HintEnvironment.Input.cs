using System.Numerics;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;

namespace Tactorix.Ui.Tooltips.Canvases;

// Reports what happens outside the current tooltip and its source. The engine lists a held mouse button as a touch.
public sealed partial class HintEnvironment
{
    private readonly PointerEventData _pointer = new();
    private readonly List<UiHit> _hits = [];
    private List<int> _collidableInstanceIds = [];
    private bool? _collidedOnDown;
    private int _setupFrame;
    private (int, int) _screen; // the tooltip was placed for it

    /// <summary>The pointer is over neither the tooltip nor its source.</summary>
    public bool IsPointerOver { get; private set; }

    public void OnPointerDown(PointerEventData e) => ClickState.Report(ClickState.Down, _eventSystem, EventLocation.Elsewhere, e);

    public void OnPointerUp(PointerEventData e) => ClickState.Report(ClickState.Up, _eventSystem, EventLocation.Elsewhere, e);

    public void OnPointerClick(PointerEventData e) => ClickState.Report(ClickState.Click, _eventSystem, EventLocation.Elsewhere, e);

    public void OnPointerEnter(PointerEventData e)
    {
        IsPointerOver = true;
        _eventSystem?.OnHoverInEvent(EventLocation.Elsewhere, e);
    }

    public void OnPointerExit(PointerEventData e)
    {
        IsPointerOver = false;
        _eventSystem?.OnHoverOutEvent(EventLocation.Elsewhere, e);
    }

    public void OnReturn() => _eventSystem?.OnReturnEvent();

    public void OnScroll(Vector2 scrollDelta) => _eventSystem?.OnScrollEvent(scrollDelta);

    public void OnDrag(PointerEventData e) => _eventSystem?.OnDragEvent(e);

    protected override void OnFrame()
    {
        if (_controller is { State: HintAnimateState.Showing or HintAnimateState.Shown }
            && (_screen != (Screen.Width, Screen.Height) || _controller.Source.Live() is not { Owner.ActiveInHierarchy: true }))
            _controller.Source.HideHint(); // a disabled source is not notified when its window closes
        if (!TryFind(TouchPhase.Began, out var began) || !TryFind(TouchPhase.Ended, out var ended)
            || !TryFind(TouchPhase.Moved, out var moved))
            return;
        if (began is { } press)
            OnPress(press.Position);
        else if (moved is { } move && ended == null)
            OnScroll(move.Delta);
        else if (ended is { } release && moved == null)
            OnRelease(release.Position);
        else if (Input.ScrollDelta != default)
            OnScroll(Input.ScrollDelta);
        if (Input.KeyDown(Key.Escape))
            OnReturn();
    }

    /// <returns>False when several touches are in that phase.</returns>
    private static bool TryFind(TouchPhase phase, out Touch? found)
    {
        found = null;
        for (var i = 0; i < Input.TouchCount; i++)
        {
            if (Input.GetTouch(i).Phase != phase)
                continue;
            if (found != null)
                return false;
            found = Input.GetTouch(i);
        }
        return true;
    }

    private void OnPress(Vector2 position)
    {
        var (collided, clickable) = Cast(position);
        _collidedOnDown = collided;
        if (!collided || clickable)
            OnPointerDown(_pointer);
    }

    private void OnRelease(Vector2 position)
    {
        var (collided, clickable) = Cast(position);
        if (clickable || !collided)
        {
            OnPointerUp(_pointer);
            // The click of a button that has just opened the tooltip must not close it.
            if (_collidedOnDown is { } onDown && (!onDown || clickable) && _setupFrame != Time.Frame)
                OnPointerClick(_pointer);
        }
        _collidedOnDown = null;
        ClickState.Default.SetState(ClickState.Click); // a tap that ends without a click must not swallow the next press
    }

    private (bool Collided, bool Clickable) Cast(Vector2 position)
    {
        _pointer.Position = position;
        if (EventSystem.Current is not { } events)
            return default;
        events.RaycastAll(_pointer, _hits);
        return (
            _hits.Exists(hit => _collidableInstanceIds.Contains(hit.Item.ObjectId)),
            _hits.Exists(hit => hit.Item.Get<IPointerClick>() != null));
    }
}
