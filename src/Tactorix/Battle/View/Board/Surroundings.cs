namespace Tactorix.Battle.View.Board;

/// <summary>Enlarges what is painted around the board until it fills a window that is wider or higher than the arena's drawing.</summary>
public sealed class Surroundings : SceneNode
{
    private CachedService<IBattleObjectEssentials> _essentials;

    public float Width { get; set; } = 1390; // a little less than the drawing, whose layers sway
    public float Height { get; set; } = 950;

    protected override void OnLateFrame()
    {
        if (_essentials.Value?.GetCameraProvider().battle3DCamera.Live() is not { } camera)
            return;
        var height = 2 * camera.OrthoSize;
        var scale = MathF.Max(1, MathF.Max(height / Height, height * camera.PixelWidth / camera.PixelHeight / Width));
        if (Transform.LocalScale.X != scale)
            Transform.LocalScale = new(scale, scale, 1);
    }
}
