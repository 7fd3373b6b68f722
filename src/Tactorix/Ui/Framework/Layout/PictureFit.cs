using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>
/// Scales a picture of several layers so that it covers a screen of any shape, and shows as much of its middle as that allows.
/// </summary>
public sealed class PictureFit : SceneNode
{
    /// <summary>All that is drawn.</summary>
    public Vector2 Whole { get; set; } = new(1440, 960);

    /// <summary>The middle that should be seen.</summary>
    public Vector2 Safe { get; set; } = new(1280, 720);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (GetInParents<UIRoot>() is not { } root)
            return;
        var screen = new Vector2(root.Height * ResizeUtils.GetScreenAspectRatio(), root.Height);
        var (fits, covers) = (screen / Safe, screen / Whole);
        var scale = MathF.Max(MathF.Min(fits.X, fits.Y), MathF.Max(covers.X, covers.Y));
        if (Transform.LocalScale.X != scale)
            Transform.LocalScale = new(scale, scale, 1);
    }
}
