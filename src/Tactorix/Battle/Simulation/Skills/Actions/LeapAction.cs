/*
 * Moves a unit by way of the battle timeline and not at once. MakeAction registers an Attempt,
 * whose every step calls TryLeap until the owner can take turns; then the attempt is removed and
 * PerformLeap chooses a cell and moves. The field _currentElement links these steps: it is set
 * while an attempt waits and blocks further ones.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>Moves the skill's owner to a cell, or next to a unit, as soon as the owner can act.</summary>
internal sealed class LeapAction(IFieldController controller, IFieldElement owner) : ISkillAction
{
    private readonly IFieldUnit _thisUnit = owner as IFieldUnit
        ?? throw new ArgumentException("Can't init LeapAction with IFieldElement, which doesn't implement IFieldUnit!");

    private Attempt? _currentElement;

    public SkillActionResult MakeAction(ISkillParameters parameters, ISkillValue value, ActionAnimationData actionAnimationData)
    {
        if (_currentElement != null)
            return new(null, parameters); // one leap at a time
        // The lambda keeps the targets but no cell. The cell is chosen at the moment of the leap,
        // when units may have moved.
        var element = _currentElement = new Attempt(() => TryLeap(parameters));
        controller.GetBattleTimeline().AddElement(element, false);
        return new(() => End(element), parameters);
    }

    /// <summary>
    /// Reached from TryLeap and from the cancellation, possibly both for one element. The reference
    /// check keeps a late cancellation from clearing a newer attempt.
    /// </summary>
    private void End(Attempt element)
    {
        controller.GetBattleTimeline().RemoveElement(element);
        if (ReferenceEquals(_currentElement, element))
            _currentElement = null;
    }

    private void TryLeap(ISkillParameters parameters)
    {
        if (!_thisUnit.CanTakeTurns())
            return;
        // Ends the attempt first, so it is used up even if the owner is rooted or finds no cell.
        End(_currentElement!);
        PerformLeap(parameters);
    }

    private void PerformLeap(ISkillParameters parameters)
    {
        if (_thisUnit.HasStatus(StatusSkillType.Root) || ChooseCell(parameters) is not { } cell || cell == _thisUnit.GetPosition())
            return;
        _thisUnit.Move(cell);
        // The unit's earlier decision was made for its old cell.
        _thisUnit.InvalidateDecision();
    }

    /// <summary>
    /// Cells take precedence over units, and only the first cell counts. A random number is drawn
    /// only when there are several units to choose from.
    /// </summary>
    private BattlePosition? ChooseCell(ISkillParameters parameters)
    {
        if (parameters.GetBattlePositions() is { Count: > 0 } cells)
            return IsFree(cells[0]) ? cells[0] : FindFreeCellNear(cells[0]);
        var units = parameters.GetFieldUnits();
        return units.Count switch
        {
            0 => null,
            1 => FindFreeCellNear(units[0].GetPosition()),
            _ => FindFreeCellNear(units[controller.GetRandom().GetRangeInt(0, units.Count, RandomDestination.BattleCore)].GetPosition()),
        };
    }

    /// <summary>Searches in the eight directions with growing distance.</summary>
    private BattlePosition? FindFreeCellNear(BattlePosition target)
    {
        var size = controller.GetSize();
        for (var range = 1; range <= Math.Max(size.xSize, size.ySize); range++)
        {
            // A nearer range wins outright. Within a range the strict comparison keeps the first
            // of equally distant cells, so the order of generation settles ties.
            BattlePosition? best = null;
            foreach (var cell in GeneratePositionsAtRange(target, range))
            {
                if (best == null
                    || FightUtils.GetDistanceByPatternRules(target, cell) < FightUtils.GetDistanceByPatternRules(target, best.Value))
                    best = cell;
            }
            if (best != null)
                return best;
        }
        return null;
    }

    private IEnumerable<BattlePosition> GeneratePositionsAtRange(BattlePosition start, int range)
    {
        // Mirrors the search for the right army. From (3,3) at range 2 the first candidate is
        // (1,1) for the left side and (5,1) for the right.
        var forward = _thisUnit.GetSide() == ArmySide.Right ? -1 : 1;
        for (var i = -1; i <= 1; i++)
        {
            for (var j = -1; j <= 1; j++)
            {
                var cell = start + (range * new BattlePosition(forward * i, j));
                if ((i != 0 || j != 0) && controller.GetSize().Contains(cell) && IsFree(cell))
                    yield return cell;
            }
        }
    }

    private bool IsFree(BattlePosition cell) => !controller.IsReserved(cell) && controller.GetUnitAtPosition(cell) == null;

    /// <summary>
    /// Tries to leap on every step, before the units take their turns. Otherwise a unit whose turn is due when its cast ends would
    /// first attack from its old cell.
    /// </summary>
    private sealed class Attempt(Action tryLeap) : ITimelineElement
    {
        public void UpdateTime(float delta) => tryLeap();
    }
}
