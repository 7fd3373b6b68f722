namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Fades a widget or a canvas's graphic to and fro while it is enabled. Stopped, the alpha stays where it is.</summary>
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

    /// <summary>A blueprint that names only the item means what is drawn there.</summary>
    private SceneNode Target => tweenComponent is Graphic or Widget ? tweenComponent
        : tweenComponent = tweenComponent.Get<Graphic>() is { } graphic ? graphic : tweenComponent.Get<Widget>()!;

    protected override Tween TweenTo(float value, float time) => Tween.Float(() => TweenParam, alpha => TweenParam = alpha, value, time);
}
