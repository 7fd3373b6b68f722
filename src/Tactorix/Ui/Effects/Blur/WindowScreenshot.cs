using System.Collections;

namespace Tactorix.Ui.Effects.Blur;

/// <summary>Takes screenshots on request, right after the camera on the same item has rendered.</summary>
public sealed class WindowScreenshot : SceneNode
{
    private const int Passes = 2, Bands = 10, BlurSize = 2;

    private Camera _camera = null!;
    private bool _shouldCapture;
    private Texture? _tex;

    public static WindowScreenshot? Instance { get; private set; }

    /// <summary>Units from the lower to the upper edge of the screen.</summary>
    public static float CameraHeight { get; private set; }

    /// <summary>The last screenshot. It is destroyed when the next one is taken.</summary>
    public static Texture? Screenshot => Instance.Live()?._tex;

    /// <summary>A screenshot has been requested but not taken yet.</summary>
    public static bool IsPending => Instance.Live() is { _shouldCapture: true };

    /// <summary>Requests a screenshot of the next rendered frame.</summary>
    public static void CaptureScreen() => Instance.Live()?._shouldCapture = true;

    /// <summary>
    /// A routine that blurs the last screenshot, one band of rows per frame, and stores it in <see cref="BlurBG.storedScreen"/>.
    /// </summary>
    public IEnumerator Blur()
    {
        if (_tex == null)
            yield break;
        var band = _tex.Height / Bands;
        for (var pass = 0; pass < Passes; pass++)
        {
            for (var i = 0; i < Bands && _tex != null; i++)
            {
                BlurUtils.BlurImageIteration(
                    _tex, _tex, BlurSize, horizontal: pass == 0, i * band, i == Bands - 1 ? _tex.Height : (i + 1) * band);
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
