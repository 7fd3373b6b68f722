using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Owns the skills granted by one side's synergies. It has no cell and does not act itself.</summary>
public sealed class SynergySource(ArmySide side, IFieldController controller) : IFieldElement
{
    private readonly List<IBattleSkill> _skills = [];

    /// <summary>Creates the skills of the active synergies and starts them. The previous ones must be stopped first.</summary>
    public void Init(IReadOnlyList<SynergyData.SynergySkillData> synergies)
    {
        _skills.Clear();
        foreach (var synergy in synergies)
        {
            if (SkillDataHelper.GetSkillByName(synergy.skillName) is not { } data)
            {
                Log.Error($"Can't find skill {synergy.skillName} in config Skills!");
                continue;
            }
            var skill = SkillFactory.Shared.CreateSkill(
                data, controller, controller.GetBattleTimeline(), this, this,
                controller.GetRandom(), synergy.skillValue, synergy.skillVariable);
            if (skill == null)
                continue;
            _skills.Add(skill);
            skill.StartTriggerListening();
        }
    }

    public void StopTriggers()
    {
        foreach (var skill in _skills)
            skill.StopTriggerListening();
    }

    public ArmySide GetSide() => side;

    public BattlePosition GetPosition() => BattlePosition.EmptyPosition;

    public IFieldController GetController() => controller;

    public void ChangePosition(BattlePosition newPosition) =>
        throw new NotSupportedException("SynergySource: change position not supported!!!");
}
