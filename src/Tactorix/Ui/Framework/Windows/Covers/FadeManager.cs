using System.Collections;

namespace Tactorix.Ui.Framework.Windows.Covers;

/// <summary>
/// Darkens the screen and runs queued actions while it is dark, so that changes of screens are not seen. <see cref="WindowManager"/>
/// queues its windows here. A component of the main scene.
/// </summary>
public sealed class FadeManager : SceneNodeExt
{
    private static readonly CoverQueue Queue = new();
    private static readonly List<string> fadePausers = [];

    private static float _maxAlpha = 1;
    private static bool _isUncovering;
    private static Tween? _fadeTween;

    private SceneItem? fadeButton; // from the blueprint: takes the presses on canvases during a queued fade

    public static FadeManager Instance { get; private set; } = null!;

    /// <summary>From the beginning of a queued fade until the screen is free again.</summary>
    public static bool FadeContinues { get; private set; }

    /// <summary>Queued actions wait for the screen to be dark.</summary>
    public static bool IsClosing => !ExecuteActionsCompleted;

    /// <summary>False from the beginning of a queued fade until the queue has run.</summary>
    private static bool ExecuteActionsCompleted { get; set; } = true;

    /// <summary>Fills the screen; switched off while nothing is dark, as in its blueprint.</summary>
    public SpriteWidget FadeSprite { get; set; } = null!;

    public float FADE_IN_TIME { get; set; } = 0.15f;
    public float FADE_OUT_TIME { get; set; } = 0.15f;

    /// <summary>How long the screen stays dark after the queue has run.</summary>
    public float FADE_DELAY { get; set; }

    /// <summary>Runs an action when the screen is dark; at once if it is already on its way back.</summary>
    /// <param name="name">Identifies the action in a debugger.</param>
    /// <param name="maxAlpha">How dark a fade that is paused stays.</param>
    /// <param name="useExtra">Not used.</param>
    /// <param name="onDropped">Runs instead of the action if <see cref="ClearQueue"/> is called first.</param>
    public static void AddFadeAction(Action? action, string name, float maxAlpha = 1, bool useExtra = false, Action? onDropped = null)
    {
        _maxAlpha = maxAlpha;
        Queue.Add(name, action, onDropped);
        if (!ExecuteActionsCompleted)
            return;
        if (FadeContinues)
        {
            Queue.Run();
            return;
        }
        _fadeTween?.Complete();
        ExecuteActionsCompleted = false;
        FadeContinues = true;
        Instance.fadeButton.Live()?.SetActive(true);
        _fadeTween = GetFadeIn(ExecuteActions, Instance.FADE_IN_TIME, 1);
    }

    /// <summary>Drops the queued actions. A fade that has begun continues.</summary>
    public static void ClearQueue() => Queue.Clear();

    /// <summary>Darkens the screen without the queue; end it with <see cref="GetFadeOut"/>. The tween is already running.</summary>
    public static Tween GetFadeIn(Action? onFadeIn, float inTime, float maxAlpha)
    {
        _maxAlpha = maxAlpha;
        if (!Instance.FadeSprite.Owner.ActiveSelf)
            Instance.FadeSprite.Alpha = 0; // otherwise a dark screen would flash up
        Instance.FadeSprite.Owner.SetActive(true);
        return Fade(maxAlpha, inTime, onFadeIn);
    }

    public static Tween GetFadeOut(Action? onFadeOut, float outTime) => Fade(0, outTime, () =>
    {
        if (!FadeContinues)
            HideFade(); // it would take all presses, seen or not
        onFadeOut?.Invoke();
    });

    /// <summary>Keeps the screen dark until every caller has called <see cref="ContinueFade"/>.</summary>
    public static void PauseFade(string name)
    {
        fadePausers.Add(name);
        if (fadePausers.Count > 1 || _fadeTween is not { } tween)
            return;
        _fadeTween = null;
        tween.Kill(complete: !_isUncovering); // a screen that was being freed is dark again
        Instance.FadeSprite.Alpha = _maxAlpha;
    }

    public static void ContinueFade(string name)
    {
        if (fadePausers.Count == 0 || _fadeTween != null)
            Log.Error(
                $"Try continue not paused fade by {name}\nFadeTween!=null:{_fadeTween != null}\nfadePausers.Count = {fadePausers.Count}");
        fadePausers.Remove(name);
        if (fadePausers.Count > 0)
            return;
        _fadeTween?.Kill();
        _isUncovering = true;
        _fadeTween = GetFadeOut(End, Instance.FADE_OUT_TIME).SetDelay(Instance.FADE_DELAY);
    }

    public static void HideFade() => Instance.FadeSprite.Owner.SetActive(false);

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Queue.Clear();
        fadePausers.Clear();
        _fadeTween = null;
        _isUncovering = false;
        FadeContinues = false;
        ExecuteActionsCompleted = true;
    }

    private static Tween Fade(float alpha, float time, Action? onEnd)
    {
        var tween = Instance.FadeSprite.FadeTo(alpha, time).SetEase(Ease.Linear);
        return onEnd == null ? tween : tween.OnComplete(onEnd);
    }

    private static void ExecuteActions()
    {
        _fadeTween = null;
        PauseFade(nameof(ExecuteActions));
        Instance.RunRoutine(Execute()); // not on the frame host, whose waits end with a restart of the game
    }

    private static IEnumerator Execute()
    {
        yield return null; // the dark screen has to be seen before the work begins
        Queue.Run();
        ExecuteActionsCompleted = true;
        CoverQueue.Try(WindowManager.SkipFades);
        ContinueFade(nameof(ExecuteActions));
    }

    private static void End()
    {
        HideFade();
        Instance.fadeButton.Live()?.SetActive(false);
        _fadeTween = null;
        _isUncovering = false;
        FadeContinues = false;
    }
}
