using Enginekit;

namespace Tactorix.Battle.View;

/// <summary>Keeps the part of an arena that a fight needs in view on every window: narrow ones see more sky and lawn instead of less board.</summary>
public sealed class SafeFrame : SceneNode
{
    public float Width { get; set; } = 1280;
    public float Height { get; set; } = 720;

    protected override void OnLateFrame()
    {
        var camera = Get<Camera>()!;
        camera.OrthoSize = MathF.Max(Height, Width * camera.PixelHeight / camera.PixelWidth) / 2;
    }
}
