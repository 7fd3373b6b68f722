/*
 * Runs one unit's turns around a cached decision, which holds the enemy, the cell to attack from
 * and the enemy's cell. PerformTurn keeps that decision while it still holds, otherwise gets a new
 * one from PatternAttackDecision, and then does one thing: move, attack or wait. The outcome also
 * sets the factor for the next turn interval. A forced target narrows the choice to one enemy, and
 * setting it or its expiry drops the cached decision.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Takes a unit's turns: chooses an enemy and a cell, then moves, attacks or waits.</summary>
internal sealed class BehaviourPatternTurnPerformer
{
    // For monsters without a known pattern: attacks the nearest enemy.
    private static readonly BehaviourPattern PlainPattern = new()
    {
        patternName = "",
        distanceCoef = 1,
        afterMoveIntervalModifier = 0.5f,
        afterWaitIntervalModifier = 0.5f,
        close_range_penalty = 1,
    };

    private readonly BattleUnit _unit;
    private readonly BehaviourPattern _pattern;
    private readonly PatternAttackDecision _attackDecisionMaker;
    private AttackTargetDecision? _currentDecision;
    private PriorityTargetEntry? _priorityEntry;
    private float _turnIntervalModifier = 1;

    public BehaviourPatternTurnPerformer(BattleUnit unit)
    {
        _unit = unit;
        _pattern = BehaviourPatternsDataHelper.GetPattern(unit.GetData().behaviourPattern) ?? PlainPattern;
        // PatternAttackDecision reads the unit's controller while it is being built, so the unit
        // must already have its controller here.
        _attackDecisionMaker = new(unit, _pattern);
    }

    public IFieldUnit? GetCurrentTarget() => _currentDecision?.targetUnit;

    /// <summary>The factor for the unit's next turn interval.</summary>
    public float GetTurnIntervalModifier() => _turnIntervalModifier;

    /// <summary>Drops the decision, so that the next turn makes a new one.</summary>
    public void InformTargetChanged() => _currentDecision = null;

    /// <summary>Forces a target on the unit until the condition fires or the target dies. Ignored while another target is forced.</summary>
    public void SetPriorityTarget(PriorityTargetEntry entry, IExpireCondition? condition)
    {
        if (_priorityEntry is { priorityTarget.state: not UnitState.Death })
            return;
        _priorityEntry = entry;
        condition?.SetCallback(() =>
        {
            // The condition of an earlier target can fire after that target died and another took
            // its place; it must not clear the newer entry.
            if (!ReferenceEquals(_priorityEntry, entry))
                return;
            _priorityEntry = null;
            _currentDecision = null;
        });
        if (entry.type == PriorityTargetType.Taunt)
            _unit.ApplySkillStatus(StatusSkillType.Silence, condition, null);
        _currentDecision = null;
    }

    public void PerformTurn()
    {
        if (ShouldDecide())
            Decide();
        if (_currentDecision is not { } decision)
        {
            _turnIntervalModifier = _pattern.afterWaitIntervalModifier;
            return;
        }
        if (_unit.GetPosition() != decision.attackPosition)
        {
            _unit.Move(decision.attackPosition);
            _turnIntervalModifier = _pattern.afterMoveIntervalModifier;
            return;
        }
        // A forced target is chosen even while it cannot be targeted, so the unit may stand on its
        // attack cell and still have to wait.
        if (!CanReach(decision.targetUnit))
        {
            _turnIntervalModifier = _pattern.afterWaitIntervalModifier;
            return;
        }
        _unit.Attack(decision.targetUnit);
        _turnIntervalModifier = 1;
    }

    private void Decide()
    {
        if (_priorityEntry?.priorityTarget.state == UnitState.Death)
            _priorityEntry = null;
        _currentDecision = _attackDecisionMaker.GetDecision(_priorityEntry?.priorityTarget);
    }

    private bool ShouldDecide()
    {
        if (_currentDecision is not { } decision || _priorityEntry?.priorityTarget.state == UnitState.Death)
            return true;
        var target = decision.targetUnit;
        if (target.state == UnitState.Death || target.GetPosition() != decision.targetPosition || !target.CanBeTargeted())
            return true;
        // Checked only on the way: on its attack cell the unit itself would count as the occupant,
        // and a rooted unit can still attack from there.
        return _unit.GetPosition() != decision.attackPosition && IsWayBlocked(decision.attackPosition);
    }

    private bool IsWayBlocked(BattlePosition cell)
    {
        var controller = _unit.GetController();
        return controller.GetUnitAtPosition(cell) != null || controller.IsReserved(cell) || _unit.HasStatus(StatusSkillType.Root);
    }

    /// <summary>
    /// A diagonal step counts as one, so range 1 reaches from (0, 0) to (1, 1).
    /// </summary>
    private bool CanReach(IFieldUnit target) =>
        target.CanBeTargeted() && BattlePosition.Distance(_unit.GetPosition(), target.GetPosition()) <= FightUtils.AttackRange(_unit);
}
