namespace Tactorix.Battle.View;

/// <summary>
/// Keeps the relevant part of an arena visible in windows of any shape: narrow windows show more of the surroundings instead of less board,
/// and very wide ones zoom in so that they do not show the arena's edges.
/// </summary>
public sealed class SafeFrame : SceneNode
{
    public float Width { get; set; } = 1280;
    public float Height { get; set; } = 720;

    /// <summary>The whole arena.</summary>
    public float FullWidth { get; set; } = 1440;

    /// <summary>The closest view.</summary>
    public float LeastHeight { get; set; } = 600;

    protected override void OnLateFrame()
    {
        var camera = Get<Camera>()!;
        var ratio = (float)camera.PixelHeight / camera.PixelWidth;
        var height = MathF.Min(MathF.Max(Height, Width * ratio), FullWidth * ratio);
        camera.OrthoSize = MathF.Max(height, LeastHeight) / 2;
        if (!camera.Orthographic) // the arena's plane contains the origin of the scene
            camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(camera.OrthoSize / -camera.Transform.Position.Z));
    }
}
