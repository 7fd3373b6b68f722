/*
 * Drives a tooltip's animator through the cycle Hidden, Showing, Shown, Hiding, and tells the end
 * of a clip by the clock. SetAnimatorController has to come first, since it supplies the clip
 * lengths. AnimateShow and AnimateHide then check the state, store a callback with its due time
 * and start the clip. OnFrame compares the due times with the clock and runs what is due, which
 * moves the state on. InstantHide breaks off the cycle at any point.
 */
namespace Tactorix.Ui.Tooltips.Widgets;

public enum HintAnimateState
{
    Showing = 0,
    Shown = 1,
    Hiding = 2,
    Hidden = 3,
}

/// <summary>Shows and hides a tooltip's template with an animator, and calls back when the clip's time is up.</summary>
public sealed class HintAnimate : SceneNode
{
    private const float CallbacksDelay = 0.085f, Never = float.MaxValue;

    private static readonly int Hidden = Animator.Hash("Hidden"), Shown = Animator.Hash("Shown"), IsShown = Animator.Hash("isShown");

    private AnimatorController? _controller;
    private float _showTime, _hideTime;
    /// <summary>
    /// Two slots for one waiting callback each. Never as the due time marks a slot as idle, because
    /// the clock stays below it.
    /// </summary>
    private (float Due, Action? Action) _shown = (Never, null), _hidden = (Never, null);

    public HintAnimateState State { get; private set; } = HintAnimateState.Hidden;

    private Animator Animator => Get<Animator>() ?? throw new InvalidOperationException($"{Owner.Path} has no animator");

    public static float GetTime() => Time.Now;

    public static void PrintDebug(string text) => Log.Info(text);

    public void SetAnimatorController(AnimatorController controller)
    {
        if (controller != _controller)
        {
            // The delay is added to the clip, so a clip of 0.2 s calls back after 0.285 s. First
            // throws if the clip is missing; _controller is set only after both lengths are known,
            // so the next call looks them up again.
            _showTime = controller.Clips.First(clip => clip.Name == "ShowAnimation").Length + CallbacksDelay;
            _hideTime = controller.Clips.First(clip => clip.Name == "HideAnimation").Length + CallbacksDelay;
            _controller = controller;
        }
        Animator.Controller = controller;
    }

    public void AnimateShow(Action? onComplete)
    {
        // Throws before anything is scheduled, so a refused call leaves the waiting callbacks and
        // the animator as they were.
        Leave(HintAnimateState.Hidden, HintAnimateState.Showing);
        SetShownCallback(() => Reach(HintAnimateState.Shown, onComplete));
        Animator.Play(Hidden, 0, 1);
        Animator.SetBool(IsShown, true);
    }

    public void AnimateHide(Action? onComplete)
    {
        // Accepts Shown only: a call while the tooltip is still showing throws, and InstantHide is
        // the way out of that state.
        Leave(HintAnimateState.Shown, HintAnimateState.Hiding);
        SetHiddenCallback(() => Reach(HintAnimateState.Hidden, onComplete));
        Animator.Play(Shown, 0, 1);
        Animator.SetBool(IsShown, false);
    }

    /// <summary>Hides at once; no pending callback runs.</summary>
    public void InstantHide()
    {
        if (State == HintAnimateState.Hidden)
            return;
        // Without this, a show that was under way would still come due and set the state to Shown
        // on a hidden tooltip.
        _shown = _hidden = (Never, null);
        Animator.SetBool(IsShown, false);
        Animator.Play(Hidden, 0, 1);
        State = HintAnimateState.Hidden;
    }

    /// <summary>
    /// Replaces the callback that waits in the slot. AnimateShow uses the same slot to reach Shown.
    /// </summary>
    public void SetShownCallback(Action callback) => _shown = (GetTime() + _showTime, callback);

    public void SetHiddenCallback(Action callback) => _hidden = (GetTime() + _hideTime, callback);

    protected override void OnFrame()
    {
        CallWhenDue(ref _shown);
        CallWhenDue(ref _hidden);
    }

    private static void CallWhenDue(ref (float Due, Action? Action) callback)
    {
        if (GetTime() < callback.Due)
            return;
        var action = callback.Action;
        // The slot is emptied before the action runs, so that an action which schedules itself
        // again is not wiped out afterwards.
        callback = (Never, null);
        action?.Invoke();
    }

    private void Leave(HintAnimateState expected, HintAnimateState next) =>
        State = State == expected
            ? next
            : throw new InvalidOperationException($"Invalid hint state {State}; expected HintAnimateState.{expected}");

    private void Reach(HintAnimateState state, Action? onComplete)
    {
        // The state changes first, so onComplete may call AnimateHide or AnimateShow at once.
        State = state;
        onComplete?.Invoke();
    }
}
