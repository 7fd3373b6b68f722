/*
 * Lists the rarities of a summon lot with their chances and soul counts for the player's current
 * league. ShowSummonRarityWindow fills the shared instance and then shows it. Init pairs each
 * rarity with a row, lets the row decide whether it is visible, and stacks the visible ones
 * without gaps before fitting the frame to their number.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>How likely each rarity is in a summon, and how much of it comes, in the player's league.</summary>
public sealed class SummonRarityWindow : CNVSBaseWindow<SummonRarityWindow>
{
    // From the blueprint.
    private ChessPieceVisual _rankIcon = null!;
    private CanvasText _titleLabel = null!;
    private CanvasText _rankLabel = null!;
    private List<CNVSButtonListener> _closeButtons = [];
    private List<SummonProbability> _probabilities = [];
    private RectTransform _frame = null!;
    /// <summary>
    /// The frame's height with no rows in it; Init adds one row height for each visible row.
    /// </summary>
    private float _heightWithoutRows;
    private float _rowHeight;

    public static void ShowSummonRarityWindow(BankSummonLot bankSummonLot, Action? onHidden = null)
    {
        instance.Init(bankSummonLot);
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onHidden);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _closeButtons.ForEach(button => ButtonEventListener.SetFunctionToButton(button, Close));
    }

    private void Init(BankSummonLot lot)
    {
        var league = LeagueModule.instance.CurLeagueNum;
        _titleLabel.Text = SummonUtils.GetSummonTitle(lot);
        _rankLabel.Text = LeagueModule.GetLocalizedLeague(league);
        _rankIcon.ShowIconSprite(LeagueDataHelper.GetLeague(league)!);

        var chances = SummonUtils.GetSumChance(lot);
        // Rows, chances and RarityList are read with the same index, so the chances must follow
        // the order of RarityList and cover its whole length.
        _probabilities.GrowTo(chances.Count);
        var shown = 0;
        foreach (var (i, rarity) in SummonUtils.RarityList.Index())
        {
            var row = _probabilities[i];
            // A sum of zero means that the lot has no weights. Null then leaves the label empty,
            // whereas a rarity with zero weight beside others shows 0%.
            int? chance = chances.Sum() > 0 ? chances[i] : null;
            row.Init(chance, lot.GetGuaranteedSouls((int)rarity, league), rarity, lot.SummonGroupType, lot.GetDropValueScatter());
            if (row.Owner.ActiveSelf)
                row.Place(shown++, _rowHeight);
        }
        // With 100 for the empty frame, rows of 40 and three of them shown, the height becomes
        // 220.
        _frame.SizeDelta = _frame.SizeDelta with { Y = _heightWithoutRows + shown * _rowHeight };
    }
}

/// <summary>The row of one rarity. It hides itself when nothing of that rarity can come.</summary>
public sealed class SummonProbability : SceneNode
{
    // From the blueprint.
    private CanvasImage _icon = null!;
    private CanvasText _chanceValue = null!;
    private CanvasText _cardCount = null!;
    private SceneItem _divider = null!;

    /// <param name="chance">In percent; null for a lot without weights.</param>
    /// <param name="scatterPercent">A fraction.</param>
    public void Init(int? chance, float guaranteedSouls, Rarity rarity, SummonGroupType summonGroupType, float scatterPercent)
    {
        // The casts cut off the fraction: 10 souls with a scatter of 0.25 spread by 2.5, and 7.5
        // to 12.5 is shown as 7 to 12.
        var spread = guaranteedSouls * scatterPercent;
        var min = (int)(guaranteedSouls - spread);
        var max = (int)(guaranteedSouls + spread);
        // The upper bound decides, so a row stays visible when its minimum is cut to 0 but at
        // least one soul can still come.
        Owner.SetActive(max > 0);
        _icon.Color = _cardCount.Color = RarityColorsController.Instance.Live()?.GetMonsterColor(rarity) ?? Color.White;
        _icon.Sprite = AtlasesCollectionLoader.GetSpriteByName(summonGroupType == SummonGroupType.equip ? "i_props_armor_mini" : "i_card");
        _chanceValue.Text = chance is { } percent ? Number(percent) + "%" : "";
        // The bounds can meet even with a scatter: 1.5 souls at 0.25 give 1.125 and 1.875, both
        // cut to 1, and the text without a range is used.
        _cardCount.Text = min == max
            ? Localization.Localize("#summon_hint_souls_no_scatter").Replace("%value%", Number(min))
            : Localization.Localize("#summon_hint_souls_scatter").Replace("%min%", Number(min)).Replace("%max%", Number(max));
    }

    /// <param name="line">Among the rows that are shown, from 0.</param>
    public void Place(int line, float height)
    {
        ((RectTransform)Transform).AnchoredPosition = new(0, -(line + 0.5f) * height);
        // The divider separates a row from the one above, which the first shown row doesn't have.
        _divider.SetActive(line > 0);
    }

    private static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
