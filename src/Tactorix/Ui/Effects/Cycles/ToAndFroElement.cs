using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Tweens a value between its rest value and a target, back and forth, while enabled.</summary>
public abstract class ToAndFroElement<T> : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private Ease tweenEase = Ease.InCubic, tweenBackEase = Ease.OutCubic;
    [Data] private float tweenTime = 0.5f; // per direction

    private Tween? _tween;

    public abstract T TweenParam { get; set; }

    public abstract T DefaultParam { get; }

    public abstract T TargetParam { get; }

    /// <summary>Restarts from the rest value.</summary>
    public void StartTween()
    {
        StopTween();
        TweenParam = DefaultParam;
        GoForward();
    }

    public virtual void StopTween() => _tween?.Kill();

    protected abstract Tween TweenTo(T value, float time);

    protected override void OnEnabled() => StartTween();

    protected override void OnDisabled() => StopTween();

    private void GoForward() => Go(TargetParam, tweenEase, GoBack);

    private void GoBack() => Go(DefaultParam, tweenBackEase, GoForward);

    private void Go(T to, Ease ease, Action next) => _tween = TweenTo(to, tweenTime).SetEase(ease).SetTarget(this).OnComplete(next);
}
