using System.Numerics;
using Tactorix.Ui.Tooltips.Canvases.Pipeline;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>The canvas on which tooltips are shown. Its points are counted from the screen's centre.</summary>
public abstract class HintEnvironmentBase : SceneNode
{
    /// <summary>That of the tooltip set up last.</summary>
    public Vector2 ScreenMargin { get; protected set; }

    public float NotchOffset { get; protected set; }

    public Canvas Canvas => Get<Canvas>()!;

    public Rect CanvasRect => Canvas.PixelRect;

    /// <summary>The screen in canvas units.</summary>
    public Vector2 Size => ((RectTransform)Transform).Rect.Size;

    public float PixelsPerUnit => CanvasRect.Width / Size.X;

    /// <summary>The area that a tooltip's body may cover. The notch is on the left, or on both sides if symmetric.</summary>
    public Rect Zone(bool symmetric)
    {
        var half = Size / 2 - ScreenMargin;
        return Rect.FromMinMax(new(NotchOffset - half.X, -half.Y), new(symmetric ? half.X - NotchOffset : half.X, half.Y));
    }

    /// <summary>Where a point of the source's world is seen on this canvas.</summary>
    public Vector2 ToCanvas(HintSource source, Vector3 world) => source.TopmostCanvas.Live()?.Camera is { } camera
        ? (camera.WorldToScreen(world).AsVector2() - CanvasRect.Size / 2) / PixelsPerUnit
        : Transform.ToLocal(world).AsVector2();

    /// <summary>Shows or hides the source's instance.</summary>
    public abstract void SetActive(HintSource source, bool active);

    /// <summary>Makes the controller's tooltip the current one and provides its instance.</summary>
    public abstract HintRuntimeData Setup(HintController controller);
}
