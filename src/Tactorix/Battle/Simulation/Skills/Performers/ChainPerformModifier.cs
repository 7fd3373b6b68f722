/*
 * Spreads one activation over several targets in time. HandleSkillPerformed collects the possible
 * targets, lets the chain's filter pick the first and hits it at once; a Chain object then stays
 * on the battle timeline and hits one more target per tick until the count is reached or no target
 * is left.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>
/// Runs the skill on one target after another. A filter of its own chooses the first; the others are random targets of the skill,
/// each once, or repeatedly but never twice in a row.
/// </summary>
internal sealed class ChainPerformModifier(
    IFieldController fieldController, ISkillFilter chainTargetFilter, int chainCount, bool isRepeating)
    : IPerformModifier
{
    public void HandleSkillPerformed(
        ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator)
    {
        // Must come before the filter, which narrows the same parameters in place; the new list
        // keeps all the skill's targets for the later jumps.
        var targets = parameters.GetTargetUnits(fieldController);
        chainTargetFilter.ApplyFilter(parameters);
        var candidates = parameters.GetTargetUnits(fieldController);
        if (candidates.Count == 0)
        {
            // The action is still called once, with empty lists, so an activation without targets
            // also reaches the caller.
            performAction(new SkillParameters());
            return;
        }
        var first = candidates.Count == 1
            ? candidates[0]
            : candidates[fieldController.GetRandom().GetRangeInt(0, candidates.Count, RandomDestination.BattleCore)];
        var chain = new Chain(fieldController, parameters, performAction, targets, chainCount, isRepeating);
        chain.Hit(first);
        chain.GoOn();
    }

    private sealed class Chain(
        IFieldController field,
        ISkillParameters parameters,
        Action<ISkillParameters> performAction,
        List<IFieldUnit> units,
        int count,
        bool isRepeating)
    {
        private const float ChainInterval = 0.2f;

        /// <summary>
        /// Kept so that Jump can take it off the timeline when the chain ends.
        /// </summary>
        private Ticker? _ticker;
        private int _hits;
        private IFieldUnit? _lastUnit;

        public void Hit(IFieldUnit unit)
        {
            _hits++;
            _lastUnit = unit;
            if (!isRepeating)
                units.Remove(unit);
            var target = parameters.Clone(); // lasting effects keep their parameters
            target.GetFieldUnits().Clear();
            target.GetFieldElements().Clear();
            target.GetBattlePositions().Clear();
            target.GetFieldUnits().Add(unit);
            performAction(target);
        }

        /// <summary>Starts the timed jumps to further targets.</summary>
        public void GoOn() => field.GetBattleTimeline().AddElement(_ticker = new(ChainInterval, Jump), false);

        private void Jump()
        {
            // The immediate first hit counts: with a count of 3, two ticks hit and the third
            // removes the ticker. A count of 1 or less still gives that first hit.
            if (_hits < count && GetNextUnit() is { } next)
                Hit(next);
            else
                field.GetBattleTimeline().RemoveElement(_ticker!);
        }

        private IFieldUnit? GetNextUnit()
        {
            var random = field.GetRandom();
            if (!isRepeating)
                return units.Count == 0 ? null : units[random.GetRangeInt(0, units.Count, RandomDestination.BattleCore)];
            // A repeating chain needs a second unit to jump to, so it ends here.
            if (units.Count < 2)
                return null;
            var index = random.GetRangeInt(0, units.Count - 1, RandomDestination.BattleCore);
            return units[index == units.IndexOf(_lastUnit!) ? index + 1 : index];
        }
    }
}
