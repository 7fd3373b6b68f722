/*
 * Answers the board interface without holding a board. Members that would have to hand out units,
 * randomness, time or visuals throw through NoBoard, while notifications and reservations are
 * accepted and dropped, and a few plain questions get fixed answers. The class has no fields, so
 * no call affects a later one and no order of calls is needed.
 */
using System.Collections.Immutable;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>
/// A placeholder for filters that are applied to monsters without a board. Filters that only read these monsters work; filters
/// that need a real board throw.
/// </summary>
public sealed class SynergyFilterFieldController : IFieldController
{
    /// <summary>
    /// The accessors are empty: a handler is dropped on subscription, unsubscribing has no effect,
    /// and nothing can raise the event.
    /// </summary>
    public event Action<IFieldUnit> OnUnitDie { add { } remove { } }

    public event Action<IFieldUnit> OnUnitAppear { add { } remove { } }

    public event Action<BattlePosition, IFieldUnit> OnUnitMove { add { } remove { } }

    public event Action<IFieldUnit> OnSkillActivated { add { } remove { } }

    public event Action WillBattleFinish { add { } remove { } }

    public event Action PreBattleFinished { add { } remove { } }

    public event Action OnWillBattleStart { add { } remove { } }

    public event Action OnBattleStarted { add { } remove { } }

    public ITimeProvider GetTimeProvider => throw NoBoard();

    /// <summary>
    /// A BattleUnit built on this controller subscribes to its monster's data, because FollowData
    /// skips that only for NoVisual.
    /// </summary>
    public FightVisualType FightVisualType => FightVisualType.WithVisual;

    public ArmySide FirstSide => ArmySide.Left;

    public SynergyPreview SynergyPreview => throw NoBoard();

    public SkillBudget SkillBudget => throw NoBoard();

    public ImmutableArray<IFieldUnit> GetAllUnits() => throw NoBoard();

    public IEnumerable<IFieldUnit> GetUnitsByPosition(bool mirror) => throw NoBoard();

    public IFieldUnit? GetUnitAtPosition(BattlePosition position) => throw NoBoard();

    public bool IsReserved(BattlePosition position) => throw NoBoard();

    /// <summary>
    /// Does nothing instead of throwing, since BattleUnit reports its death here in the middle of
    /// CheckDeath.
    /// </summary>
    public void OnUnitDead(IFieldUnit unit)
    {
    }

    public void ReservePosition(BattlePosition position)
    {
    }

    public void ReleasePosition(BattlePosition position)
    {
    }

    public void MoveUnit(IFieldUnit unit, BattlePosition destination) => throw NoBoard();

    public FieldSize GetSize() => throw NoBoard();

    public bool ShouldEnd() => false;

    public IRandomProvider GetRandom() => throw NoBoard();

    public IBattlefieldVisual GetVisual() => throw NoBoard();

    public void PlaceUnit(BattlePosition position, IHandMonster unitData, ArmySide side, IUnitAnimator? animator, bool actInstantly) =>
        throw NoBoard();

    public IUnitAnimator? RemoveUnit(BattlePosition position, bool removeVisual) => throw NoBoard();

    public IFieldUnit PlaceToken(BattlePosition position, IFieldElement parentElement, StopTrigger stopTrigger) => throw NoBoard();

    public void RemoveToken(BattlePosition position) => throw NoBoard();

    public void RemoveTokens() => throw NoBoard();

    public void ClearBattlefield()
    {
    }

    public void SwapPlaces(BattlePosition place1, BattlePosition place2)
    {
    }

    public IPromise<IBattleResult> StartBattle(IFightDataProvider fightDataProvider) => throw NoBoard();

    /// <summary>
    /// With true, BattleUnit ignores updates and evolutions of its monster, as it does in a running
    /// fight.
    /// </summary>
    public bool InBattle() => true;

    public void InformSkillUsed(IFieldUnit unit)
    {
    }

    public IBattleTimeline GetBattleTimeline() => throw NoBoard();

    public ISynergyController GetSynergyController() => throw NoBoard();

    public void UpdateSynergies()
    {
    }

    /// <summary>
    /// Zero leaves damage as it is: BattleUnit.ApplyDamage multiplies by 1 + 0 for the source's
    /// side and by 1 - 0 for the target's.
    /// </summary>
    public float GetBoostByMight(ArmySide side) => 0;

    /// <summary>
    /// Returns the exception so that callers can write a throw expression, which fits a member of
    /// any return type.
    /// </summary>
    private static NotImplementedException NoBoard() => new("These monsters stand on no board");
}
