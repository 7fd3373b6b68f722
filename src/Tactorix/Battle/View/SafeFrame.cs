using Enginekit;

namespace Tactorix.Battle.View;

/// <summary>
/// Keeps the part of an arena that a fight needs in view on every window: narrow ones see more sky and lawn instead of less
/// board, and very wide ones come nearer before they would see the arena's end.
/// </summary>
public sealed class SafeFrame : SceneNode
{
    public float Width { get; set; } = 1280;
    public float Height { get; set; } = 720;

    /// <summary>The whole arena.</summary>
    public float FullWidth { get; set; } = 1440;

    /// <summary>No window comes nearer than this.</summary>
    public float LeastHeight { get; set; } = 600;

    protected override void OnLateFrame()
    {
        var camera = Get<Camera>()!;
        var ratio = (float)camera.PixelHeight / camera.PixelWidth;
        var height = MathF.Min(MathF.Max(Height, Width * ratio), FullWidth * ratio);
        camera.OrthoSize = MathF.Max(height, LeastHeight) / 2;
        if (!camera.Orthographic) // the arena's own plane goes through the scene's middle
            camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(camera.OrthoSize / -camera.Transform.Position.Z));
    }
}
