using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Fades a widget or a canvas's graphic to and fro while it is enabled.</summary>
public sealed class AlphaTweenElement : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private SceneNode tweenComponent = null!;
    [Data] private Ease tweenEase = Ease.InCubic, tweenBackEase = Ease.OutCubic;
    [Data] private float tweenTime = 0.5f;
    [Data] private float alphaFrom, alphaTo;

    private Tween? _tween;

    public float TweenParam
    {
        get => Target is Graphic graphic ? graphic.Color.A : ((Widget)Target).Alpha;
        set
        {
            if (Target is Graphic graphic)
                graphic.Color = graphic.Color.WithAlpha(value);
            else
                ((Widget)Target).Alpha = value;
        }
    }

    public float DefaultParam => alphaFrom;

    public float TargetParam => alphaTo;

    /// <summary>A blueprint that names only the item means what is drawn there.</summary>
    private SceneNode Target => tweenComponent is Graphic or Widget ? tweenComponent
        : tweenComponent = tweenComponent.Get<Graphic>() is { } graphic ? graphic : tweenComponent.Get<Widget>()!;

    public void StartTween()
    {
        StopTween();
        TweenParam = alphaFrom;
        GoForward();
    }

    /// <summary>The alpha stays where it is.</summary>
    public void StopTween() => _tween?.Kill();

    protected override void OnEnabled() => StartTween();

    protected override void OnDisabled() => StopTween();

    private void GoForward() => _tween = Go(alphaTo, tweenEase).OnComplete(GoBack);

    private void GoBack() => _tween = Go(alphaFrom, tweenBackEase).OnComplete(GoForward);

    private Tween Go(float to, Ease ease) => Tween.Float(() => TweenParam, value => TweenParam = value, to, tweenTime).SetEase(ease).SetTarget(this);
}
