/*
 * Swaps the global fog for this camera's own just before it renders and puts the former one back
 * right after, so that it doesn't stay for what renders next.
 */
namespace Tactorix.Ui.Effects.Cameras;

/// <summary>Overrides the scene's fog for the camera on the same item.</summary>
public sealed class CameraFog : SceneNode
{
    [Data] public bool fog;
    [Data] public Color fogColor = Color.Gray;
    [Data] public float fogDensity;
    [Data] public FogMode fogMode;

    private Camera _camera = null!;
    private Fog? _previousFog;

    protected override void OnEnabled()
    {
        _camera = Get<Camera>()!;
        _camera.BeforeRender += PutOn;
        _camera.AfterRender += TakeOff;
    }

    protected override void OnDisabled()
    {
        _camera.BeforeRender -= PutOn;
        _camera.AfterRender -= TakeOff;
    }

    /// <summary>
    /// The right side is read first, so the old fog is remembered before it is replaced; with fog
    /// off, null takes its place.
    /// </summary>
    private void PutOn() => (_previousFog, Fog.Current) = (Fog.Current, fog ? new Fog(fogColor, fogDensity, fogMode) : null);

    private void TakeOff() => Fog.Current = _previousFog;
}
