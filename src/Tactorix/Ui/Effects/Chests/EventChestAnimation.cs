/*
 * Scales an item up and back while Active is true by chaining tweens: TweenIn hands over to
 * TweenOut when it completes, and TweenOut hands back to TweenIn. The chain ends when Active is
 * cleared, because Go then starts nothing. Each target is computed from the scale stored in
 * OnCreated, so repeated pulses do not drift.
 */
using System.Numerics;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>Pulses an item's scale while <see cref="Active"/> is set, for example on a chest that can be opened.</summary>
public sealed class EventChestAnimation : SceneNode
{
    // Blueprints fill these by their names.
    [Data] private Transform myTransform = null!;
    [Data] private float ScaleMultiplier = 1.1f, AnimationDuration = 0.5f;
    [Data] private Ease inEase = Ease.InOutQuad, outEase = Ease.InOutQuad;

    private Vector3 _defaultScale;
    private Tween? _currentTween;
    private bool _active;

    public bool Active
    {
        get => _active;
        set
        {
            _active = value;
            // The running tween must be killed first, or it would keep writing the scale over the
            // restored or restarted one.
            _currentTween?.Kill();
            if (value)
                TweenIn();
            else
                RestoreDefault();
        }
    }

    public void TweenIn() => Go(ScaleMultiplier, inEase, TweenOut);

    public void TweenOut() => Go(1, outEase, TweenIn);

    public void RestoreDefault() => myTransform.LocalScale = _defaultScale;

    protected override void OnCreated() => _defaultScale = Transform.LocalScale;

    private void Go(float scale, Ease ease, Action next)
    {
        if (_active)
            _currentTween = Tween.Scale(myTransform, _defaultScale * scale, AnimationDuration).SetEase(ease).OnComplete(next);
    }
}
