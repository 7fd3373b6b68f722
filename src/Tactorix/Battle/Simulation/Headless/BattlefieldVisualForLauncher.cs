/*
 * Takes the place of the on-screen battlefield when a fight is only computed. Placing a unit gives
 * it an animator core that runs on the board's time provider, while the board's own animations
 * return one shared, already resolved promise and so take no battle time. Cell lookups return
 * fixed values, so nothing may derive a real position from them.
 */
using System.Numerics;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>The visual of a computed board; draws nothing.</summary>
public sealed class BattlefieldVisualForLauncher(
    ITimeProvider timeProvider, IModeDataProvider? mode = null,
    IBattlefieldWarlord? leftWarlord = null, IBattlefieldWarlord? rightWarlord = null)
    : IBattlefieldVisual
{
    private static readonly IPromise Resolved = new Deferred().Resolve();

    public bool IsPersistentInstance => false;

    public void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator)
    {
        // Only a BattleUnit can take the animator core; another unit is left as it is. The
        // animator passed in is not used in either case.
        if (unit is not BattleUnit battleUnit)
            return;
        var core = new UnitAnimatorCore();
        core.Init(unit, animationInfo, timeProvider, this, mode, 0);
        battleUnit.AttachAnimator(core);
    }

    public BattlePosition GetBattlePosition(Vector3 globalPosition) => BattlePosition.EmptyPosition;

    public Vector3 GetCellPosition(BattlePosition position, float? customCellWidth = null) => Vector3.Zero;

    public IHandVisualController? GetHandController() => null;

    public IPromise AnimateClearBattlefield() => Resolved;

    public IPromise AnimateBattleEnded() => Resolved;

    public IPromise AnimateWarlordDamaged(bool matchHasEnded) => Resolved;

    public IPromise AnimateSpeech() => Resolved;

    public IPromise UpdateOpponentWarlordVisual(bool active) => Resolved;

    /// <summary>
    /// Null for a side that was given no warlord, and for a value other than Left or Right.
    /// </summary>
    public IBattlefieldWarlord? GetBattlefieldWarlord(ArmySide armySide) => armySide switch
    {
        ArmySide.Left => leftWarlord,
        ArmySide.Right => rightWarlord,
        _ => null,
    };

    public void SetLockedByAnimation(bool locked)
    {
    }

    public LockMonsterToken LockMonsterAnimation(string monsterUid) => new(null);
}
