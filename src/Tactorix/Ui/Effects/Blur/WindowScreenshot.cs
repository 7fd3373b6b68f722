namespace Tactorix.Ui.Effects.Blur;

/// <summary>Takes a picture of the screen, as far as the camera on its item has drawn it, when somebody asks for one.</summary>
public sealed class WindowScreenshot : SceneNode
{
    private Camera _camera = null!;
    private bool _shouldCapture;
    private Texture? _tex;

    public static WindowScreenshot? Instance { get; private set; }

    /// <summary>Units from the lower to the upper edge of the screen.</summary>
    public static float CameraHeight { get; private set; }

    /// <summary>The last one; it is destroyed when the next is taken.</summary>
    public static Texture? Screenshot => Instance.Live()?._tex;

    /// <summary>A picture was asked for and is not taken yet.</summary>
    public static bool IsPending => Instance.Live() is { _shouldCapture: true };

    /// <summary>Asks for a picture of the next frame that is drawn.</summary>
    public static void CaptureScreen() => Instance.Live()?._shouldCapture = true;

    protected override void OnCreated()
    {
        (Instance, _camera) = (this, Get<Camera>()!);
        CameraHeight = 2 * _camera.OrthoSize;
        _camera.AfterRender += Capture;
    }

    private void Capture()
    {
        if (!_shouldCapture)
            return;
        Destroy(_tex);
        (_tex, _shouldCapture) = (Screen.Capture(), false);
    }
}
