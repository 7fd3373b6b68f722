/*
 * Chooses how a board's synergies are counted: not at all, from the board alone, or from board and
 * hands. The mode's synergy type decides, but it is consulted only when both the turn controller
 * and the mode data are present.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Creates the synergy controller of a board for the match's mode. Outside a match there are no synergies.</summary>
public sealed class SynergyControllerFabric(ITurnController? turnController, IModeDataProvider? modeDataProvider) : ISynergyControllerFabric
{
    /// <summary>
    /// With both dependencies null, CreateSynergyController returns a NoSynergyController.
    /// </summary>
    public SynergyControllerFabric()
        : this(null, null)
    {
    }

    public ISynergyController CreateSynergyController(IFieldController fieldController)
    {
        if (turnController == null || modeDataProvider == null)
            return new NoSynergyController(fieldController);
        switch (modeDataProvider.GetSynergyToUse())
        {
            case SynergyType.No:
                return new NoSynergyController(fieldController);
            case SynergyType.OnDesk:
                return new BoardOnlySynergyController(fieldController, turnController, modeDataProvider.IncludeWarlordSkills);
            case SynergyType.WithHand:
                // Its constructor subscribes to OnWillBattleStart, so it must exist before a fight
                // starts for the hands to be kept.
                return new BoardWithHandSynergyController(fieldController, turnController, modeDataProvider.IncludeWarlordSkills);
            case var unknown:
                // An unknown type is logged, and the caller still gets a usable controller instead
                // of null.
                Log.Error("Unsupported synergy type " + unknown);
                return new NoSynergyController(fieldController);
        }
    }
}
