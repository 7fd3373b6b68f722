/*
 * Writes the chance of one rarity, as given by the mode for a round, as a percentage in the
 * colours of that rarity. The window calls Init again when the round or the mode changes.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Battle.Screens.Shop;

/// <summary>The probability of a rarity in the offers of the round.</summary>
public sealed class ShopPercentElement : SceneNode
{
    // From the blueprint.
    private Rarity Rarity;
    private CanvasImage Icon = null!;
    private CanvasText Percent_TF = null!;

    public void Init(int round, IModeDataProvider curentMode)
    {
        // Without the colour controller the current colours stay, and the text is still updated.
        if (RarityColorsController.Instance.Live() is { } colors)
        {
            Icon.Color = colors.GetMonsterColor(Rarity);
            Percent_TF.Color = colors.GetLetterColor(Rarity);
        }
        // A rarity missing from the round's table is shown as 0%.
        Percent_TF.Text = curentMode.GetDataForRounds(round).RarityChances.GetValueOrDefault(Rarity).ToString(CultureInfo.InvariantCulture)
            + "%";
    }
}
