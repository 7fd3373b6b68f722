using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>The tint over a unit that a skill holds.</summary>
public enum FreezeShaderType
{
    Freeze = 0,
    Stun = 1,
    Poison = 2,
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

    void Dispose();

    void ApplyAlpha(IPromise promise, float alpha);

    void SetSynergyHighlighted(bool highlightActive);

    void StartBattle();

    /// <summary>Resolves when the unit goes.</summary>
    IPromise GetDeathPromise();

    void AnimateAttackResult(DamageExtraParameters parameters);

    void TryAnimateKillStreak();

    void AnimateResetPosition();

    void AnimateSkillIcon(string iconName);

    void RemoveActiveBuffEffect(string effectName);

    /// <summary>Shows another monster from now on.</summary>
    void UpdateVisualData(IAnimationInfoProvider? animationInfo);
}
