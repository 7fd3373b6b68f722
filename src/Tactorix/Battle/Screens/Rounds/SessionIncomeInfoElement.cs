/*
 * Shows up to four rows of coins earned in a round, with their total. Init fills each row through
 * Show and collects a position function for each row that reports itself active. RowCount gives
 * their number to whoever sizes the surroundings, and DoTrails later calls the functions to start
 * the coins at those rows. Init has to run before both, since it rebuilds the list and creates the
 * trail animation.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Effects.Trails;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>The coins of a round by source, and their sum.</summary>
public sealed class SessionIncomeInfoElement : SceneNode
{
    public const string BASE_COINS_LOC_KEY = "#session_coins_base";
    public const string WIN_COINS_LOC_KEY = "#session_coins_win";
    public const string INTEREST_COINS_LOC_KEY = "#session_coins_interest";
    public const string WIN_STREAK_COINS_LOC_KEY = "#session_coins_win_streak";
    public const string LOSE_STREAK_COINS_LOC_KEY = "#session_coins_lose_streak";

    // From the blueprint.
    public WidgetGrid incomeItemsGrid = null!;
    public IncomeItem baseItem = null!;
    public IncomeItem winItem = null!;
    public IncomeItem interestItem = null!;
    public IncomeItem streakItem = null!;
    private LabelWidget totalLabel = null!;
    private LabelWidget totalNumericLabel = null!;

    /// <summary>
    /// Functions instead of points, because the grid is rearranged after they are collected;
    /// DoTrails asks for the places when it starts.
    /// </summary>
    private readonly List<Func<Vector3>> activeItemPositions = [];
    private TrailAnimation? _trails;

    public int RowCount => activeItemPositions.Count;

    public void Init(BattleResultEnum result, BattleCoinsInfo coinsInfo)
    {
        // Rows of the previous round would otherwise be counted and send coins again.
        activeItemPositions.Clear();
        _trails ??= new("session_coins", 1); // created now, so that its effects are loaded in time
        totalLabel.Text = Localization.Localize("#session_total_income");
        totalNumericLabel.Text = coinsInfo.total.ToString(CultureInfo.InvariantCulture);
        // Any result other than WIN and LOSE counts as a draw here.
        var (isWin, isDraw) = (result == BattleResultEnum.WIN, result is not (BattleResultEnum.WIN or BattleResultEnum.LOSE));
        Show(baseItem, BASE_COINS_LOC_KEY, coinsInfo.coinsForRound);
        Show(winItem, WIN_COINS_LOC_KEY, isWin ? coinsInfo.coinsForWin : 0);
        Show(interestItem, INTEREST_COINS_LOC_KEY, coinsInfo.incomeCoins);
        // Win and lose streaks share this row. A defeat with 2 coins for its streak passes the
        // lose key and 2; a draw passes 0.
        Show(
            streakItem, isWin ? WIN_STREAK_COINS_LOC_KEY : LOSE_STREAK_COINS_LOC_KEY,
            isDraw ? 0 : isWin ? coinsInfo.coinsForWinStreak : coinsInfo.coinsForLoseStreak);
        incomeItemsGrid.Reposition();
    }

    /// <summary>Flies coins from each visible row. Resolves when all have arrived.</summary>
    public IPromise DoTrails(Transform trailParent, Transform trailDestination) => activeItemPositions.Count == 0
        ? new Deferred().Resolve()
        : _trails!.Animate([.. activeItemPositions.Select(place => place())], trailDestination.Position, trailParent, trailParent);

    private void Show(IncomeItem item, string key, int count)
    {
        var place = item.Init(Localization.Localize(key), count, out var active);
        if (active)
            activeItemPositions.Add(place);
    }
}
