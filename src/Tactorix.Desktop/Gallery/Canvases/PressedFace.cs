using System.Numerics;

namespace Tactorix.Desktop.Gallery.Canvases;

/// <summary>Makes a canvas button of its item: the face sinks with its label while it is pressed, and clicks are told.</summary>
public sealed class PressedFace : UiBehaviour, IPointerDown, IPointerUp, IPointerClick
{
    private static readonly Vector3 Depth = new(0, -7.5f, 0); // of the face in the pressed picture

    private Sprite? _up;

    public Action? Clicked { get; set; }
    public bool IsPressed { get; private set; }

    public void OnPointerDown(PointerEventData e)
    {
        var face = Get<CanvasImage>()!;
        (_up, IsPressed) = (face.Sprite, true);
        face.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite(_up!.Name + "_down") is { } down ? down : _up;
        MoveLabel(Depth);
    }

    public void OnPointerUp(PointerEventData e)
    {
        Get<CanvasImage>()!.Sprite = _up;
        MoveLabel(-Depth);
        IsPressed = false;
    }

    public void OnPointerClick(PointerEventData e) => Clicked?.Invoke();

    private void MoveLabel(Vector3 by)
    {
        if (GetInChildren<CanvasText>() is { } label)
            label.Transform.LocalPosition += by;
    }
}
