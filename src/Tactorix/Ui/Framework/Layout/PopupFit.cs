namespace Tactorix.Ui.Framework.Layout;

/// <summary>
/// Enlarges a pop-up on screens higher than 16:9, whose canvases would leave it small. The window itself still ends at the screen's edges.
/// </summary>
public sealed class PopupFit : SceneNode
{
    private const float UsualHeight = 900, WidestFrame = 1500; // of a canvas that is 1600 wide

    [Data] private RectTransform _frame = null!;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var (window, screen) = ((RectTransform)Transform, ((RectTransform)Transform.Parent!).Rect.Size);
        var scale = Math.Clamp(screen.Y / UsualHeight, 1, Math.Max(1, WidestFrame / _frame.Rect.Width));
        var excess = screen / scale - screen;
        if (window.LocalScale.X == scale && window.SizeDelta == excess)
            return;
        window.LocalScale = new(scale, scale, 1);
        window.SizeDelta = excess;
    }
}
