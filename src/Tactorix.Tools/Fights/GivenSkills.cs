/*
 * Replaces the synergies that units would bring with two fixed lists of skills.
 * CreateSynergyController makes a Controller for a field, whose two sources get these lists in
 * UpdateSynergies and have their triggers stopped in StopBattle. CompanyLevel turns a company and
 * a level into such a list.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Tools.Fights;

/// <param name="Level">Counted from 1; 0 gives nothing.</param>
internal readonly record struct CompanyLevel(SynergyData Company, int Level)
{
    /// <summary>
    /// Needs a Level of at least 1: level 1 reads entry 0, while level 0 would ask for entry -1.
    /// </summary>
    public int Members => Company.GetSynergyLevels()[Level - 1].minRequiredUnits;

    public IReadOnlyList<SynergyData.SynergySkillData> Skills => Level == 0 ? [] : [Company.GetSkillDataForLevel(Level)];
}

/// <summary>Gives each side skills of companies or hosts, whatever its units are. No other company counts.</summary>
internal sealed class GivenSkills(IReadOnlyList<SynergyData.SynergySkillData> left, IReadOnlyList<SynergyData.SynergySkillData> right)
    : ISynergyControllerFabric
{
    public ISynergyController CreateSynergyController(IFieldController field) => new Controller(field, left, right);

    private sealed class Controller(
        IFieldController field, IReadOnlyList<SynergyData.SynergySkillData> left,
        IReadOnlyList<SynergyData.SynergySkillData> right) : ISynergyController
    {
        private readonly SynergySource _left = new(ArmySide.Left, field);
        private readonly SynergySource _right = new(ArmySide.Right, field);

        /// <summary>
        /// Subscribers aren't stored, as this event is never raised.
        /// </summary>
        public event Action OnUpdated { add { } remove { } }

        public void UpdateSynergies()
        {
            // Triggers of an earlier call are stopped before the sources are set up again.
            StopBattle();
            _left.Init(left);
            _right.Init(right);
        }

        public void StopBattle()
        {
            _left.StopTriggers();
            _right.StopTriggers();
        }

        public IFieldController GetFieldController() => field;
    }
}
