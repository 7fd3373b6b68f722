using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects;

/// <summary>Shows icons on the units that a synergy affects when it is activated or improved.</summary>
public interface ISynergyEffectController
{
    /// <summary>Updates the state of one synergy. Units that are new to it show its icon.</summary>
    void UpdatePopUpSynergies(SynergyExportData data, IFieldController fieldController, ArmySide armySide);

    /// <summary>Returns whether one of the warlord's synergies affects a unit on the player's board.</summary>
    bool AreAnyActiveFilteredUnit(IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies);

    /// <summary>
    /// Returns the units on the board, then those in the hand, that the warlord's synergies affect. The list is reused by the next call.
    /// </summary>
    IReadOnlyList<IFieldUnit> GetActiveWarlordSynergyUnits(
        IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies, ArmySide armySide);
}
