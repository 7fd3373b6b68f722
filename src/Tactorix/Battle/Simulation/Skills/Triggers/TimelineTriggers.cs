using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Checks a condition at an interval and fires when it has become true.</summary>
internal abstract class TimelineSkillTrigger : SkillTriggerBase
{
    private readonly IBattleTimeline _timeline;
    private readonly Ticker _ticker;
    private bool _isInState;

    protected TimelineSkillTrigger(IBattleTimeline timeline, float interval = 0.1f)
    {
        _timeline = timeline;
        _ticker = new(interval, Look);
    }

    /// <summary>Whether the trigger fires at every check while its condition is true.</summary>
    protected virtual bool ShouldAutoReset => false;

    protected override void StartListening()
    {
        _isInState = false;
        _timeline.AddElement(_ticker, false);
    }

    protected override void StopListening() => _timeline.RemoveElement(_ticker);

    protected abstract bool IsTriggerInCondition();

    /// <summary>Must return new parameters each time, because the skill's filters change them.</summary>
    protected abstract ISkillParameters GetSkillParameters();

    private void Look()
    {
        var isInCondition = IsTriggerInCondition();
        if (isInCondition == _isInState)
            return;
        _isInState = isInCondition && !ShouldAutoReset;
        if (isInCondition)
            InvokeOnTrigger(GetSkillParameters());
    }
}

/// <summary>Fires after an interval, once or repeatedly.</summary>
internal sealed class TimedTrigger(IBattleTimeline timeline, float time, bool isRepeating) : TimelineSkillTrigger(timeline, time)
{
    protected override bool ShouldAutoReset => isRepeating;

    protected override bool IsTriggerInCondition() => true;

    protected override ISkillParameters GetSkillParameters() => Bag();
}

/// <summary>Fires continuously while the unit's mana is full.</summary>
internal sealed class FullParamTrigger(IBattleTimeline timeline, IFieldUnit unit, StatType stat) : TimelineSkillTrigger(timeline)
{
    protected override bool ShouldAutoReset => true;

    protected override bool IsTriggerInCondition() => MathF.Abs(unit.GetCurrentValue(stat) - unit.GetStatValue(stat)) < 0.01f;

    protected override ISkillParameters GetSkillParameters() => Bag(unit);
}

/// <summary>Fires when the comparison of the unit's health or mana becomes true.</summary>
internal sealed class ParamValueTrigger(IBattleTimeline timeline, IFieldUnit unit, StatType stat, IValueComparator comparator)
    : TimelineSkillTrigger(timeline)
{
    protected override bool IsTriggerInCondition() => comparator.IsValueFit(unit.GetCurrentValue(stat), unit.GetStatValue(stat));

    protected override ISkillParameters GetSkillParameters() => Bag(unit);
}

/// <summary>
/// Fires when the unit can use an active skill and the number of its side's units with this monster id and its own grade matches.
/// </summary>
internal sealed class SummonLimitTrigger(IBattleTimeline timeline, IFieldUnit unit, int summonedUnitId, IValueComparator comparator)
    : TimelineSkillTrigger(timeline)
{
    protected override bool IsTriggerInCondition()
    {
        if (!unit.CanUseActiveSkill())
            return false;
        var count = unit.GetController().GetAllUnits().Count(IsCounted);
        return comparator.IsValueFit(count, count);
    }

    protected override ISkillParameters GetSkillParameters() => ActiveBag();

    private bool IsCounted(IFieldUnit other) =>
        other.GetSide() == unit.GetSide() && other.grade == unit.grade && other.GetData()?.monsterId == summonedUnitId;
}
