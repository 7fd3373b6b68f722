using Tactorix.Battle.Simulation.Board;
using Tactorix.Foundation;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Counts the synergies of a board and lets their skills work.</summary>
public interface ISynergyController : IUpdatableObject
{
    void StartBattle();

    void StopBattle();

    IFieldController GetFieldController();

    void UpdateSynergies();
}

public interface ISynergyControllerFabric
{
    ISynergyController CreateSynergyController(IFieldController fieldController);
}
