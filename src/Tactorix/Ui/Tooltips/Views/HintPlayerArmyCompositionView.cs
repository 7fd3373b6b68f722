using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Economy.Shop;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>What a player has on his board, the strongest first, and which synergies work for him.</summary>
public sealed class HintPlayerArmyCompositionView : HintView<HintPlayerArmyCompositionModel>
{
    // From the blueprint.
    private readonly List<PlayerMonsterInfoElement> monsterElements = [];
    private readonly List<SynergyElementCounter> synergyElements = [];
    private WarlordSynergyImage warlordElement = null!;
    private CanvasText mightText = null!;

    public override void InitContents(HintPlayerArmyCompositionModel model)
    {
        var monsters = model.Monsters.OrderByDescending(monster => monster.GetGrade()).ThenByDescending(monster => monster.MonsterData.rarity).ToList();
        Fill(monsterElements, monsters.Count, (element, i) => element.Init(monsters[i].MonsterData));
        var synergies = model.ModeDataProvider.GetSynergyToUse() == Battle.Data.Modes.SynergyType.No
            ? []
            : new ActiveSynergiesProvider(model.ModeDataProvider).GetSynergiesExportData([.. monsters.DistinctBy(monster => monster.monsterId)], null);
        Fill(synergyElements, synergies.Count, (element, i) => element.Init(synergies[i]));
        warlordElement.Owner.SetActive(model.HasWarlordSynergy);
        warlordElement.SetSynergyColor(true);
        mightText.Text = Text(model.Might);
    }
}

/// <summary>One monster of an army.</summary>
public sealed class PlayerMonsterInfoElement : SceneNode
{
    // From the blueprint.
    private readonly List<SceneItem> starElements = [];
    private MonsterCard card = null!;

    public void Init(MonsterData monster)
    {
        card.Init(monster);
        for (var i = 0; i < starElements.Count; i++)
            starElements[i].SetActive(i < monster.starGrade);
    }
}
