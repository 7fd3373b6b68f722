using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Effects;

/// <summary>Shows once on which units a synergy works that has grown.</summary>
public interface ISynergyEffectController
{
    /// <summary>Tells the state of one synergy; units that were not part of it before show its icons.</summary>
    void UpdatePopUpSynergies(SynergyExportData data, IFieldController fieldController, ArmySide armySide);

    /// <summary>Whether one of the warlord's synergies reaches a unit of the player's on the board.</summary>
    bool AreAnyActiveFilteredUnit(IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies);

    /// <summary>The units on the board, then those in the hand, that the warlord's synergies reach. Valid until the next call.</summary>
    IReadOnlyList<IFieldUnit> GetActiveWarlordSynergyUnits(
        IFieldController fieldController, IReadOnlyList<SynergyData.SynergySkillData> warlordSynergies, ArmySide armySide);
}
