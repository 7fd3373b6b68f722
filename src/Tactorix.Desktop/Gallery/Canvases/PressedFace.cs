namespace Tactorix.Desktop.Gallery.Canvases;

/// <summary>Makes a canvas button of its item: the face sinks while it is pressed, and clicks are told.</summary>
public sealed class PressedFace : UiBehaviour, IPointerDown, IPointerUp, IPointerClick
{
    private Sprite? _up;

    public Action? Clicked { get; set; }
    public bool IsPressed { get; private set; }

    public void OnPointerDown(PointerEventData e)
    {
        var face = Get<CanvasImage>()!;
        (_up, IsPressed) = (face.Sprite, true);
        face.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite(_up!.Name + "_down") is { } down ? down : _up;
    }

    public void OnPointerUp(PointerEventData e)
    {
        Get<CanvasImage>()!.Sprite = _up;
        IsPressed = false;
    }

    public void OnPointerClick(PointerEventData e) => Clicked?.Invoke();
}
