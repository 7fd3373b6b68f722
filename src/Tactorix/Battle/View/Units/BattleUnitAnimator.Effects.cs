/*
 * Lays temporary looks over the figure: freeze shaders, transparency and effect items. Shader and
 * alpha requests are kept in lists whose last entry is shown, so ending an older one changes
 * nothing visible, while ending the newest brings back the one before it. RemoveEffects runs in
 * Init and Dispose and hands leftover items to the effect manager, so that a reused picture does
 * not carry them over.
 */
using Tactorix.Battle.Simulation.Units;
using Tactorix.Ui.Effects.Shaders;

namespace Tactorix.Battle.View.Units;

// If several requests overlap in time, the newest active one is shown.
public sealed partial class BattleUnitAnimator
{
    /// <summary>
    /// Duplicates are allowed: a type applied twice has to be removed twice.
    /// </summary>
    private readonly List<FreezeShaderType> _appliedShaders = [];
    private readonly List<AlphaOverride> _alphaOverrides = [];
    private readonly Dictionary<string, EffectHandler> _activeEffects = [];
    private readonly List<SceneItem> _effectsForPushToPool = [];
    private CachedService<IEffectManager> _effects;
    private SceneItem? _animationEffect;

    public void AnimateDamaged(float damage, DamageType type)
    {
        if (!monsterAnimation.Inited)
            return;
        monsterAnimation.AnimateHitted();
        PlaySound(_watchedMonster?.staticData.damagedVoice);
    }

    public void AnimateVictory() => monsterAnimation.AnimateVictory(false);

    public void AnimateCustom(string animationName, float duration) => monsterAnimation.AnimateCustom(animationName, duration);

    public void ApplyFreezeShader(FreezeShaderType type)
    {
        _appliedShaders.Add(type);
        ShowShader(type);
    }

    public void RemoveFreezeShader(FreezeShaderType type)
    {
        if (_appliedShaders.Count == 0)
            return;
        // Noted before the removal, to find out whether the visible shader changes. Remove takes
        // the oldest equal entry: from A, B, A it leaves B, A, so A stays and nothing is redrawn.
        // From A, B, removing B shows A again.
        var shown = _appliedShaders[^1];
        _appliedShaders.Remove(type);
        if (_appliedShaders.Count == 0)
        {
            monsterAnimation.AnimateUnfrozen();
            return;
        }
        if (_appliedShaders[^1] != shown)
            ShowShader(_appliedShaders[^1]);
        // The pause ends only when no remaining shader freezes the animation.
        if (!_appliedShaders.Exists(left => ShaderSettings.GetFreezeSettingsByType(left) is { freezeAnimation: true }))
            monsterAnimation.PauseAnimation(false); // a poisoned unit moves again when it is no longer stunned
    }

    public void ApplyAlpha(IPromise promise, float alpha)
    {
        var request = new AlphaOverride(alpha);
        _alphaOverrides.Add(request);
        ShowAlpha();
        promise.Always(() =>
        {
            if (_alphaOverrides.Remove(request)) // otherwise the picture belongs to another unit by now
                ShowAlpha();
        });
    }

    public void AddActiveBuffEffect(string effectName, EffectHandler effectHandler)
    {
        // The old handler is disposed before its entry is overwritten, as it could not be reached
        // by name afterwards.
        RemoveActiveBuffEffect(effectName);
        _activeEffects[effectName] = effectHandler;
    }

    public void RemoveActiveBuffEffect(string effectName) => _activeEffects.GetValueOrDefault(effectName)?.DisposeActiveEffect();

    public void SetEffect(SceneItem effect) => _animationEffect = effect;

    public void TryClearEffectInfo(SceneItem activeEffect)
    {
        // An effect that ends late must not clear a newer one set in the meantime.
        if (_animationEffect == activeEffect)
            _animationEffect = null;
    }

    public void SetSynergyHighlighted(bool highlightActive) => synergyScaleContainer.SetSynergyHighlighted(highlightActive);

    public void AnimateSkillIcon(string iconName) => skillIconController.PlaceIcon(iconName);

    public SceneItem GetEffectContainer(bool rotatable) => rotatable ? rotatableEffectContainer : nonRotatableEffectContainer;

    private void ShowShader(FreezeShaderType type)
    {
        // A type without settings leaves the figure as it is.
        if (ShaderSettings.GetFreezeSettingsByType(type) is { } settings)
            monsterAnimation.AnimateFrozen(settings);
    }

    private void ShowAlpha()
    {
        // A dead unit keeps its current alpha, so an override that ends then does not make it
        // fully visible again.
        if (Unit!.state != UnitState.Death)
            monsterAnimation.ApplyAlpha(_alphaOverrides.Count > 0 ? _alphaOverrides[^1].alpha : 1);
    }

    private void RemoveEffects()
    {
        if (_animationEffect != null && _animationEffect.Transform.Parent == effectPosTransform) // otherwise its owner has returned it
            Effects?.PushEffect(_animationEffect);
        _animationEffect = null;
        // Items are collected first and pushed afterwards, so the loops over the children are not
        // disturbed if pushing takes an item out of its container.
        Gather(rotatableEffectContainer.Transform);
        Gather(nonRotatableEffectContainer.Transform);
        foreach (var effect in _effectsForPushToPool)
            Effects?.PushEffect(effect);
        _effectsForPushToPool.Clear();
    }

    private void Gather(Transform container)
    {
        for (var i = 0; i < container.ChildCount; i++)
            _effectsForPushToPool.Add(container[i].Owner);
    }

    /// <summary>
    /// A class without its own equality, so Remove finds exactly this request even if another one
    /// has the same alpha.
    /// </summary>
    private sealed class AlphaOverride(float alpha)
    {
        public float alpha { get; } = alpha;
    }
}
