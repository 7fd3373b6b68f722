namespace Tactorix.Ui.Effects.Particles;

/// <summary>Fades an effect in or out after a short delay, such as the glow behind a reward.</summary>
public sealed class AnimatedEffect : SceneNode
{
    // Blueprints fill these by their names.
    [Data] private float _animationDelay = 0.1f, _animationDuration = 1;
    [Data] private ParticleAnimatedAlpha? _particleAnimatedAlpha;

    private Tween? _fading;

    public void Show(bool animated)
    {
        if (animated)
            _particleAnimatedAlpha.Live()?.SetAlpha(0);
        FadeTo(1, animated);
    }

    public void Hide(bool animated) => FadeTo(0, animated);

    private void FadeTo(float alpha, bool animated)
    {
        _fading?.Kill(); // an earlier fade would undo this one
        if (_particleAnimatedAlpha.Live() is not { } effect)
            return;
        if (animated)
            _fading = Tween.Float(() => effect.alpha, effect.SetAlpha, alpha, _animationDuration)
                .SetDelay(_animationDelay)
                .SetTarget(effect);
        else
            effect.SetAlpha(alpha);
    }
}
