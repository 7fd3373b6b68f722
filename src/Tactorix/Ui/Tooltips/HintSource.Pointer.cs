/*
 * Forwards the element's pointer events to the event system, marked as coming from the source, and
 * lets the behaviour's show and hide events drive TryShowHint and TryHideHint. SetBehaviour makes
 * that second link and ReleaseBehaviour undoes it. Hover events go nowhere until GetEventSystem
 * has created the event system.
 */
using Tactorix.Ui.Tooltips.Canvases;
using Tactorix.Ui.Tooltips.Canvases.Behaviours;

namespace Tactorix.Ui.Tooltips;

// Passes the element's pointer events to the behaviour.
public sealed partial class HintSource : IPointerDown, IPointerUp, IPointerClick, IPointerEnter, IPointerExit
{
    private HintBehaviour? _behaviour;
    private Func<bool>? _isPointerOverBlueprint;

    /// <summary>
    /// Tooltip instances read this through the callback that InstantiateBlueprint gives them;
    /// OnDisabled clears it too.
    /// </summary>
    public bool IsPointerOver { get; private set; }

    /// <summary>Replaces the behaviour that the blueprint names.</summary>
    public HintSource SetBehaviour(HintBehaviour behaviour)
    {
        // Without this, the replaced behaviour would go on opening and closing the tooltip.
        ReleaseBehaviour();
        _behaviour = behaviour;
        behaviour.OnHintShow += TryShowHint;
        behaviour.OnHintHide += TryHideHint;
        return this;
    }

    public void OnPointerDown(PointerEventData e) => ClickState.Report(ClickState.Down, _eventSystem, EventLocation.Source, e);

    public void OnPointerUp(PointerEventData e) => ClickState.Report(ClickState.Up, _eventSystem, EventLocation.Source, e);

    public void OnPointerClick(PointerEventData e) => ClickState.Report(ClickState.Click, _eventSystem, EventLocation.Source, e);

    public void OnPointerEnter(PointerEventData e)
    {
        if (HintEnvironment.Instance.IsPointerOver)
            HintEnvironment.Instance.OnPointerExit(e);
        IsPointerOver = true;
        _eventSystem?.OnHoverInEvent(EventLocation.Source, e);
    }

    public void OnPointerExit(PointerEventData e)
    {
        IsPointerOver = false;
        _eventSystem?.OnHoverOutEvent(EventLocation.Source, e);
        // Before InstantiateBlueprint has run, the call yields null, which is not equal to false,
        // so the environment is not told.
        if (_isPointerOverBlueprint?.Invoke() == false)
            HintEnvironment.Instance.OnPointerEnter(e);
    }

    private void ReleaseBehaviour()
    {
        if (_behaviour == null)
            return;
        _behaviour.OnHintShow -= TryShowHint;
        _behaviour.OnHintHide -= TryHideHint;
    }
}
