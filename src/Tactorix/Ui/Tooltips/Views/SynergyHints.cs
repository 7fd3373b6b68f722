using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Synergies;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Meta.Heroes;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>A synergy's badge and name, and what it does at each level.</summary>
public abstract class HintSynergyViewBase<TModel> : HintView<TModel>
    where TModel : HintModel
{
    // From the blueprint.
    private readonly List<HintRow> levels = [];
    private RaceClassElement synergyIcon = null!;
    private CanvasText synergyName = null!;
    private CanvasText synergyDescr = null!;

    private readonly SkillDescriptionCreator _descriptions = new(new ConfigLocalizationService());

    protected void Show(SynergyExportData data, Func<int, bool> isActive)
    {
        var (synergy, counts) = (data.synergy, data.synergy.GetSynergyLevels());
        synergyIcon.Init(synergy, locked: false);
        (synergyName.Text, synergyDescr.Text) = (synergy.GetName(), synergy.GetDescription());
        Fill(levels, counts.Count, (row, i) => row.Init(
            Text(counts[i].minRequiredUnits), MiniEventUtils.ConvertColorStringFromWdgtToCnvs(_descriptions.Localize(data, i + 1)), isActive(i + 1)));
    }
}

public sealed class HintSynergyView : HintSynergyViewBase<HintCompletedWindowSynergyModel>
{
    public override void InitContents(HintCompletedWindowSynergyModel model) => Show(model.ExportData, level => model.ExportData.ActiveLevel >= level);
}

public sealed class HintBattleSynergyView : HintSynergyViewBase<HintBattleSynergyModel>
{
    private readonly List<SynergyMonsterPortrait> portraits = []; // from the blueprint

    public override void InitContents(HintBattleSynergyModel model)
    {
        var (data, player) = (model.SynergyExportData, model.LocalParticipant);
        Show(data, data.activeElements.Contains);
        var members = data.synergy.EligibleMonsters
            .OrderByDescending(monster => player.IsMonsterOnField(monster.monsterId))
            .ThenByDescending(monster => player.IsMonsterInHand(monster.monsterId))
            .ThenBy(monster => monster.rarity)
            .ThenByDescending(monster => monster.monsterId)
            .ToList();
        Fill(portraits, members.Count, (portrait, i) => portrait.Init(members[i], player.IsMonsterOnField(members[i].monsterId), isInHand: false));
    }
}
