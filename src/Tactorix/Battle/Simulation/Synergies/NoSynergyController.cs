using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>For boards without synergies.</summary>
public sealed class NoSynergyController(IFieldController fieldController) : ISynergyController
{
    /// <summary>Never raised.</summary>
    public event Action OnUpdated
    {
        add { }
        remove { }
    }

    public void StopBattle()
    {
    }

    public IFieldController GetFieldController() => fieldController;

    public void UpdateSynergies()
    {
    }
}
