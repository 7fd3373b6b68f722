using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Makes each board's synergy controller; outside a match there are no synergies.</summary>
public sealed class SynergyControllerFabric(ITurnController? turnController, IModeDataProvider? modeDataProvider) : ISynergyControllerFabric
{
    public SynergyControllerFabric()
        : this(null, null)
    {
    }

    /// <summary>The match whose synergies count.</summary>
    public ITurnController? TurnController => turnController;

    public IModeDataProvider? ModeDataProvider => modeDataProvider;

    public ISynergyController CreateSynergyController(IFieldController fieldController) => new NoSynergyController(fieldController);
}
