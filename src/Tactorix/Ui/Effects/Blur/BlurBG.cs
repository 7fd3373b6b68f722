using System.Collections;

namespace Tactorix.Ui.Effects.Blur;

/// <summary>
/// Fades in a dark layer behind a window, then cross-fades to a blurred screenshot unless <see cref="MyEffectsGlobalBlur"/> disables that.
/// </summary>
public sealed class BlurBG : SceneNode
{
    private const int SKIP_FRAMES_SET_BLUR = 1, ITERATIONS = 2, ITERATION_STEPS = 10, BLUR_SIZE = 2;
    private const int Rows = 120; // height of the blurred copy: a radius of two pixels would be invisible at full size
    private const float TWEEN_DURATION = 0.7f, FadeAlpha = 0.5f;
    private static readonly Color TextureTint = new(0.47f, 0.47f, 0.47f, 0);

    // Blueprints fill these by their names.
    [Data] private SpriteWidget RegularFade = null!;
    [Data] private TextureWidget StaticBlur = null!;
    [Data] private bool useStoredScreen;

    private bool _horizontal = true;
    private Texture? _currentTexture;
    private Tween? _fading;
    private Routine? _blurring;

    /// <summary>An already blurred screenshot, shown by backgrounds with useStoredScreen.</summary>
    public static Texture? storedScreen { get; set; }

    public void Init()
    {
        StopRoutine(_blurring);
        StaticBlur.Owner.SetActive(false);
        RegularFade.Alpha = 0;
        RegularFade.Owner.SetActive(true);
        TweenFade();
        if (!MyEffectsGlobalBlur.DisableBlur)
            _blurring = RunRoutine(SetBlur());
    }

    public void TweenFade() => Begin(RegularFade.FadeTo(FadeAlpha, TWEEN_DURATION));

    /// <summary>Takes a small copy of the last screenshot as the texture to blur.</summary>
    public void SwitchToStatic()
    {
        if (WindowScreenshot.Screenshot.Live() is { } screen)
            Keep(BlurUtils.Shrink(screen, Math.Max(1, screen.Height / Rows)));
        FitScreen();
    }

    /// <summary>Cross-fades from the dark layer to the blurred picture.</summary>
    public void TweenBlur()
    {
        RegularFade.Alpha = FadeAlpha;
        StaticBlur.Color = TextureTint;
        StaticBlur.Owner.SetActive(true);
        Begin(new Sequence()
            .Append(RegularFade.FadeTo(0, 2 * TWEEN_DURATION))
            .Join(StaticBlur.FadeTo(1, TWEEN_DURATION))
            .OnComplete(() => RegularFade.Owner.SetActive(false)));
    }

    /// <summary>Runs one more blur pass over the shown picture, alternating between rows and columns.</summary>
    public void IterateBlur()
    {
        Keep(BlurUtils.BlurImage(_currentTexture!, BLUR_SIZE, _horizontal));
        StaticBlur.Texture = _currentTexture;
        _horizontal = !_horizontal;
    }

    protected override void OnEnabled() => Init();

    protected override void OnDisabled()
    {
        Keep(null);
        StaticBlur.Live()?.Texture = null;
    }

    private void Begin(Tween fading)
    {
        _fading?.Kill();
        _fading = fading.SetTarget(this).SetRealTime(); // a window may open while the game is paused
    }

    private void Keep(Texture? texture)
    {
        Destroy(_currentTexture);
        _currentTexture = texture;
    }

    private void FitScreen() =>
        StaticBlur.Transform.LocalScale = new(
            WindowScreenshot.CameraHeight * Screen.Width / Screen.Height / StaticBlur.Width,
            WindowScreenshot.CameraHeight / StaticBlur.Height, 1);

    /// <summary>Blurs one band of rows per frame.</summary>
    private IEnumerator SetBlur()
    {
        if (!useStoredScreen)
            WindowScreenshot.CaptureScreen();
        for (var i = 0; i < SKIP_FRAMES_SET_BLUR || WindowScreenshot.IsPending; i++)
            yield return null;
        if (useStoredScreen)
        {
            ShowStored();
            yield break;
        }
        SwitchToStatic();
        if (_currentTexture == null)
            yield break; // the scene has no WindowScreenshot
        var band = (_currentTexture.Height + ITERATION_STEPS - 1) / ITERATION_STEPS;
        for (var pass = 0; pass < ITERATIONS; pass++)
        {
            for (var b = 0; b < ITERATION_STEPS; b++)
            {
                BlurUtils.BlurImageIteration(_currentTexture, _currentTexture, BLUR_SIZE, _horizontal, b * band, (b + 1) * band);
                yield return null;
            }
            _horizontal = !_horizontal;
            _currentTexture.Apply();
            yield return null;
        }
        StaticBlur.Texture = _currentTexture;
        TweenBlur();
    }

    private void ShowStored()
    {
        if (storedScreen == null)
            return;
        StaticBlur.Texture = storedScreen;
        FitScreen();
        StaticBlur.Owner.SetActive(true);
    }
}
