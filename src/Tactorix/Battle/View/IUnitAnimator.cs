using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>The tint over a unit that a skill holds.</summary>
public enum FreezeShaderType
{
    Freeze = 0,
    Stun = 1,
    Poison = 2,
}

/// <summary>Where a unit looks.</summary>
public enum Facing
{
    None = 0,
    Left = 1,
    Right = 2,
}

/// <summary>
/// The picture of one unit. The fight tells it what the unit does and never waits for it: how long an action takes
/// is for the fight's own clock to say.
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

    /// <summary>Resolves when the unit has come onto the board; a fight starts only then.</summary>
    IPromise AnimateAppear(ArmySide side, float delay);

    IPromise AnimateDisappear(ArmySide side, float delay);

    void AnimateCustom(string animationName, float duration);

    void ApplyFreezeShader(FreezeShaderType type);

    void RemoveFreezeShader(FreezeShaderType type);

    void AnimateDeath();

    void AnimateVictory();

    void AnimateMergeMightBonus();

    void AnimateMightBonus();

    void AnimateDamaged(float damage, DamageType type);

    /// <summary>Puts the picture on another cell at once.</summary>
    IPromise AnimateWarpToPlace(BattlePosition position);

    /// <summary>Null for a unit that is not drawn, as are the other scene objects here.</summary>
    Transform? transform { get; }

    /// <summary>Where effects on the unit are placed.</summary>
    Transform? effectPos { get; }

    /// <summary>The middle of the unit in the world.</summary>
    Vector3 center { get; }

    Facing facing { get; }

    void Dispose();

    void ApplyAlpha(IPromise promise, float alpha);

    void SetSynergyHighlighted(bool highlightActive);

    void StartBattle();

    /// <summary>What effects on the unit hang on: one that turns with the unit, or one that does not.</summary>
    SceneItem? GetEffectContainer(bool rotatable);

    void SetEffect(SceneItem effect);

    /// <summary>Resolves when the unit goes.</summary>
    IPromise GetDeathPromise();

    void AnimateAttackResult(DamageExtraParameters parameters);

    void TryAnimateKillStreak();

    /// <summary>Files an aura under its name, in place of an earlier one.</summary>
    void AddActiveBuffEffect(string effectName, EffectHandler effectHandler);

    void AnimateResetPosition();

    void AnimateSkillIcon(string iconName);

    /// <summary>Lets the unit shoot something else until the promise settles.</summary>
    void ReplaceProjectileAnimation(IProjectileAnimation newAnimation, IPromise promise);

    /// <summary>Lets the unit's blows look otherwise until the promise settles.</summary>
    void ReplaceAttackEffect(ISkillAnimation replaceAnimation, IPromise promise);

    void TryClearEffectInfo(SceneItem activeEffect);

    void RemoveActiveBuffEffect(string effectName);

    /// <summary>Draws the unit anew, as another monster when one is given.</summary>
    /// <param name="state">Null lets the board decide whether it fights.</param>
    void UpdateVisualData(BattleUnitAnimator.State? state, IAnimationInfoProvider? animationInfo);
}
