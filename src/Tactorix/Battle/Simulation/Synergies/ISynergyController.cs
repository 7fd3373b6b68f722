using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Foundation;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Counts the synergies of one board and runs their skills. By itself it finds none.</summary>
public interface ISynergyController : IUpdatableObject
{
    /// <summary>Must be called after the recount at the start of a fight.</summary>
    void StartBattle() { }

    void StopBattle() { }

    IFieldController GetFieldController();

    /// <summary>Recounts the synergies and replaces their skills. The board calls this on every change outside a fight.</summary>
    void UpdateSynergies() { }

    /// <summary>A side's synergies with at least one monster, in table order.</summary>
    IReadOnlyList<SynergyExportData> GetData(ArmySide side) => [];

    /// <summary>A side's units that belong to a synergy, including copies.</summary>
    List<IFieldUnit> GetUnitsForSynergy(SynergyData synergy, ArmySide side) => [];

    IReadOnlyList<WarlordSynergyData> GetWarlordSynergyData() => [];

    /// <summary>The skills that only the side's warlord grants.</summary>
    IReadOnlyList<SynergyData.SynergySkillData> GetWarlordSynergyActiveSkills(ArmySide armySide) => [];
}

public interface ISynergyControllerFabric
{
    ISynergyController CreateSynergyController(IFieldController fieldController);
}
