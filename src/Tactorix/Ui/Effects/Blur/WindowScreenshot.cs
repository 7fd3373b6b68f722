using System.Collections;

namespace Tactorix.Ui.Effects.Blur;

/// <summary>Takes a picture of the screen, as far as the camera on its item has drawn it, when somebody asks for one.</summary>
public sealed class WindowScreenshot : SceneNode
{
    private const int Passes = 2, Bands = 10, BlurSize = 2;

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

    /// <summary>Steps that blur the last picture, a band of rows each, and give it to the backgrounds that want one ready.</summary>
    public IEnumerator Blur()
    {
        if (_tex == null)
            yield break;
        var band = _tex.Height / Bands;
        for (var pass = 0; pass < Passes; pass++)
        {
            for (var i = 0; i < Bands && _tex != null; i++)
            {
                BlurUtils.BlurImageIteration(_tex, _tex, BlurSize, horizontal: pass == 0, i * band, i == Bands - 1 ? _tex.Height : (i + 1) * band);
                yield return null;
            }
            if (_tex == null)
                yield break;
            _tex.Apply();
            BlurBG.storedScreen = _tex;
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        _camera = Get<Camera>()!;
        CameraHeight = 2 * _camera.OrthoSize;
        _camera.AfterRender += Capture;
    }

    private void Capture()
    {
        if (!_shouldCapture)
            return;
        Destroy(_tex);
        _tex = Screen.Capture();
        _shouldCapture = false;
    }
}
