using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Enlarges a centred background, of either toolkit, on screens so wide or so high that its edges would show.</summary>
public sealed class CoverScreen : SceneNode
{
    private const float WideRatio = 16 / 9f;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        // Pages show 16:9 at least: a wider screen adds width, a narrower one height.
        var ratio = ResizeUtils.GetScreenAspectRatio();
        var screen = new Vector2(MathF.Max(ratio, WideRatio), MathF.Max(1, WideRatio / ratio));
        var own = Get<Widget>() is { } widget ? new Vector2(widget.Width, widget.Height) / 648 : ((RectTransform)Transform).SizeDelta / 900;
        var cover = MathF.Max(1, MathF.Max(screen.X / own.X, screen.Y / own.Y));
        var scale = new Vector3(cover, cover, 1);
        if (Transform.LocalScale != scale)
            Transform.LocalScale = scale;
    }
}
