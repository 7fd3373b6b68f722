/*
 * Fills two tooltips about coin income, one that splits a round's coins by their source and one
 * that lists the rounds of a campaign fight. Both put their prefix before the amount as they turn
 * it into text. The campaign view decides which rounds count as paid and picks the colors, while
 * its IncomeElement rows just apply what they are handed.
 */
namespace Tactorix.Ui.Tooltips.Views;

/// <summary>What the coins of a round are made of.</summary>
public sealed class HintCoinIncomeView : HintView<HintCoinIncomeModel>
{
    // From the blueprint.
    private CanvasText baseIncomeValue = null!, interestIncomeValue = null!,
        winIncomeValue = null!, winStreakIncomeValue = null!, loseStreakIncomeValue = null!;
    private string incomeStringPrefix = "+";

    public override void InitContents(HintCoinIncomeModel model)
    {
        Show(baseIncomeValue, model.BaseIncome);
        Show(interestIncomeValue, model.InterestIncome);
        Show(winIncomeValue, model.WinIncome);
        Show(winStreakIncomeValue, model.WinStreakIncome);
        Show(loseStreakIncomeValue, model.LoseStreakIncome);
    }

    private void Show(CanvasText label, int coins) => label.Text = incomeStringPrefix + HintContents.Text(coins);
}

/// <summary>The coins of each round of a campaign fight; those already paid are pale.</summary>
public sealed class HintPVECoinIncomeView : HintView<HintPVECoinIncomeModel>
{
    // From the blueprint.
    private readonly List<IncomeElement> _incomeElements = [];
    private string incomeStringPrefix = "+";
    private Color valueInactiveColor, imageInactiveColor, valueActiveColor, imageAactiveColor;

    /// <summary>
    /// The titles set the number of rows, so RoundsIncome needs an entry for every title.
    /// </summary>
    public override void InitContents(HintPVECoinIncomeModel model) => _incomeElements.Fill(model.RoundsTitle.Count, (row, i) =>
    {
        // Rounds are compared by index from 0. With CurrentRound at 2, rows 0 and 1 are pale and
        // row 2 is the first in active colors.
        var isPaid = i < model.CurrentRound;
        row.Init(
            model.RoundsTitle[i], incomeStringPrefix + HintContents.Text(model.RoundsIncome[i]),
            isPaid ? imageInactiveColor : imageAactiveColor, isPaid ? valueInactiveColor : valueActiveColor);
    });
}

/// <summary>One round's coins.</summary>
public sealed class IncomeElement : SceneNode
{
    // From the blueprint.
    private CanvasText _title = null!, _value = null!;
    private CanvasImage _image = null!;

    /// <summary>
    /// The image and the value take separate colors; the title keeps its own.
    /// </summary>
    public void Init(string title, string value, Color imageColor, Color valueColor)
    {
        _title.Text = title;
        _value.Text = value;
        _image.Color = imageColor;
        _value.Color = valueColor;
    }
}
