using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>
/// Animator of a unit that is not shown. Its actions take their time on the fight's own clock. Visible units use it, too, so that both
/// kinds of fight have the same course.
/// </summary>
public sealed class UnitAnimatorCore : IUnitAnimator
{
    private static readonly IPromise Resolved = new Deferred().Resolve();

    private readonly Deferred _disposeDeferred = new();
    private IAnimationInfoProvider _animationInfoProvider = null!;
    private ITimer _actionTimer = null!;
    private bool _isDisposed;

    public Transform? transform => null;

    public Transform? effectPos => null;

    public Vector3 center => Vector3.Zero;

    public Facing facing => Facing.None;

    public void Init(
        IFieldUnit unit,
        IAnimationInfoProvider animationInfo,
        ITimeProvider timeProvider,
        IBattlefieldVisual fieldVisual,
        IModeDataProvider? modeDataProvider,
        int panelDepth)
    {
        _animationInfoProvider = animationInfo;
        _actionTimer = timeProvider.CreateTimer(TimerType.Battle, "");
    }

    public IPromise AnimateMove(BattlePosition targetPosition) => Take(BattleActionType.Move);

    public IPromise AnimateJump(BattlePosition targetPosition) => Take(BattleActionType.Jump);

    public IPromise AnimateAttackPrepare(IFieldUnit target) => Take(BattleActionType.AttackPrepare);

    public IPromise AnimateAttackActivate(IFieldUnit target) => Take(BattleActionType.AttackActivate);

    public IPromise AnimateAttackCooldown() => Take(BattleActionType.AttackRecovery);

    public IPromise AnimateAppear(ArmySide side, float delay) => Resolved;

    public IPromise AnimateDisappear(ArmySide side, float delay) => Resolved;

    public IPromise AnimateWarpToPlace(BattlePosition position) => Resolved;

    public void UpdateVisualData(BattleUnitAnimator.State? state, IAnimationInfoProvider? animationInfo) =>
        _animationInfoProvider = animationInfo ?? _animationInfoProvider;

    public SceneItem? GetEffectContainer(bool rotatable) => null;

    public IPromise GetDeathPromise() => _disposeDeferred;

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        _disposeDeferred.Resolve();
    }

    public void AnimateMergeMightBonus() => throw new NotImplementedException("Only units on the screen show their might");

    public void AnimateMightBonus() => throw new NotImplementedException("Only units on the screen show their might");

    /// <summary>A new action ends the wait for the previous one, since a unit only does one thing at a time.</summary>
    private IPromise Take(BattleActionType action)
    {
        _actionTimer.SetTime(_animationInfoProvider.GetTimingByActionType(action));
        return _actionTimer.StartTimer();
    }
}
