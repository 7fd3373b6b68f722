using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Creates the synergy controller of a board for the match's mode. Outside a match there are no synergies.</summary>
public sealed class SynergyControllerFabric(ITurnController? turnController, IModeDataProvider? modeDataProvider) : ISynergyControllerFabric
{
    public SynergyControllerFabric()
        : this(null, null)
    {
    }

    public ISynergyController CreateSynergyController(IFieldController fieldController)
    {
        if (turnController == null || modeDataProvider == null)
            return new NoSynergyController(fieldController);
        var type = modeDataProvider.GetSynergyToUse();
        if (type is SynergyType.OnDesk or SynergyType.WithHand)
            return new SynergyController(fieldController, turnController, modeDataProvider.IncludeWarlordSkills, type == SynergyType.WithHand);
        if (type != SynergyType.No)
            Log.Error("Unsupported synergy type " + type);
        return new NoSynergyController(fieldController);
    }
}
