using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Moves an item between its place at rest and a target, or its scale, to and fro while it is enabled.</summary>
public sealed class CycleTweenElement : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private TweenType tweenType;
    [Data] private Ease tweenEase = Ease.InCubic;
    [Data] private Ease tweenBackEase = Ease.OutCubic;
    [Data] private float tweenTime = 0.5f;
    [Data] private Vector3 tweenModifier;

    private Vector3 _defaultPosition, _defaultScale;
    private Tween? _tween;

    public enum TweenType
    {
        Scale,
        Position,
    }

    public Vector3 TweenParam
    {
        get => tweenType switch
        {
            TweenType.Scale => Transform.LocalScale,
            TweenType.Position => Transform.LocalPosition,
            _ => Vector3.Zero,
        };
        set
        {
            if (tweenType == TweenType.Scale)
                Transform.LocalScale = value;
            else if (tweenType == TweenType.Position)
                Transform.LocalPosition = value;
        }
    }

    public Vector3 DefaultParam => tweenType switch
    {
        TweenType.Scale => _defaultScale,
        TweenType.Position => _defaultPosition,
        _ => Vector3.Zero,
    };

    public Vector3 TargetParam => tweenType switch
    {
        TweenType.Scale => _defaultScale * tweenModifier,
        TweenType.Position => _defaultPosition + tweenModifier,
        _ => Vector3.Zero,
    };

    /// <summary>Takes the present place and scale as those at rest.</summary>
    public void Recalculate() => (_defaultPosition, _defaultScale) = (Transform.LocalPosition, Transform.LocalScale);

    public void ResetParams() => (Transform.LocalPosition, Transform.LocalScale) = (_defaultPosition, _defaultScale);

    public void StopTween()
    {
        _tween?.Kill();
        ResetParams();
    }

    public void StartTween()
    {
        StopTween();
        GoForward();
    }

    protected override void OnCreated() => Recalculate();

    protected override void OnEnabled() => StartTween();

    protected override void OnDisabled() => StopTween();

    private void GoForward() => _tween = Go(TargetParam, tweenEase).OnComplete(GoBack);

    private void GoBack() => _tween = Go(DefaultParam, tweenBackEase).OnComplete(GoForward);

    private Tween Go(Vector3 to, Ease ease) => Tween.Vector3(() => TweenParam, value => TweenParam = value, to, tweenTime).SetEase(ease).SetTarget(this);
}
