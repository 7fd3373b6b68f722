/*
 * Supplies the base class with the units on the field as the monsters to count, so hands don't
 * affect its synergies.
 */
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Counts the monsters on the board.</summary>
public sealed class BoardOnlySynergyController(IFieldController fieldController, ITurnController? turnController, bool useWarlordSynergy)
    : SynergyControllerBase(fieldController, turnController, useWarlordSynergy)
{
    /// <summary>
    /// Runs on each UpdateSynergies, before either side's skills are determined.
    /// </summary>
    protected override SynergisticMonstersData CountMonsters() => new(GetFieldController().GetAllUnits());
}
