using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Enlarges a centred background, of either toolkit, on screens so wide or so high that its edges would show.</summary>
public sealed class CoverScreen : SceneNode
{
    private const float WideRatio = 16 / 9f;

    /// <summary>Widens the picture alone, so that its lines keep their height: for shelves with widgets on them.</summary>
    public bool StretchesWidth { get; set; }

    /// <summary>Heightens the picture alone, so that nothing on it gets out of view at the sides.</summary>
    public bool StretchesHeight { get; set; }

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        // Pages show 16:9 at least: a wider screen adds width, a narrower one height.
        var ratio = ResizeUtils.GetScreenAspectRatio();
        var screen = new Vector2(MathF.Max(ratio, WideRatio), MathF.Max(1, WideRatio / ratio));
        var own = Get<Widget>() is { } widget ? new Vector2(widget.Width, widget.Height) / 648 : ((RectTransform)Transform).SizeDelta / 900;
        var (wider, higher) = (MathF.Max(1, screen.X / own.X), MathF.Max(1, screen.Y / own.Y));
        var scale = new Vector3(StretchesHeight ? wider : MathF.Max(wider, higher), StretchesWidth ? higher : MathF.Max(wider, higher), 1);
        if (Transform.LocalScale != scale)
            Transform.LocalScale = scale;
    }
}
