/*
 * Fills a fixed set of rows with stats and hides the rows left over. The frame walks its rows by
 * position and gives each one a stat; the row formats it and sets its own labels, icons and
 * arrows. Init serves ordinary items and sets, with an optional comparison, and InitMagic serves
 * magic items, with the monster's own values. Both end in Show of the row, which writes the parts
 * that they have in common.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Equipment.Views;

/// <summary>A row for each stat of an item or a set.</summary>
public sealed class EquipStatFrameCNVS : SceneNode
{
    /// <summary>
    /// Its length limits what can be shown: with four rows, a fifth stat is left out without an
    /// error.
    /// </summary>
    private List<EquipStatElementCNVS> elements = []; // from the blueprint

    /// <summary>A stat that is among the <paramref name="compareStats"/> too gets an arrow when it is better or worse.</summary>
    public void Init(
        bool isMelee, IReadOnlyList<IPromoteEntity<float>> stats, IReadOnlyList<IPromoteEntity<float>>? compareStats, bool locked)
    {
        foreach (var (i, row) in elements.Index())
            if (i < stats.Count)
                row.Init(isMelee, stats[i], FindSame(stats[i], compareStats), locked);
            else
                row.InitEmpty();
    }

    /// <summary>For a magic item. <paramref name="baseValues"/> has the monster's own value for each stat.</summary>
    public void InitMagic(bool isMelee, IReadOnlyList<IPromoteEntity<float>> stats, IReadOnlyList<float> baseValues)
    {
        // The two lists go by the same index, so baseValues needs an entry for each stat shown; a
        // shorter list throws.
        foreach (var (i, row) in elements.Index())
            if (i < stats.Count)
                row.InitMagic(isMelee, stats[i], baseValues[i], showPlusSign: false, showGlowIcons: false);
            else
                row.InitEmpty();
    }

    /// <summary>
    /// The second value must match as well as the stat, so two boosts of one stat that differ in it
    /// are not compared. The first match wins, and without a list the result is null.
    /// </summary>
    internal static IPromoteEntity<float>? FindSame(IPromoteEntity<float> stat, IReadOnlyList<IPromoteEntity<float>>? others) =>
        others?.FirstOrDefault(other => other.GetPromoteStat() == stat.GetPromoteStat() && other.SecondValue() == stat.SecondValue());
}

/// <summary>One row of an <see cref="EquipStatFrameCNVS"/>.</summary>
public sealed class EquipStatElementCNVS : SceneNode
{
    // From the blueprint.
    private SceneItem _container = null!;
    /// <summary>
    /// A blueprint may leave out any of these nullable parts, so each is checked before use.
    /// </summary>
    private CanvasText? _statName, _statValue, _foilValue;
    private CanvasImage? _statIcon;
    private SceneItem? _lockIcon, _arrowUp, _arrowDown;

    /// <summary>With two decimals at most.</summary>
    public static string FormatStatFraction(float value, bool isPercent) =>
        value.ToString("0.##", CultureInfo.InvariantCulture) + (isPercent ? "%" : "");

    public void Init(bool isMelee, IPromoteEntity<float> stat, IPromoteEntity<float>? compareStat, bool locked)
    {
        Show(stat.GetName(), stat.DescriptionValue(usePrefix: true), stat.GetIcon(isMelee));
        _lockIcon.Live()?.SetActive(locked);
        // A comparison with null is false, so a stat without a counterpart gets neither arrow, and
        // nor do equal values. A worn value of 10 against 12 here shows the upward one.
        _arrowUp.Live()?.SetActive(compareStat?.MainValue() < stat.MainValue());
        _arrowDown.Live()?.SetActive(compareStat?.MainValue() > stat.MainValue());
    }

    /// <summary>A percentage is followed by its value for the monster.</summary>
    public void InitMagic(bool isMelee, IPromoteEntity<float> stat, float baseValue, bool showPlusSign, bool showGlowIcons)
    {
        var type = stat.GetPromoteStat();
        // Only flat values are converted to the form that players see; a percentage is shown as it
        // stands.
        var value = stat.IsPercentileBased ? stat.MainValue() : MonsterDataUtils.GetForVisualFloatValue(stat.MainValue(), type);
        // A negative number brings its own minus, so the plus is added only from 0 up: 12.5
        // percent becomes "+12.5%" when the sign is wanted.
        Show(
            MonsterDataUtils.GetStatLocalization(type),
            (showPlusSign && value >= 0 ? "+" : "") + FormatStatFraction(value, stat.IsPercentileBased),
            showGlowIcons ? MonsterDataUtils.GetMagicIcon(type, isMelee) : MonsterDataUtils.GetIcon(type, isMelee));
        if (_foilValue == null)
            return;
        // A flat stat is already shown in full, so the bracket with the computed amount is hidden
        // for it.
        _foilValue.Owner.SetActive(stat.IsPercentileBased);
        _foilValue.Text =
            $"(+{FormatStatFraction(MonsterDataUtils.GetForVisualFloatValue(stat.GetPromoteValue(baseValue), type), isPercent: false)})";
    }

    /// <summary>
    /// Hides the container and leaves the old texts in place; Show overwrites them when the row is
    /// used again.
    /// </summary>
    public void InitEmpty() => _container.SetActive(false);

    private void Show(string name, string value, string icon)
    {
        // Needed because InitEmpty may have hidden this row for an earlier item with fewer stats.
        _container.SetActive(true);
        if (_statName != null)
            Localization.Localize(_statName, name);
        if (_statValue != null)
            _statValue.Text = value;
        if (_statIcon == null)
            return;
        // An empty icon name hides the image and skips the atlas lookup, so the sprite of an
        // earlier stat does not stay visible.
        _statIcon.Owner.SetActive(icon.Length > 0);
        if (icon.Length > 0)
            _statIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(icon);
    }
}
