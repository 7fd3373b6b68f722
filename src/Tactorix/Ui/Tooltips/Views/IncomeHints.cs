using Tactorix.Battle.Screens.Rounds;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips.Views;

public sealed class HintCoinIncomeView : HintView<HintCoinIncomeModel>
{
    // From the blueprint.
    private readonly List<HintRow> rows = [];
    private CanvasText savingRule = null!;

    public override void InitContents(HintCoinIncomeModel model)
    {
        var coins = model.Coins;
        (string Key, int Count)[] kinds =
        [
            (SessionIncomeInfoElement.BASE_COINS_LOC_KEY, coins.coinsForRound),
            (SessionIncomeInfoElement.INTEREST_COINS_LOC_KEY, coins.incomeCoins),
            (SessionIncomeInfoElement.WIN_COINS_LOC_KEY, coins.coinsForWin),
            (SessionIncomeInfoElement.WIN_STREAK_COINS_LOC_KEY, coins.coinsForWinStreak),
            (SessionIncomeInfoElement.LOSE_STREAK_COINS_LOC_KEY, coins.coinsForLoseStreak),
        ];
        Fill(rows, kinds.Length, (row, i) => row.Init("+" + Text(kinds[i].Count), kinds[i].Key, kinds[i].Count > 0));
        savingRule.Text = model is { Interest: > 0, InterestLimit: > 0 }
            ? Localization.Localize("#hint_coins_saving_rule").Replace("%val%", Text((int)MathF.Round(1 / model.Interest))).Replace("%count%", Text(model.InterestLimit))
            : "";
    }
}

public sealed class HintPVECoinIncomeView : HintView<HintPVECoinIncomeModel>
{
    private readonly List<HintRow> rows = []; // from the blueprint

    public override void InitContents(HintPVECoinIncomeModel model) =>
        Fill(rows, model.RoundsTitle.Count, (row, i) => row.Init("+" + Text(model.RoundsIncome[i]), model.RoundsTitle[i], i >= model.CurrentRound));
}
