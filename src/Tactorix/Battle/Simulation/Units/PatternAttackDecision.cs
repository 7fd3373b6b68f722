using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Scores every reachable enemy with the weights of the unit's behaviour pattern and picks the best.</summary>
internal sealed class PatternAttackDecision(BattleUnit unit, BehaviourPattern pattern)
{
    private readonly IFieldController _controller = unit.GetController();

    /// <summary>
    /// Null when no enemy can be reached. With a priority target only that unit is considered, even when it cannot be targeted.
    /// </summary>
    public AttackTargetDecision? GetDecision(IFieldUnit? priorityTarget)
    {
        if (priorityTarget != null)
            return Decide(priorityTarget);
        AttackTargetDecision? best = null;
        var bestWeight = 0f;
        foreach (var enemy in _controller.GetAllUnits())
        {
            if (enemy.GetSide() == unit.GetSide() || !enemy.CanBeTargeted() || Decide(enemy) is not { } decision)
                continue;
            var weight = GetWeight(decision);
            if (best != null && !ComesBefore(-weight, -bestWeight))
                continue;
            best = decision;
            bestWeight = weight;
        }
        return best;
    }

    /// <summary>
    /// Whether a candidate replaces the best one so far: the smaller score wins. Scores that round to the same hundredth are
    /// equal; then the score itself decides which of the two wins, so that units don't always prefer the same direction.
    /// </summary>
    private static bool ComesBefore(float score, float best)
    {
        var hundredths = (long)MathF.Round(score * 100);
        var bestHundredths = (long)MathF.Round(best * 100);
        return hundredths == bestHundredths ? hundredths / 100 % 2 == 0 : hundredths < bestHundredths;
    }

    private AttackTargetDecision? Decide(IFieldUnit target)
    {
        var place = target.GetPosition();
        var range = FightUtils.AttackRange(unit);
        if (BattlePosition.Distance(unit.GetPosition(), place) <= range)
            return new(target, unit.GetPosition(), place); // no cell is nearer
        if (unit.HasStatus(StatusSkillType.Root))
            return null;

        BattlePosition? best = null;
        var bestDistance = 0f;
        var size = _controller.GetSize();
        var column = size.ColumnOf(unit.GetSide(), place.x);
        for (var x = Math.Max(0, column - range); x <= Math.Min(size.xSize - 1, column + range); x++)
        {
            for (var y = Math.Max(0, place.y - range); y <= Math.Min(size.ySize - 1, place.y + range); y++)
            {
                var cell = new BattlePosition(size.ColumnOf(unit.GetSide(), x), y);
                if (!CanStandOn(cell))
                    continue;
                var distance = FightUtils.GetDistanceByPatternRules(unit.GetPosition(), cell);
                if (range > 1 && BattlePosition.Distance(place, cell) < range)
                    distance *= pattern.close_range_penalty;
                if (best != null && !ComesBefore(distance, bestDistance))
                    continue;
                best = cell;
                bestDistance = distance;
            }
        }
        return best is { } position ? new(target, position, place) : null;
    }

    private bool CanStandOn(BattlePosition cell) => !_controller.IsReserved(cell) && _controller.GetUnitAtPosition(cell) == null;

    private float GetWeight(AttackTargetDecision decision)
    {
        var target = decision.targetUnit;
        var way = FightUtils.GetDistanceByPatternRules(decision.attackPosition, unit.GetPosition())
            + FightUtils.GetDistanceByPatternRules(decision.attackPosition, decision.targetPosition);
        var distancePoints = way / 100 * pattern.distanceCoef;
        var lethalityPoints = pattern.lethalityCoef / (GetSurvival(target) / GetThreat(target));
        var health = target.GetCurrentValue(StatType.Health) / target.GetStatValue(StatType.Health);
        var missHpPoints = (1 - health) * 100 * pattern.missHpCoef;
        var fullMana = target.GetStatValue(StatType.Mana);
        var manaPoints = fullMana < 0.001f ? 0 : target.GetCurrentValue(StatType.Mana) / fullMana * 100 * pattern.manaCoef;
        var attackedPoints = IsAttacker(target) ? pattern.attackedCoef : 0;
        return (1 - distancePoints) * (lethalityPoints + 50 + missHpPoints + manaPoints + attackedPoints);
    }

    /// <summary>The damage needed to kill the unit.</summary>
    private static float GetSurvival(IFieldUnit target) =>
        target.GetStatValue(StatType.Health)
            / (1 - (target.GetStatValue(StatType.Defence) / 100))
            / (1 - (target.GetStatValue(StatType.Evasion) / 100));

    /// <summary>The unit's damage per second.</summary>
    private static float GetThreat(IFieldUnit target)
    {
        var criticals = 1 + (target.GetStatValue(StatType.CriticalChance) / 100 * target.GetStatValue(StatType.CriticalMultiplier));
        return target.GetStatValue(StatType.Attack) / target.GetStatValue(StatType.AttackSpeed)
            * criticals
            * (target.GetStatValue(StatType.Accuracy) / 100);
    }

    /// <summary>Whether the enemy's latest attack hit this unit.</summary>
    private bool IsAttacker(IFieldUnit enemy) => enemy is BattleUnit { LastAttackedUnit: { } last } && ReferenceEquals(last, unit);
}
