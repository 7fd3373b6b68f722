using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Foundation;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Counts the synergies of a board and puts their skills to work. Every board has its own.</summary>
public interface ISynergyController : IUpdatableObject
{
    /// <summary>Call it right after the count at the start of a fight.</summary>
    void StartBattle();

    void StopBattle();

    IFieldController GetFieldController();

    /// <summary>Counts anew and replaces the skills. The board calls it on every change outside a fight.</summary>
    void UpdateSynergies();

    /// <summary>A side's synergies with at least one monster, in table order.</summary>
    IReadOnlyList<SynergyExportData> GetData(ArmySide side);

    /// <summary>A side's units that belong to a synergy, copies too.</summary>
    List<IFieldUnit> GetUnitsForSynergy(SynergyData synergy, ArmySide side);

    IReadOnlyList<WarlordSynergyData> GetWarlordSynergyData();

    /// <summary>The skills that a side has only from its warlord.</summary>
    IReadOnlyList<SynergyData.SynergySkillData> GetWarlordSynergyActiveSkills(ArmySide armySide);
}

public interface ISynergyControllerFabric
{
    ISynergyController CreateSynergyController(IFieldController fieldController);
}
