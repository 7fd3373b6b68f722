/*
 * Follows the turn controller and draws the countdown of its current phase. ChangePhase sets the
 * look for each new phase, then either starts the countdown with Begin or, in a gap, empties the
 * dial with RunOut. OnFrame updates seconds and fill outside the gaps and ticks during the last
 * seconds. The time it measured last stays in _currentTime, from which a following gap learns how
 * the phase ended.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>
/// Shows the name of the phase and its remaining seconds, rounded up. The last seconds are highlighted and tick. Between battle and
/// preparation it shows 0.
/// </summary>
public sealed class PhaseTimer : SceneNode
{
    private const float TweenToZeroTime = 0.5f;

    private static readonly int HighlightAnimation = Animator.Hash("Highlight");

    // From the blueprint. The third label shows the second before, as it flies away.
    public CanvasText phaseName = null!;
    private CanvasImage preparePhaseTimerImage = null!;
    private CanvasImage battlePhaseTimerImage = null!;
    private CanvasText timer1 = null!;
    private CanvasText timer2 = null!;
    private CanvasText timer3 = null!;
    private ParticleSystem? timerEffect;
    private Animator timerAnimator = null!;
    private float minFill;
    private float maxFill = 1;
    private Color prepareTextColor = Color.White;
    private Color battleTextColor = Color.White;
    private Color prepareTimerColor = Color.White;
    private Color battleTimerColor = Color.White;

    /// <summary>Remaining seconds from which on the timer is highlighted.</summary>
    private float startUseCurve = 5;

    private readonly Action<ITurnPhase> _changePhase;
    private CanvasImage _currentTimerImage = null!;
    private ITurnController? _turnController;
    private ITurnPhase? _currentPhase;
    private Tween? _runOut;
    private float _currentTime = -1;
    /// <summary>
    /// Starts at -1, which Whole never returns, so the first second is always written.
    /// </summary>
    private int _shownSecond = -1;
    private bool _inEndingState;

    public PhaseTimer() => _changePhase = ChangePhase;

    private bool InGap => _currentPhase?.PhaseType is PhaseType.BattleStartGap or PhaseType.BattleEndGap;

    public void Init(ITurnController turnController)
    {
        Follow(turnController);
        _currentTimerImage = preparePhaseTimerImage;
        ChangePhase(turnController.GetCurrentPhase());
    }

    /// <summary>Called by the timer's animation.</summary>
    public void ActivateEffect()
    {
        if (timerEffect == null)
            return;
        if (timerEffect.GetInChildren<ParticleRenderer>().Live() is { } sparks && Transform.GetInParents<Canvas>().Live() is { } canvas)
            sparks.SortingOrder = canvas.SortingOrder + 1; // the window's order depends on the other windows
        timerEffect.Play(children: true);
    }

    public void ChangePhase(ITurnPhase? phase)
    {
        _currentPhase = phase;
        if (phase == null)
            return;
        // A tween still running would keep writing the fill of its image against the new phase.
        _runOut?.Kill();
        // Selects the current image, which RunOut then captures.
        UpdateState(phase.PhaseType);
        if (InGap)
            RunOut(phase.PhaseType == PhaseType.BattleStartGap && _currentTime < startUseCurve);
        else
            Begin(phase.GetTimer()?.GetTimeLeft() ?? 0);
    }

    protected override void OnFrame()
    {
        if (_currentPhase?.GetTimer() is not { } timer || InGap)
            return;
        var (left, total) = (timer.GetTimeLeft(), timer.GetTimeTotal());
        ShowSeconds(Whole(left));
        // Maps the remaining share to the range between minFill and maxFill: with 0 and 1, 6 of 30
        // seconds give 0.2. A total of 0 would make the division meaningless.
        if (total != 0)
            _currentTimerImage.FillAmount = minFill + left / total * (maxFill - minFill);
        SetEndingState(left < startUseCurve);
        // Ticks when the rounded-up second drops: from 4.02 to 3.99 it goes from 5 to 4. The state
        // is set first because it enables the animator, and _currentTime is replaced only after
        // the comparison.
        if (_inEndingState && _currentTime > 0 && Whole(left) < Whole(_currentTime))
            Tick();
        _currentTime = left;
    }

    protected override void OnDestroyed() => Follow(null);

    /// <summary>
    /// Rounds up, so 4.2 gives 5 and 0 appears only once the time is over. Negative times count as
    /// 0.
    /// </summary>
    private static int Whole(float seconds) => (int)MathF.Ceiling(MathF.Max(0, seconds));

    private void OnLocalize() => ShowName();

    /// <summary>
    /// Removing the old subscription first keeps it single even if Init is called again with the
    /// same controller.
    /// </summary>
    private void Follow(ITurnController? turns)
    {
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _changePhase;
        _turnController = turns;
        if (turns != null)
            turns.OnPhaseStarted += _changePhase;
    }

    private void ShowName()
    {
        if (_currentPhase != null)
            Localization.Localize(phaseName, _currentPhase.GetName());
    }

    private void UpdateState(PhaseType type)
    {
        // Each gap keeps the look of the phase before it, so the dial that runs out is the one
        // that was just counting down.
        var fights = type is PhaseType.Battle or PhaseType.BattleEndGap;
        preparePhaseTimerImage.Owner.SetActive(!fights);
        battlePhaseTimerImage.Owner.SetActive(fights);
        _currentTimerImage = fights ? battlePhaseTimerImage : preparePhaseTimerImage;
        phaseName.Color = fights ? battleTextColor : prepareTextColor;
        timer1.Color = prepareTimerColor;
        timer1.Transform.LocalScale = Vector3.One;
        ShowName();
    }

    private void Begin(float left)
    {
        _currentTime = left;
        // Applied even if the state is unchanged, because UpdateState has recoloured the first
        // label and RunOut may have switched the third.
        ApplyEndingState(left <= startUseCurve);
        if (!_inEndingState)
            return;
        // A phase that begins within the last seconds is highlighted at once, but without the tick
        // sound. Otherwise the next frame writes the seconds.
        ShowSeconds(Whole(left));
        timerAnimator.Play(HighlightAnimation);
    }

    private void RunOut(bool hurried)
    {
        ShowSeconds(0);
        // Captured so that the tween stays with this image when a later phase selects the other
        // one.
        var image = _currentTimerImage;
        _runOut = Tween.Float(() => image.FillAmount, fill => image.FillAmount = fill, minFill, TweenToZeroTime).SetTarget(image);
        // The third label now reads 1 and is shown only if that second really flies away.
        timer3.Owner.SetActive(hurried);
        if (hurried)
            Tick();
    }

    private void Tick()
    {
        timerAnimator.Play(HighlightAnimation);
        AudioLibrary.BattleSounds.TimerTick();
    }

    private void SetEndingState(bool isEnding)
    {
        if (isEnding != _inEndingState)
            ApplyEndingState(isEnding);
    }

    /// <summary>
    /// The first label serves the normal countdown, the other two the highlighted one. The animator
    /// runs only while highlighted.
    /// </summary>
    private void ApplyEndingState(bool isEnding)
    {
        _inEndingState = isEnding;
        timerAnimator.Enabled = isEnding;
        timer1.Color = timer2.Color = timer3.Color = isEnding ? battleTimerColor : prepareTimerColor;
        timer1.Owner.SetActive(!isEnding);
        timer2.Owner.SetActive(isEnding);
        timer3.Owner.SetActive(isEnding);
    }

    private void ShowSeconds(int seconds)
    {
        // Called on each counting frame, so the labels are rewritten only when the second changes.
        if (seconds == _shownSecond)
            return;
        _shownSecond = seconds;
        timer1.Text = timer2.Text = seconds.ToString(CultureInfo.InvariantCulture);
        // At 4 seconds this label reads 5, the second that has just passed.
        timer3.Text = (seconds + 1).ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>Forwards the animation event that starts the timer's effect.</summary>
public class PhaseTimerAnimatorHelper : SceneNode
{
    private PhaseTimer phaseTimer = null!;

    public void ActivateEffect() => phaseTimer.ActivateEffect();
}

/// <summary>The same class under the name that other blueprints use.</summary>
/// <remarks>Not used yet. For an animation of the battle screen that starts the timer's effect.</remarks>
public sealed class TimerEffectHelper : PhaseTimerAnimatorHelper;
