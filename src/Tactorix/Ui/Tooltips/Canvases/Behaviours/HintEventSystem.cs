/*
 * Passes pointer, scroll, drag and back-key events on to whatever a behaviour has subscribed, so
 * that it needn't know which object saw them. Events with a location go through Raise, which also
 * remembers that location for GetPointerLocation; the others leave it as it was.
 */
using System.Numerics;

namespace Tactorix.Ui.Tooltips.Canvases.Behaviours;

public enum EventLocation
{
    Hint = 0,
    Source = 1,
    Elsewhere = 2,
}

/// <summary>Collects the pointer events of one source, of its tooltip and of the environment for the source's behaviour.</summary>
public sealed class HintEventSystem(HintController controller)
{
    private EventLocation _lastLocation;

    public event Action<EventLocation, PointerEventData>? OnClick, OnDown, OnUp, OnHoverIn, OnHoverOut;

    /// <summary>The back key.</summary>
    public event Action? OnReturn;

    public event Action<Vector2>? OnScroll;

    public event Action<PointerEventData>? OnDrag;

    public void OnClickEvent(EventLocation location, PointerEventData e) => Raise(OnClick, location, e);

    public void OnDownEvent(EventLocation location, PointerEventData e) => Raise(OnDown, location, e);

    public void OnUpEvent(EventLocation location, PointerEventData e) => Raise(OnUp, location, e);

    public void OnHoverInEvent(EventLocation location, PointerEventData e) => Raise(OnHoverIn, location, e);

    public void OnHoverOutEvent(EventLocation location, PointerEventData e) => Raise(OnHoverOut, location, e);

    public void OnReturnEvent() => OnReturn?.Invoke();

    public void OnScrollEvent(Vector2 scrollDelta) => OnScroll?.Invoke(scrollDelta);

    public void OnDragEvent(PointerEventData e) => OnDrag?.Invoke(e);

    /// <summary>
    /// Showing and Hiding count as shown, so this holds from the end of the environment's setup
    /// until the run is over.
    /// </summary>
    public bool HintIsShown() => controller.State is not (HintAnimateState.Hidden or HintAnimateState.EnvSetup);

    public EventLocation GetPointerLocation() => _lastLocation;

    /// <summary>
    /// Stores the location after the handlers have run, so one that calls GetPointerLocation still
    /// gets the previous event's: Source, when the pointer goes from Source to Hint.
    /// </summary>
    private void Raise(Action<EventLocation, PointerEventData>? handlers, EventLocation location, PointerEventData e)
    {
        handlers?.Invoke(location, e);
        _lastLocation = location;
    }
}
