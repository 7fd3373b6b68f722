namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>Sends button states to several elements. Groups are independent: their owner selects and deselects each.</summary>
/// <remarks>Not used yet. For canvas buttons whose parts lie apart.</remarks>
public sealed class CNVSChangeStateGroup : SceneNodeExt
{
    /// <summary>Those on the item and below it, unless the blueprint names others.</summary>
    private List<CNVSChangeStateElement> _elementItems = [];

    public bool SelectedState { get; private set; }
    public bool lockedState { get; private set; }

    public void SetSelected(bool selected) => BroadcastEvent(ChangeStateEvent.ElementSelected, SelectedState = selected);

    public void SetLocked(bool locked) => BroadcastEvent(ChangeStateEvent.ElementLocked, lockedState = locked);

    public void BroadcastEvent(ChangeStateEvent evType, bool state) => StateElements.Tell(this, _elementItems, evType, state);

    /// <summary>For code that has added elements.</summary>
    public void InitChangeElements() => StateElements.Find(this, _elementItems);
}
