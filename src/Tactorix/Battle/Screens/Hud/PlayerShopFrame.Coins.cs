/*
 * Keeps the displayed coins and the income forecast in step with the participant.
 * UpdateFrameCoinsInfo writes both texts at once and then raises OnCoinsInfoUpdate, while
 * AnimateCoinsChange counts up or down to the new amount and ends in the same update. A caller
 * that wants the animation sets coinsLocked first, which makes direct updates return early until
 * AnimateCoinsChange releases the lock. Both paths share _currentCoinCount, from which the next
 * difference is measured.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.Hud;

// The player's coins and the forecast of the next income.
public sealed partial class PlayerShopFrame
{
    /// <summary>
    /// The amount last written or, during a tween, the one being counted to, so it can be ahead of
    /// the text on screen.
    /// </summary>
    private int _currentCoinCount;
    private Tween? _coinTween;

    /// <summary>Keeps the displayed coins until <see cref="AnimateCoinsChange"/>.</summary>
    public bool coinsLocked { get; set; }

    /// <summary>Destination of flying coins.</summary>
    public Transform GetCoinsTransform() => playerCoinCount.Transform;

    /// <summary>Animates the displayed coins to the current amount and shows the difference.</summary>
    public void AnimateCoinsChange()
    {
        if (_participantController == null)
            return;
        var (initial, target) = (_currentCoinCount, _participantController.GetParticipant().GetCoins());
        if (initial == target)
        {
            // The running tween already leads to this amount, and its completion releases the
            // lock.
            if (_coinTween is { IsActive: true })
                return;
            coinsLocked = false;
            UpdateFrameCoinsInfo(); // the forecast may have changed
            return;
        }
        _currentCoinCount = target;
        _coinTween?.Kill();
        FreeFlyCoin().PlayAnimation(target, initial);
        // Belongs to this tween alone: the setter stores each step here and the getter reads it
        // back.
        var shown = initial;
        _coinTween = Tween.Int(() => shown, count => playerCoinCount.Text = Text(shown = count), target, coinAnimationTime)
            .SetTarget(this)
            .OnComplete(() =>
            {
                coinsLocked = false;
                UpdateFrameCoinsInfo();
            });
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private FlyCoinElement FreeFlyCoin()
    {
        // An element with an inactive owner is free. If there is none, the first is cloned and
        // kept, so the list needs at least one element from the start.
        foreach (var coin in _flyCoins)
        {
            if (!coin.Owner.ActiveSelf)
                return coin;
        }
        var copy = Blueprint.Clone(_flyCoins[0].Owner, _flyCoinsRoot).Get<FlyCoinElement>()!;
        _flyCoins.Add(copy);
        return copy;
    }

    private void UpdateFrameCoinsInfo()
    {
        if (coinsLocked || _participantController == null || Mode is not { } mode || Round is not (> 0 and var round))
            return;
        // After the last campaign round there is no next income, so the forecast is hidden.
        var isLastRound = mode.modeType == ModeType.PVE && round >= mode.MaxRounds;
        coinGainCount.Owner.SetActive(!isLastRound);
        if (!isLastRound)
            coinGainCount.Text = "+"
                + Text(mode.modeType == ModeType.PVE ? mode.GetDataForRounds(round).coinsForRound : ExpectedGain(mode, round).total);
        _currentCoinCount = _participantController.GetParticipant().GetCoins();
        playerCoinCount.Text = Text(_currentCoinCount);
        OnCoinsInfoUpdate?.Invoke();
    }

    /// <summary>Returns the income of the better of the two results.</summary>
    private BattleCoinsInfo ExpectedGain(IModeDataProvider mode, int round)
    {
        var win = _participantController!.CalculateCoinsAfterBattle(BattleResultEnum.WIN, round, nextStreak: true);
        var lose = _participantController.CalculateCoinsAfterBattle(BattleResultEnum.LOSE, round, nextStreak: true);
        // On equal totals the victory is shown. Parts that belong only to the other result are set
        // to zero for the tooltip.
        if (win.total < lose.total)
            return lose with { coinsForWin = 0, coinsForWinStreak = 0 };
        win = win with { coinsForLoseStreak = 0 };

        // A victory's interest includes the coins of the victory itself, which the player does not have yet.
        var isTooMuch = 1 / mode.IncomeCoinsMultiplier() * win.incomeCoins > _participantController.GetParticipant().GetCoins();
        // With a multiplier of 0.1 and 2 interest coins, the player needs 20 coins. Having only
        // 19, the player sees 1 interest coin, and the total drops by 1 too.
        return isTooMuch ? win with { incomeCoins = win.incomeCoins - 1, total = win.total - 1 } : win;
    }

    private bool CanShowHint() => Mode != null && Round > 0 && HintSource.PointerIsNotMasked();

    private HintPVECoinIncomeModel? ProvidePVEHintModel()
    {
        if (Mode is not { } mode)
            return null;
        var rounds = Enumerable.Range(1, mode.MaxRounds).ToList();
        // Coins are listed by the round in which they can be spent: round 1 shows the starting
        // coins, round 3 the reward of round 2.
        return new(
            rounds.ConvertAll(round => round == 1 ? mode.CoinsStartCount() : mode.GetDataForRounds(round - 1).coinsForRound),
            rounds.ConvertAll(round => Localization.Localize("#hint_coins_round_title").Replace("%val%", Text(round))),
            Round);
    }
}
