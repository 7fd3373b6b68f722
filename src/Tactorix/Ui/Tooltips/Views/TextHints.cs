using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips.Views;

public sealed class HintResourceView : HintView<HintTitleTextModel>
{
    // From the blueprint.
    private CanvasText hintTitle = null!;
    private CanvasText hintText = null!;

    private float? _usualWidth;

    public override void InitContents(HintTitleTextModel model)
    {
        var rect = (RectTransform)Transform;
        rect.SetSize(Axis.Horizontal, (_usualWidth ??= rect.SizeDelta.X) + model.ExtraWidth);
        Localization.Localize(hintTitle, model.title);
        Localization.Localize(hintText, model.text);
    }
}

public sealed class HintMonsterInfoSkillView : HintView<HintMonsterInfoSkillModel>
{
    // From the blueprint.
    private SceneItem _foil = null!;
    private CanvasText _title = null!;
    private CanvasText _description = null!;

    public override void InitContents(HintMonsterInfoSkillModel model)
    {
        _foil.SetActive(model.IsFoiled);
        (_title.Text, _description.Text) = (model.Title, model.Description);
    }
}

public sealed class HintAttributeView : HintView<HintAttributeModel>
{
    private static readonly StatType[] Shown =
    [
        StatType.Attack, StatType.MagicAttack, StatType.AttackSpeed, StatType.Defence, StatType.CriticalChance,
        StatType.CriticalMultiplier, StatType.MagicDefence, StatType.Evasion,
    ];

    // From the blueprint, which has the stats' pictures in the same order.
    private readonly List<HintRow> stats = [];

    public override void InitContents(HintAttributeModel model) => Fill(stats, Shown.Length, (row, i) =>
    {
        var stat = Shown[i];
        var value = model.unit is { } unit ? MonsterDataUtils.GetForVisualFloatValue(unit.GetStatValue(stat), stat) : model.data.GetForVisualFullStatValue(stat);
        row.Init(MonsterDataUtils.GetLocalizedValue(value, stat), MonsterDataUtils.GetStatLocalization(stat), active: true);
    });
}
