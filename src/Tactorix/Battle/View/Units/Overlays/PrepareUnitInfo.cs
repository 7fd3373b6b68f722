/*
 * Fills the overlay that a unit has outside fights from its grade, its data and the current mode.
 * Init shows the stars first, as they need only the grade, and returns early without unit data or
 * a level widget.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Meta.Heroes;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Overlay of a unit between fights: stars, race, class and level.</summary>
public sealed class PrepareUnitInfo : SceneNode
{
    // From the blueprint.
    private WidgetGrid starGrid = null!;
    private List<SceneItem> starElements = [];
    private RaceClassElementWdgt raceIcon = null!, classIcon = null!;
    private SceneItem synergyContainer = null!;
    private UnitLevelWdgt? monsterLevel;

    public void Init(IFieldUnit unit, IModeDataProvider? currentMode)
    {
        StarRow.Show(starElements, starGrid, unit.grade);
        // A missing mode is treated like one with synergy type No: the race and class container is
        // hidden, and the level with it.
        var hasSynergies = currentMode != null && currentMode.GetSynergyToUse() != SynergyType.No;
        synergyContainer.SetActive(hasSynergies);
        if (unit.GetData() is not { } data)
            return;
        raceIcon.Init(data.GetRace(), false, false);
        classIcon.Init(data.GetClass(), false, false);
        if (monsterLevel == null)
            return;
        // hasSynergies is true only with a mode, so currentMode can be used without a null check
        // here and below.
        var hasLevel = hasSynergies && currentMode!.UsePromotes();
        monsterLevel.Owner.SetActive(hasLevel);
        if (hasLevel)
            monsterLevel.Init(data.MonsterData, currentMode!);
        else
            monsterLevel.Dispose();
    }

    /// <summary>Returns the level's effects to their pool.</summary>
    public void Dispose()
    {
        if (monsterLevel != null)
            monsterLevel.Dispose();
    }
}
