namespace Tactorix.Tools.Gallery.Canvases;

/// <summary>Tells of clicks on something that is no button.</summary>
public sealed class CanvasClicks : UiBehaviour, IPointerClick
{
    public Action? Clicked { get; set; }

    public void OnPointerClick(PointerEventData e) => Clicked?.Invoke();
}
