/*
 * Drives the stripe by tweening a time along the curve and writing the curve's value there to
 * "_Distortion". Animate sets the shader first, because parameters only reach the material copies
 * which that step creates. Stop ends the run, called from outside or on completion.
 */
namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Moves a stripe of light over an object along a curve.</summary>
public sealed class GlobalBlinkAnimator(float size, Color color, Curve curve, bool isLooped, bool isHorisontal) : ShaderAnimatorCore
{
    private Tween? _tween;

    public bool IsActive { get; private set; }

    public override void Animate()
    {
        SetShader(isHorisontal ? "MyEffects/GlobalBlinkHorisontal" : "MyEffects/GlobalBlink");
        SetParameter("_Color2", color);
        SetParameter("_Distortion", curve.Keys[0].Value);
        SetParameter("_Size", size);
        var time = curve.Keys[0].Time;
        // Time advances one unit a second: a first key at 0.5 and a length of 2 take 1.5 seconds.
        _tween = Tween.Float(() => time, now => SetParameter("_Distortion", curve.At(now)), curve.Length, curve.Length - time)
            .SetEase(Ease.Linear)
            .SetLoops(isLooped ? -1 : 1)
            .OnComplete(Stop);
        IsActive = true;
    }

    /// <summary>Also restores the object's own materials.</summary>
    public void Stop()
    {
        if (!IsActive)
            return;
        IsActive = false;
        _tween?.Kill();
        ResetEffect();
    }
}
