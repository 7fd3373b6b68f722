using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Meta.Heroes;

/// <summary>The shine that a level or a promote bar borrows while it shows a foiled monster.</summary>
internal sealed class FoilEffect
{
    private const string FoilEffectDirectory = "/Monster/";

    private SceneItem? _foilEffect;
    private ParticleAnimatedAlpha? _particleAnimatedAlpha;
    private Tween? _fade;

    /// <summary>Null while none is held.</summary>
    public SceneItem? Item => _foilEffect.Live();

    /// <param name="sortingOrder">Above the panel, for the effect of widgets.</param>
    public void Show(string name, SceneItem parent, int sortingOrder = 0)
    {
        if (_foilEffect == null)
        {
            UiEffectManager.SetEffectOnParent(name, FoilEffectDirectory, parent, ref _foilEffect, resetEffectPosition: true);
            if (_foilEffect == null)
                return;
            if (_foilEffect.Get<UIEffect>().Live() is { } order)
                order.sortingOrder = sortingOrder;
            _particleAnimatedAlpha = _foilEffect.Get<ParticleAnimatedAlpha>();
            SetAlpha(1); // its last borrower may have faded it
        }
        _foilEffect.SetActive(true);
    }

    /// <summary>Returns the effect, and whatever else hangs on the parent, to the pools.</summary>
    public void Push(SceneItem? parent)
    {
        _fade?.Kill();
        _particleAnimatedAlpha = null;
        if (parent != null)
            UiEffectManager.PushEffect(parent, ref _foilEffect);
    }

    public void SetAlpha(float alpha)
    {
        _fade?.Kill();
        _particleAnimatedAlpha.Live()?.SetAlpha(alpha);
    }

    public void FadeTo(float alpha, float seconds)
    {
        _fade?.Kill();
        if (_particleAnimatedAlpha.Live() is { } particles)
            _fade = Tween.Float(() => particles.alpha, particles.SetAlpha, alpha, seconds).SetEase(Ease.Linear).SetTarget(particles);
    }
}
