/*
 * Fills the role of a unit's animator for a token that stays on its cell. Only AnimateWarpToPlace
 * changes its position; moves, attacks, appearing and disappearing return a promise that is
 * already resolved, so callers that wait for them go on at once. The death promise resolves when
 * the token is disposed of or destroyed, whichever comes first.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View.Units;

/// <summary>Marks a cell on which a skill has left a token. It is only the parent of the token's effects.</summary>
public sealed class SkillTokenAnimator : SceneNode, IUnitAnimator
{
    private static readonly IPromise Resolved = new Deferred().Resolve();

    private readonly Deferred _gone = new();
    private IBattlefieldVisual _fieldVisual = null!; // set by Init
    private bool _isGone;

    public Transform transform => Transform;

    public Transform effectPos => Transform;

    public Vector3 center => Transform.Position;

    public Facing facing => Facing.None;

    /// <summary>
    /// Keeps only the field visual, which AnimateWarpToPlace needs, so this has to be called before
    /// it.
    /// </summary>
    public void Init(
        IFieldUnit unit, IAnimationInfoProvider animationInfo, ITimeProvider timeProvider, IBattlefieldVisual fieldVisual,
        IModeDataProvider? modeDataProvider, int panelDepth) => _fieldVisual = fieldVisual;

    public IPromise AnimateWarpToPlace(BattlePosition position)
    {
        Transform.Position = _fieldVisual.GetCellPosition(position);
        return Resolved;
    }

    /// <summary>
    /// A token has no separate rotating part, so both values of rotatable give the same item.
    /// </summary>
    public SceneItem GetEffectContainer(bool rotatable) => Owner;

    public IPromise GetDeathPromise() => _gone;

    public void Dispose()
    {
        if (this != null)
            Destroy(Owner);
        // Tells waiters now instead of leaving it to OnDestroyed, whose own call then finds the
        // flag set.
        TellGone();
    }

    protected override void OnDestroyed() => TellGone();

    private void TellGone()
    {
        if (_isGone)
            return;
        // Set before resolving, so that a callback which disposes of the token again cannot
        // resolve the promise twice.
        _isGone = true;
        _gone.Resolve();
    }

    public IPromise AnimateMove(BattlePosition targetPosition) => Resolved;

    public IPromise AnimateJump(BattlePosition targetPosition) => Resolved;

    public IPromise AnimateAttackPrepare(IFieldUnit target) => Resolved;

    public IPromise AnimateAttackActivate(IFieldUnit target) => Resolved;

    public IPromise AnimateAttackCooldown() => Resolved;

    public IPromise AnimateAppear(ArmySide side, float delay) => Resolved;

    public IPromise AnimateDisappear(ArmySide side, float delay) => Resolved;

    public void AnimateMergeMightBonus() => throw new NotImplementedException("Only units have might");

    public void AnimateMightBonus() => throw new NotImplementedException("Only units have might");

    public void UpdateVisualData(BattleUnitAnimator.State? state, IAnimationInfoProvider? animationInfo)
    {
    }
}
