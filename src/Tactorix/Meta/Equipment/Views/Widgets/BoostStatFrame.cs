/*
 * Spreads stats over a fixed list of rows from the blueprint: row i takes stat i, and rows left
 * over are hidden. For each stat FindSame looks for its counterpart in the compared stats, and the
 * row turns the difference into an arrow. The row's widgets other than its container may be
 * missing, and each is filled only if present.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Equipment.Views.Widgets;

/// <summary>A row for each stat of an item or a set, in widgets.</summary>
public sealed class BoostStatFrame : SceneNodeExt
{
    private List<BoostStatElement> elements = []; // from the blueprint

    /// <inheritdoc cref="EquipStatFrameCNVS.Init"/>
    public void Init(
        bool isMelee, IReadOnlyList<IPromoteEntity<float>> stats, IReadOnlyList<IPromoteEntity<float>>? compareStats, bool locked)
    {
        // With 5 rows and 3 stats, the last two rows are hidden.
        foreach (var (i, row) in elements.Index())
            if (i < stats.Count)
                row.Init(isMelee, stats[i], EquipStatFrameCNVS.FindSame(stats[i], compareStats), locked);
            else
                row.InitEmpty();
    }
}

/// <summary>One row of a <see cref="BoostStatFrame"/>.</summary>
public sealed class BoostStatElement : SceneNode
{
    // From the blueprint.
    private SceneItem container = null!;
    private LabelWidget? statName, statValue;
    private SpriteWidget? statIcon, upDownSprite;
    private Color arrowUp1Color, arrowUp2Color, arrowDown1Color, arrowDown2Color;
    private WidgetLayout? grid;
    private SceneItem? lockSprite;

    public void Init(bool isMelee, IPromoteEntity<float> stat, IPromoteEntity<float>? compareStat, bool locked)
    {
        container.SetActive(true);
        if (statName != null)
            Localization.Localize(statName, stat.GetName());
        if (statValue != null)
            statValue.Text = stat.DescriptionValue(usePrefix: true);
        if (statIcon != null)
            statIcon.SpriteName = stat.GetIcon(isMelee);
        lockSprite.Live()?.SetActive(locked);
        grid.Live()?.Reposition();
        // The subtraction binds tighter than ??, so a missing counterpart gives 0 and no arrow,
        // not the full value as a gain. 12 against 10 gives 2 and an arrow up.
        if (upDownSprite != null)
            ShowArrow(upDownSprite, stat.MainValue() - compareStat?.MainValue() ?? 0);
    }

    public void InitEmpty() => container.SetActive(false);

    private void ShowArrow(SpriteWidget arrow, float gain)
    {
        arrow.Owner.SetActive(gain != 0);
        arrow.Gradient = true;
        arrow.GradientTop = gain > 0 ? arrowUp1Color : arrowDown1Color;
        arrow.GradientBottom = gain > 0 ? arrowUp2Color : arrowDown2Color;
        // One sprite serves both directions; a loss turns it upside down.
        arrow.Transform.LocalEuler = new(0, 0, gain > 0 ? 0 : 180);
    }
}
