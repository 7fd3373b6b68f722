using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>
/// Scales widgets down on narrow screens, so that a layout made for 16:9 keeps its width and gains height, as canvases do. Anchors on the
/// item's panel still hold at the screen's edges.
/// </summary>
public sealed class ScreenFit : SceneNode
{
    private const float ScreenHeight = 648;

    /// <summary>The width that must be in view, in units.</summary>
    public float Width { get; set; } = 1152;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var fit = MathF.Min(1, ScreenHeight * ResizeUtils.GetScreenAspectRatio() / Width);
        var scale = new Vector3(fit, fit, 1);
        if (Transform.LocalScale != scale)
            Transform.LocalScale = scale;
    }
}
