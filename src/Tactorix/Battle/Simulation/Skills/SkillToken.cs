/*
 * Gives a skill a lasting presence on a cell. The constructor takes the parent's stats and starts
 * the stop trigger, AddSkill then attaches skills that listen for their own events, and Dispose
 * ends them all. Dispose is registered with the stop trigger, so the token takes itself apart when
 * that fires.
 */
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// An object that a skill places on a cell, with skills of its own. It has the stats that its creator had at that moment, and
/// ends when its stop trigger fires.
/// </summary>
public sealed class SkillToken : PassiveUnit
{
    private readonly IFieldController _fieldController;
    private readonly ArmySide _side;
    private readonly StopTrigger _stopTrigger;
    private readonly List<IBattleSkill> _skills = [];
    private BattlePosition _position;
    private IUnitAnimator? _animator;

    public SkillToken(
        IFieldController fieldController, ArmySide side, BattlePosition position, IFieldElement parentElement, StopTrigger stopTrigger)
    {
        _fieldController = fieldController;
        _side = side;
        _position = position;
        _stopTrigger = stopTrigger;
        // A parent that isn't a unit gives 0 for every stat.
        SetStats(stat => (parentElement as IFieldUnit)?.GetStatValue(stat) ?? 0);
        stopTrigger.AddCancelationToken(Dispose);
        // Comes last, so that the fields and stats are set and Dispose is registered before the
        // stop trigger can fire.
        stopTrigger.StartListening();
    }

    public override int grade => 1;

    public override ArmySide GetSide() => _side;

    public override BattlePosition GetPosition() => _position;

    public override void ChangePosition(BattlePosition newPosition) => _position = newPosition;

    public override IFieldController GetController() => _fieldController;

    public override IUnitAnimator? GetAnimator() => _animator;

    public void AttachAnimator(IUnitAnimator animator) => _animator = animator;

    public override float GetTurnInterval() => 999;

    public override IReadOnlyList<IBattleSkill> GetSkills() => _skills;

    public override IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables)
    {
        // Stops skills that add skills from growing without end. Callers must expect null here as
        // well as for skill data that can't be built.
        if (_skills.Count >= SkillBudget.MaxSkillsOfUnit)
            return null;
        var skill = SkillFactory.Shared.CreateSkill(
            skillData, _fieldController, _fieldController.GetBattleTimeline(),
            this, skillParent, _fieldController.GetRandom(), value, variables);
        if (skill == null)
            return null;
        // Listed before it listens, so that GetSkills and Dispose already cover it if its trigger
        // reacts at once.
        _skills.Add(skill);
        skill.StartTriggerListening();
        return skill;
    }

    public override void RemoveSkill(IBattleSkill battleSkill)
    {
        battleSkill.StopTriggerListening();
        _skills.Remove(battleSkill);
    }

    public override IPromise Cast(float time)
    {
        // A token's cast is just a wait in battle time, with no check that could refuse it.
        var timer = _fieldController.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        timer.SetTime(time);
        return timer.StartTimer();
    }

    public override void Dispose()
    {
        // Needed when something other than the stop trigger ends the token; otherwise the trigger
        // would go on listening for it.
        _stopTrigger.StopListening();
        // RemoveSkill changes the list, so a foreach over it would throw; taking the last skill
        // each time avoids that.
        while (_skills.Count > 0)
            RemoveSkill(_skills[^1]);
        if (!FightUtils.IsNull(_animator))
            _animator.Dispose();
        _animator = null;
    }
}
