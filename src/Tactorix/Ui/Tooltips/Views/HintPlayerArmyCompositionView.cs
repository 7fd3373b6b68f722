/*
 * Fills the army tooltip from one model. The monsters are sorted strongest first and dealt out in
 * that order to one or two rows of equal width, and the synergies are worked out from the same
 * sorted list. The width found for the monster rows also sets the columns of the synergy grid, so
 * it has to be known before either is filled.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>What a player has on the board, the strongest first, and which synergies are active.</summary>
public sealed class HintPlayerArmyCompositionView : HintView<HintPlayerArmyCompositionModel>
{
    private const int MinGridWidth = 2, OneRowMonsterCountThreshold = 2;

    // From the blueprint.
    private readonly List<PlayerMonsterInfoElement> firstRowMonsterElements = [], secondRowMonsterElements = [];
    private readonly List<SynergyElementCounter> synergyElements = [];
    private SceneItem secondRow = null!;
    private GridLayout synergyElementsParent = null!;
    private WarlordSynergyImage warlordElement = null!;
    private CanvasText mightText = null!;

    public override void InitContents(HintPlayerArmyCompositionModel model)
    {
        var monsters = HintContents.StrongestFirst(model.Monsters);
        var hasSecondRow = monsters.Count > OneRowMonsterCountThreshold;
        // Half the monsters, rounded up, but at least 2. Five monsters give 3: the first row takes
        // indexes 0 to 2 and the second 3 to 5, where index 5 has no monster and becomes an empty
        // place.
        var width = Math.Max(MinGridWidth, (monsters.Count + 1) / 2);
        secondRow.SetActive(hasSecondRow);
        firstRowMonsterElements.Fill(width, (element, i) => element.Init(monsters.ElementAtOrDefault(i), model.ModeDataProvider));
        secondRowMonsterElements.Fill(
            hasSecondRow ? width : 0, (element, i) => element.Init(monsters.ElementAtOrDefault(width + i), model.ModeDataProvider));

        warlordElement.Owner.SetActive(model.HasWarlordSynergy);
        warlordElement.SetSynergyColor(true);
        // A mode without synergies gets an empty list, which also hides the grid's owner below.
        var synergies = model.ModeDataProvider.GetSynergyToUse() == SynergyType.No ? [] : HintContents.ActiveSynergies(monsters);
        synergyElementsParent.Owner.SetActive(synergies.Count > 0);
        synergyElementsParent.Columns = width;
        synergyElements.Fill(synergies.Count, (element, i) => element.Init(synergies[i]));
        mightText.Text = HintContents.Text(model.Might);
    }
}
