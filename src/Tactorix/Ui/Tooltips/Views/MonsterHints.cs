/*
 * Fills three tooltips about a monster: its stats, a single stat, and its card with skill and
 * stats. The two stat views pass the same source to each of their rows, and the rows do the
 * displaying. Their foil decoration is optional, so a template without one still works. The card
 * view reads everything from a single MonsterData and spreads it over its child elements.
 */
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Colors;
using static Tactorix.Economy.Rewards.RewardUtils.VisualOptions;

namespace Tactorix.Ui.Tooltips.Views;

/// <summary>All stats by their names.</summary>
public sealed class HintAttributeView : HintView<HintAttributeModel>
{
    // From the blueprint.
    private readonly List<MonsterStatItemCNVS> stats = [];
    private SceneItem? foil;

    public override void InitContents(HintAttributeModel model)
    {
        foreach (var row in stats)
        {
            // A unit takes precedence over plain data. Without a unit the model must carry data,
            // because the other branch relies on it.
            if (model.unit != null)
                row.Init(model.unit, model.useFoil);
            else
                row.Init(model.data!, model.useFoil);
        }
        // Prefers the unit's monster data and falls back to the model's when the unit is missing
        // or has none. Comparing with true turns a missing result into false, so the foil is then
        // hidden.
        foil.Live()?.SetActive((model.unit?.GetData()?.MonsterData ?? model.data)?.IsFoiled == true);
    }
}

/// <summary>One stat; each row shows another part of it.</summary>
public sealed class HintOneStatView : HintView<HintOneStatModel>
{
    // From the blueprint.
    private readonly List<MonsterStatItemCNVS> stats = [];
    private SceneItem? foil;

    public override void InitContents(HintOneStatModel model)
    {
        // The rows differ by their own setup in the template, since all receive the same
        // arguments.
        stats.ForEach(row => row.Init(model.data, model.statType, model.useFoil));
        foil.Live()?.SetActive(model.data.IsFoiled);
    }
}

/// <summary>A monster's card with its stats and skill.</summary>
public sealed class HintCompletedWindowMonsterInfoView : HintView<HintCompletedWindowMonsterInfoModel>
{
    // From the blueprint.
    private CanvasText _name = null!, _level = null!;
    private RaceClassElement _race = null!, _class = null!;
    private SkillControllerCNVS _skillController = null!;
    private MonsterStatsFrameCNVS _currentStatFrame = null!;
    private MonsterCard _monsterIcon = null!;

    public override void InitContents(HintCompletedWindowMonsterInfoModel model)
    {
        var monster = model.MonsterData;
        _name.Text = monster.GetName();
        // Without a live color controller the name is white.
        _name.Color = RarityColorsController.Instance.Live()?.GetLetterColor(monster.rarity) ?? Color.White;
        _race.Init(monster.race, locked: false, isFaded: false);
        _class.Init(monster.monsterClass, locked: false, isFaded: false);
        _level.Text = HintContents.Text(monster.promote_num);
        _skillController.InitSkill(monster);
        _currentStatFrame.Init(monster, isMonsterInfo: false);
        _monsterIcon.Init(monster, HideMonsterPromote | DisablePimps | UseStars);
    }
}
