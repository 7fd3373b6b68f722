/*
 * Fills the overlay that a unit carries in a fight. Init switches parts on or off by what the unit
 * has, then hands the unit or its mana stat to the bars, which follow later changes by themselves.
 * Dispose passes the call on, so that the bars stop listening.
 */
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Overlay of a fighting unit: stars, health, mana and level.</summary>
public sealed class FightUnitInfo : SceneNode
{
    private const float LeastMana = 0.001f;

    // From the blueprint.
    private UnitHealthBar hpBar = null!;
    private UnitStatBar manaBar = null!;
    private WidgetGrid starGrid = null!;
    private List<SceneItem> starElements = [];
    private SceneItem? BG;
    private UnitLevelWdgt? monsterLevel;
    private ChangeStateButton? barContainer, healthBarState;

    public void Init(IFieldUnit unit, IModeDataProvider? modeDataProvider)
    {
        hpBar.Init(unit);
        var monster = unit.GetData()?.MonsterData;
        // Also true without monster data, so wherever isSummon is false, monster is not null. The
        // level widget below relies on this.
        var isSummon = monster is not { IsSummon: false };
        InitStars(unit, isSummon);
        var hasLevel = !isSummon && modeDataProvider?.UsePromotes() == true;
        if (BG != null)
            BG.SetActive(hasLevel);
        if (monsterLevel != null)
        {
            monsterLevel.Owner.SetActive(hasLevel);
            if (hasLevel)
                monsterLevel.Init(monster!, modeDataProvider!);
        }
        if (barContainer != null)
            barContainer.SetChosen(!hasLevel);
        var hasMana = unit.GetStatValue(StatType.Mana) >= LeastMana;
        manaBar.Owner.SetActive(hasMana);
        if (healthBarState != null)
            healthBarState.SetChosen(!hasMana);
        // A unit without mana must still release the bar, or the hidden bar would go on following
        // the stat of the unit before it.
        if (hasMana)
            manaBar.Init(unit.GetStat(StatType.Mana), unit.GetSide());
        else
            manaBar.Dispose();
    }

    public void Dispose()
    {
        hpBar.Dispose();
        manaBar.Dispose();
        if (monsterLevel != null)
            monsterLevel.Dispose();
    }

    public void SetSilenceBarColor(bool isSilenced) => manaBar.SetSilenceBarColor(isSilenced);

    /// <summary>
    /// A summon counts as grade 0, which turns the stars off.
    /// </summary>
    private void InitStars(IFieldUnit unit, bool isSummon) => StarRow.Show(starElements, starGrid, isSummon ? 0 : unit.grade);
}
