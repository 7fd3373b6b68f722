/*
 * Satisfies the synergy interface for a board by relying on its empty default methods.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>For boards without synergies.</summary>
public sealed class NoSynergyController(IFieldController fieldController) : ISynergyController
{
    /// <summary>
    /// Subscribers are discarded because nothing here raises the event.
    /// </summary>
    public event Action OnUpdated { add { } remove { } }

    public IFieldController GetFieldController() => fieldController;
}
