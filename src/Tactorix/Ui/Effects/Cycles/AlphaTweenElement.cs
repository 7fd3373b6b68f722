namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Pulses the alpha of a widget or canvas graphic while enabled. Stopping leaves the alpha at its current value.</summary>
public sealed class AlphaTweenElement : ToAndFroElement<float>
{
    // Blueprints fill these by their names.
    [Data] private SceneNode tweenComponent = null!;
    [Data] private float alphaFrom, alphaTo;

    public override float TweenParam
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

    public override float DefaultParam => alphaFrom;

    public override float TargetParam => alphaTo;

    /// <summary>Blueprints may name just the item; then its graphic or widget is used.</summary>
    private SceneNode Target => tweenComponent is Graphic or Widget ? tweenComponent
        : tweenComponent = tweenComponent.Get<Graphic>() is { } graphic ? graphic : tweenComponent.Get<Widget>()!;

    protected override Tween TweenTo(float value, float time) => Tween.Float(() => TweenParam, alpha => TweenParam = alpha, value, time);
}
