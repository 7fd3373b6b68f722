namespace Tactorix.Tools.Gallery.Canvases;

/// <summary>Passes on clicks on an item that is no button.</summary>
public sealed class CanvasClicks : UiBehaviour, IPointerClick
{
    public Action? Clicked { get; set; }

    public void OnPointerClick(PointerEventData e) => Clicked?.Invoke();
}
