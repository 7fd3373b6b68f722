/*
 * Schedules a blink and hands it to a GlobalBlinkAnimator made by the item's ShaderAnimation.
 * Activate only starts a frame countdown; OnFrame runs it down, waits until the object has
 * materials and then calls Animate. Animate starts the blink at once or through a delay routine,
 * and StopBlink cancels whichever of the two is pending or running.
 */
using System.Collections;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Plays a blink on the shader animation of its item, once or in a loop.</summary>
public sealed class MyEffectsGlobalBlink : SceneNode, IActivatable
{
    private const int Unplanned = -1;
    private const int FramesToWait = 7; // the object needs some frames to get its materials

    // Blueprints fill these by their names.
    [Data] private Curve? animationCurve;
    [Data] private Color blinkColor = Color.White;
    [Data] private float size = 0.2f;
    [Data] private bool isLooped;
    [Data] private bool animateOnStart;
    [Data] private float delayBeforeStartFrom;
    [Data] private float delayBeforeStartTo;

    private ShaderAnimation? _objectToAnimate;
    private GlobalBlinkAnimator? _thisAnimator;
    private Routine? _delay;
    /// <summary>
    /// Above 0 it counts frames down, at 0 it waits for the materials, and Unplanned means that
    /// nothing is due. From 7, seven frames reach 0 and the eighth can start the blink.
    /// </summary>
    private int _animateCount = Unplanned;

    /// <summary>While set, no blink is played.</summary>
    public bool blockBlink { get; set; }

    public bool Inited => _objectToAnimate != null && animationCurve != null;
    public bool IsActive => _thisAnimator is { IsActive: true };

    public void Activate()
    {
        Prepare();
        _animateCount = FramesToWait;
    }

    public void Deactivate()
    {
        _animateCount = Unplanned;
        StopBlink();
    }

    /// <summary>Restarts the blink after the configured delay.</summary>
    public void Animate()
    {
        StopBlink();
        // The bounds may be given in either order: 3 and 1 draw a delay between 1 and 3 seconds.
        if (delayBeforeStartFrom == 0 && delayBeforeStartTo == 0)
            StartBlink();
        else
            _delay = RunRoutine(StartLater(EngineRandom.Float(
                MathF.Min(delayBeforeStartFrom, delayBeforeStartTo), MathF.Max(delayBeforeStartFrom, delayBeforeStartTo))));
    }

    /// <summary>Called on every component when the language changes, because texts then have other materials.</summary>
    public void OnLocalize()
    {
        // Must be read before StopBlink, which drops the animator that IsActive looks at.
        var wasActive = IsActive;
        Prepare();
        StopBlink();
        if (wasActive)
            _animateCount = FramesToWait;
    }

    protected override void OnStarted() => Prepare();

    protected override void OnEnabled()
    {
        if (animateOnStart)
            Activate();
    }

    protected override void OnDisabled() => Deactivate();

    protected override void OnFrame()
    {
        // Returning here also holds a pending countdown, which goes on once the block is lifted. A
        // blink stopped here needs a new Activate or Animate.
        if (blockBlink)
        {
            StopBlink();
            return;
        }
        if (_animateCount > 0)
            _animateCount--;
        else if (_animateCount == 0 && _objectToAnimate != null && _objectToAnimate.IsInited)
        {
            Animate();
            _animateCount = Unplanned;
        }
    }

    private void Prepare()
    {
        if (_objectToAnimate == null)
            _objectToAnimate = Get<ShaderAnimation>();
        // Also true for null. The animator reads the curve's first key, so a curve without keys
        // must be replaced.
        if (animationCurve is not { Keys.Count: > 0 })
            animationCurve = Curve.Linear();
    }

    private IEnumerator StartLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        StartBlink();
    }

    private void StartBlink()
    {
        // Animate is public and may run before OnStarted has prepared the fields.
        Prepare();
        if (_objectToAnimate != null)
            _thisAnimator = _objectToAnimate.AnimateBlink(size, blinkColor, animationCurve!, isLooped, isHorisontal: false);
    }

    private void StopBlink()
    {
        StopRoutine(_delay);
        _thisAnimator?.Stop();
        _delay = null;
        _thisAnimator = null;
    }
}
