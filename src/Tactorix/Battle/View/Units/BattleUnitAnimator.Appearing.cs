/*
 * Fades a unit in when it appears and out when it leaves or dies, together with the matching
 * effects and sounds. Fade does this for all three cases and owns _currentTween: a new fade kills
 * the running one, which resolves the promise of the old one. Death also releases the unit when
 * its fade is over.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Effects.Skills;

namespace Tactorix.Battle.View.Units;

public sealed partial class BattleUnitAnimator
{
    private const string ALLY_APPEAR_EFFECT_NAME = "fx_appearance_alpha", ENEMY_APPEAR_EFFECT_NAME = "fx_appearance_enemy_down",
        ALLY_DISAPPEAR_EFFECT_NAME = "fx_appearance_ray_top",
        ENEMY_DISAPPEAR_EFFECT_NAME = "fx_appearance_enemy_top", DEATH_EFFECT_NAME = "fx_death";

    private static readonly string[] AppearanceEffects =
        [ALLY_APPEAR_EFFECT_NAME, ENEMY_APPEAR_EFFECT_NAME, ALLY_DISAPPEAR_EFFECT_NAME, ENEMY_DISAPPEAR_EFFECT_NAME, DEATH_EFFECT_NAME];

    public IPromise AnimateAppear(ArmySide side, float delay)
    {
        // The voice starts immediately, but the effect and its sound wait for the delay.
        PlaySound(_watchedMonster?.staticData.appearVoice);
        return Fade(0, 1, Times.unitAlphaTime, delay, () =>
        {
            if (PlaceAppearanceEffect(side == ArmySide.Right ? ENEMY_APPEAR_EFFECT_NAME : ALLY_APPEAR_EFFECT_NAME))
                AudioLibrary.BattleSounds.UnitAppears();
        });
    }

    public IPromise AnimateDisappear(ArmySide side, float delay) => Fade(1, 0, Times.unitAlphaTime, delay, () =>
        PlaceAppearanceEffect(side == ArmySide.Right ? ENEMY_DISAPPEAR_EFFECT_NAME : ALLY_DISAPPEAR_EFFECT_NAME));

    public void AnimateDeath()
    {
        synergyScaleContainer.SetSynergyHighlighted(false);
        overlayContainer.SetActive(false);
        sideRing.Show(ArmySide.NoSide);
        monsterAnimation.AnimateDeath();
        ResolveDeath();
        StopAllTweens();
        // Started after StopAllTweens, which would otherwise stop it. Dispose also runs if the
        // fade is killed early, since that resolves the promise, too.
        Fade(1, 0, Times.deathDuration, 0, null).Done(Dispose);
        // At half the time the alpha is still 1 - 0.5^4, about 0.94, instead of 0.5.
        _currentTween!.SetEase(Ease.InQuart); // keeps the unit visible while it falls
        EffectAnimationUtils.PlaceStandardEffect(DEATH_EFFECT_NAME, stayInWorld: true, Unit!, source: null);
        PlaySound(_watchedMonster?.staticData.deathSound);
        PlaySound(_watchedMonster?.staticData.deathVoice);
    }

    /// <summary>Always resolves, even if another animation replaces it, because the fight and the board wait for it.</summary>
    private IPromise Fade(float from, float to, float seconds, float delay, Action? onStart)
    {
        _currentTween?.Kill();
        // Applied before the delay, so a unit that appears late is invisible while it waits.
        SetFade(from);
        var done = new Deferred();
        _currentTween = Tween.Float(() => from, SetFade, to, seconds)
            .SetDelay(delay)
            .SetEase(Ease.Linear)
            .SetTarget(this)
            .OnKill(() => done.Resolve());
        if (onStart != null)
            _currentTween.OnStart(onStart);
        return done;
    }

    /// <summary>
    /// The panels and the figure must share one alpha, or parts of the unit would stay visible.
    /// </summary>
    private void SetFade(float alpha)
    {
        mainPanel.Alpha = shadowSpritePanel.Alpha = overlayPanel.Alpha = alpha;
        monsterAnimation.ApplyAlpha(alpha);
    }

    /// <summary>
    /// Returns whether the effect was placed; the appearance sound depends on it.
    /// </summary>
    private bool PlaceAppearanceEffect(string name)
    {
        if (Effects?.GetEffect(name, useDummy: true).Live() is not { } effect)
            return false;
        effect.Transform.SetParent(nonRotatableEffectContainer.Transform, keepWorld: false);
        effect.Transform.LocalPosition = default; // like all unit effects, it is drawn around the body's centre
        return true;
    }

    private static void PlaySound(string? sound)
    {
        if (!string.IsNullOrEmpty(sound))
            AudioLibrary.FightSounds.PlayFightSound(sound);
    }
}
