using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>Tint of a unit that is held by a skill.</summary>
public enum FreezeShaderType
{
    Freeze = 0,
    Stun = 1,
    Poison = 2,
}

/// <summary>Direction that a unit faces.</summary>
public enum Facing
{
    None = 0,
    Left = 1,
    Right = 2,
}

/// <summary>
/// Shows one unit. The fight calls it for everything the unit does, but never waits for it: the fight's own clock determines how long an
/// action takes. What has an empty body here needs no code where nothing is drawn.
/// </summary>
public interface IUnitAnimator
{
    void Init(
        IFieldUnit unit,
        IAnimationInfoProvider animationInfo,
        ITimeProvider timeProvider,
        IBattlefieldVisual fieldVisual,
        IModeDataProvider? modeDataProvider,
        int panelDepth);

    IPromise AnimateMove(BattlePosition targetPosition);

    IPromise AnimateJump(BattlePosition targetPosition);

    IPromise AnimateAttackPrepare(IFieldUnit target);

    IPromise AnimateAttackActivate(IFieldUnit target);

    IPromise AnimateAttackCooldown();

    /// <summary>Resolves when the unit has appeared on the board. A fight waits for this.</summary>
    IPromise AnimateAppear(ArmySide side, float delay);

    IPromise AnimateDisappear(ArmySide side, float delay);

    void AnimateCustom(string animationName, float duration) { }

    void ApplyFreezeShader(FreezeShaderType type) { }

    void RemoveFreezeShader(FreezeShaderType type) { }

    void AnimateDeath() { }

    void AnimateVictory() { }

    void AnimateMergeMightBonus();

    void AnimateMightBonus();

    void AnimateDamaged(float damage, DamageType type) { }

    /// <summary>Moves the unit to another cell immediately.</summary>
    IPromise AnimateWarpToPlace(BattlePosition position);

    /// <summary>Null for a unit that is not drawn. The same holds for the other scene objects here.</summary>
    Transform? transform { get; }

    /// <summary>Position for effects on the unit.</summary>
    Transform? effectPos { get; }

    /// <summary>World position of the unit's centre.</summary>
    Vector3 center { get; }

    Facing facing { get; }

    void Dispose();

    void ApplyAlpha(IPromise promise, float alpha) { }

    void SetSynergyHighlighted(bool highlightActive) { }

    void StartBattle() { }

    /// <summary>Returns the parent for effects on the unit. One of the two containers turns with the unit.</summary>
    SceneItem? GetEffectContainer(bool rotatable);

    void SetEffect(SceneItem effect) { }

    /// <summary>Resolves when the unit dies or is removed.</summary>
    IPromise GetDeathPromise();

    void AnimateAttackResult(DamageExtraParameters parameters) { }

    void TryAnimateKillStreak() { }

    /// <summary>Stores an aura under its name, replacing an earlier one.</summary>
    void AddActiveBuffEffect(string effectName, EffectHandler effectHandler) { }

    void AnimateResetPosition() { }

    void AnimateSkillIcon(string iconName) { }

    /// <summary>Replaces the unit's projectile until the promise settles.</summary>
    void ReplaceProjectileAnimation(IProjectileAnimation newAnimation, IPromise promise) { }

    /// <summary>Replaces the unit's attack effect until the promise settles.</summary>
    void ReplaceAttackEffect(ISkillAnimation replaceAnimation, IPromise promise) { }

    void TryClearEffectInfo(SceneItem activeEffect) { }

    void RemoveActiveBuffEffect(string effectName) { }

    /// <summary>Updates the unit's picture, as another monster if one is given.</summary>
    /// <param name="state">If null, it depends on whether the board is in battle.</param>
    void UpdateVisualData(BattleUnitAnimator.State? state, IAnimationInfoProvider? animationInfo);
}
