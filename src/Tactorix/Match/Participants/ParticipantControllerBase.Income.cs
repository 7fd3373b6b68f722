/*
 * Works out what a battle pays: round coins, win coins, streak coins and interest on the purse.
 * CalculateCoinsAfterBattle reads the participant and the mode, remembers the round and leaves the
 * purse as it is. GetSessionBattleCoinsInfo hands out the stored session result, which a subclass
 * may set, and puts a computed draw in its place if there is none.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Participants;

// The coins after a battle.
public abstract partial class ParticipantControllerBase
{
    private int _lastUpdatedRound = 1;

    protected BattleCoinsInfo? SessionBattleCoinsInfo { get; set; }

    public int GetStreakUpgradeStep()
    {
        var streak = participant.GetStreakSeries();
        return currentMode.GetStreakUpgradeStep(streak.GetStreakCount, streak.streakType);
    }

    public BattleCoinsInfo GetSessionBattleCoinsInfo(BattleResultEnum result, int round)
    {
        if (SessionBattleCoinsInfo != null)
            return SessionBattleCoinsInfo;
        Log.Error("Session is not completed yet.");
        // Storing the fallback makes later calls return the same object without logging again.
        return SessionBattleCoinsInfo = CalculateCoinsAfterBattle(BattleResultEnum.DRAW, _lastUpdatedRound + 1, nextStreak: false);
    }

    public BattleCoinsInfo CalculateCoinsAfterBattle(BattleResultEnum matchResult, int round, bool nextStreak)
    {
        _lastUpdatedRound = round;
        var data = currentMode.GetDataForRounds(round);
        var win = matchResult == BattleResultEnum.WIN ? data.coinsForWin : 0;
        // The win coins earn interest too: a multiplier of 0.1 with 47 coins and 5 for the win
        // gives floor(5.2) = 5, before the cap.
        var interest = (int)MathF.Floor(currentMode.IncomeCoinsMultiplier() * (participant.GetCoins() + win));
        var income = Math.Min(interest, currentMode.IncomeCoinsLimit());
        // These coins join the total only if the streak's type equals the result of this battle.
        var (streakType, streakCoins) = CalculateStreakCoins(matchResult, nextStreak);
        return new()
        {
            round = round,
            total = win + (streakType == matchResult ? streakCoins : 0) + income + data.coinsForRound,
            coinsForRound = data.coinsForRound,
            coinsForWin = data.coinsForWin,
            coinsForWinStreak = streakType == BattleResultEnum.WIN ? streakCoins : 0,
            coinsForLoseStreak = streakType == BattleResultEnum.LOSE ? streakCoins : 0,
            incomeCoins = income,
        };
    }

    /// <summary>What the running streak pays. A streak that pays nothing is none.</summary>
    private (BattleResultEnum Type, int Coins) CalculateStreakCoins(BattleResultEnum matchResult, bool nextStreak)
    {
        var streak = participant.GetStreakSeries();
        var count = streak.GetStreakCount;
        // With a count of 2 this is 3 if the battle is still to be added to the streak; otherwise
        // it is 2, or 0 after a draw.
        var length = nextStreak ? count + 1 : matchResult == BattleResultEnum.DRAW ? 0 : count;
        var type = currentMode.IsActiveNextStreak(count, streak.streakType) ? streak.streakType : BattleResultEnum.DRAW;
        return (type, currentMode.GetCoinsForStreak(length, type));
    }
}
