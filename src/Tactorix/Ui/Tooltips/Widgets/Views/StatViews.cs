/*
 * Fills rows that present a monster's stats: a whole set, the parts that add up to one stat, or a
 * single line. The two views work through rows laid out in the blueprint, so the number and order
 * of rows come from there. The two elements are filled directly through Init and hold no state
 * beyond their widgets.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>Shows all stats, with the foil's bonus beside each.</summary>
public sealed class HintMonsterAllStatsView : HintView<HintMonsterStatsModel>
{
    // From the blueprint.
    private readonly List<MonsterStatItem> stats = [];
    private SceneItem foilTitle = null!;
    private WidgetLayout titleGrid = null!;
    /// <summary>
    /// Comes from the blueprint and is not measured, so it has to be changed along with the rows.
    /// </summary>
    private Vector2 Size;

    protected override void InitContents(HintMonsterStatsModel model)
    {
        foreach (var row in stats)
        {
            // The model carries either data or a unit, so unit is present when data is null.
            if (model.data != null)
                row.Init(model.data, useFoil: false);
            else
                row.Init(model.unit!, useFoil: false);
        }
        // A unit may have no monster data. The comparison with true then counts it as not foiled.
        foilTitle.SetActive((model.data ?? model.unit!.GetData()?.MonsterData)?.IsFoiled == true);
        titleGrid.Reposition();
    }

    protected override Vector2 CalculateAbsoluteSize() => Size;
}

/// <summary>Shows what one stat is made of. Its name is in the top margin.</summary>
public sealed class HintOneStatView : HintView<HintOneStatModel>
{
    // From the blueprint.
    private readonly List<StatBuffInfoItem> statItems = [];
    private LabelWidget statName = null!;
    private SceneItem statNameFoil = null!;
    private WidgetLayout statNameGrid = null!;

    protected override void InitContents(HintOneStatModel model)
    {
        var (monster, stat) = model;
        // The same monster at grade 1 and promotion 1 serves as the baseline. If it has 100 and
        // this monster's own value is 150, the base row shows 100 and the level row 50.
        var baseValue = MonsterDataUtils.CreateMonster(monster.monsterId, grade: 1, promote: 1, useFoil: true).GetBaseStatValue(stat);
        statName.Text = MonsterDataUtils.GetStatLocalization(stat);
        statNameFoil.SetActive(monster.IsFoiled);
        foreach (var row in statItems)
        {
            // The row itself says which part it shows. Any type not named here is treated as the
            // foil's part, so a new BuffType needs an arm of its own.
            var value = row.GetBuffType() switch
            {
                BuffType.Base => baseValue,
                BuffType.LvlBonus => monster.GetSelfStatValue(stat) - baseValue,
                BuffType.Item => monster.GetEquipStatValue(stat),
                _ => monster.IsFoiled ? monster.GetFoilStatValueRoundErrorCorrected(stat) : 0,
            };
            row.Init(MonsterDataUtils.GetLocalizedValue(value, stat));
        }
        // Comes after the name and the foil mark are set, since both affect the layout.
        statNameGrid.Reposition();
    }

    /// <summary>
    /// Measures the first row and multiplies its height: 200 by 30 with four rows gives 200 by 120.
    /// This needs at least one row, and rows of equal height.
    /// </summary>
    protected override Vector2 CalculateAbsoluteSize() =>
        WidgetTools.AbsoluteBounds(statItems[0].Transform).Size.AsVector2() * new Vector2(1, statItems.Count);
}

/// <summary>A name and a coloured value.</summary>
/// <remarks>Not used yet. For tooltips with a list of stats, as the next class.</remarks>
public sealed class HintAttributeElement : SceneNode
{
    // From the blueprint.
    private LabelWidget attribute = null!, value = null!;

    /// <summary>
    /// The value is localized like the name, while its colour is applied as given.
    /// </summary>
    public void Init(string attributeText, string valueText, Color valueColor)
    {
        Localization.Localize(attribute, attributeText);
        Localization.Localize(value, valueText);
        value.Color = valueColor;
    }
}

/// <summary>A stat before and after a promotion.</summary>
public sealed class PromoteHintElement : SceneNode
{
    // From the blueprint.
    private SpriteWidget attributeIcon = null!;
    private LabelWidget oldValue = null!, newValue = null!;

    /// <summary>
    /// Nothing here compares the two values; the caller chooses the colours that tell a gain from a
    /// loss.
    /// </summary>
    public void Init(string iconName, string oldVal, string newVal, Color oldValColor, Color newValColor)
    {
        attributeIcon.SpriteName = iconName;
        Localization.Localize(oldValue, oldVal);
        Localization.Localize(newValue, newVal);
        oldValue.Color = oldValColor;
        newValue.Color = newValColor;
    }
}
