using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>
/// Runs the rounds of a match on this device: each prepares, waits, fights and waits again. Computer players make all their moves at
/// the beginning of a round.
/// </summary>
/// <param name="isComputer">Whether a player's moves are made here.</param>
public sealed partial class LocalPhaseController(
    IModeDataProvider modeDataProvider, ILocalMatchTimer localMatchTimer, LocalMatchData localMatchData, ILocalMatchHost host,
    ILocalServerAiDecider aiDecider, IBattleJudge judge, Predicate<string> isComputer, bool testMode)
{
    private const int MaxAiIterations = 50;

    private ITimerInstance? _battleTimerInstance;
    private ITimerInstance? _prepareTimerInstance;
    private int _roundIncrement = 1;

    public RoundPhases CurrentPhase => localMatchData.currentPhase;

    public bool IsPhasePaused => localMatchTimer.IsPaused;

    private SocketsRoundData Round => localMatchData.currentRound;

    public void StartRound(int roundId)
    {
        localMatchData.UpdateRound(roundId);
        host.InvokeOnRoundUpdated(Round);
        if (roundId == 1) // later rounds find their shops refreshed since the last fight
        {
            host.BeforeFirstShopRefresh();
            TriggerShopRefresh(roundId);
        }
        StartPrepare();
    }

    /// <summary>Goes on with a stored match.</summary>
    public void Resume()
    {
        if (CurrentPhase == RoundPhases.FightToPrepareGap)
            FinishRound();
        else
            StartRound(Math.Max(1, Round.round_id)); // 0 had not begun
    }

    /// <summary>Ends a fight that has been seen to its end.</summary>
    public void FinishBattleEarlier() => _battleTimerInstance?.Complete();

    /// <summary>The next round's number is so much higher than this one's.</summary>
    public void SetRoundIncrement_TEST(int increment) => _roundIncrement = increment;

    /// <summary>Ends a preparation or a fight now.</summary>
    public void SkipPhase_TEST() => RunningTimer?.Complete();

    public void InfinityPhase_TEST() => RunningTimer?.AddTime(TimeSpan.FromHours(1));

    public void PausePhase_TEST() => localMatchTimer.PauseTime();

    public void UnpausePhase_TEST() => localMatchTimer.UnpauseTime();

    private ITimerInstance? RunningTimer => CurrentPhase switch
    {
        RoundPhases.Fight => _battleTimerInstance,
        RoundPhases.Prepare => _prepareTimerInstance,
        _ => null,
    };

    /// <summary>Begins a phase, and returns its duration in seconds.</summary>
    private int Enter(RoundPhases phase, int duration)
    {
        localMatchData.currentPhase = phase;
        host.InvokeOnPhaseStarted(new(phase, duration, false));
        return duration;
    }

    private void TriggerShopRefresh(int round)
    {
        foreach (var (id, shop) in localMatchData.ShopController.GetPlayers())
        {
            if (shop.is_lock)
                localMatchData.RefreshLockedShop(round, id);
            else
                localMatchData.RefreshShop(round, id, removeCoins: false);
            shop.is_lock = false;
            host.InvokeOnShopUpdated(id, shop);
        }
    }

    private void StartPrepare()
    {
        var duration = Enter(RoundPhases.Prepare, modeDataProvider.PreparePhaseDurationInSeconds());
        if (!testMode)
            foreach (var (id, player) in localMatchData.thisMatch.players)
                if (isComputer(id))
                    LetDecide(id, player);
        _prepareTimerInstance = localMatchTimer.InvokeAfterTime(FinishPrepare, duration);
    }

    private void FinishPrepare()
    {
        host.InvokeOnPhaseFinished(RoundPhases.Prepare);
        if (testMode)
            StartTestPrepare();
        else
            StartFirstGap();
    }

    /// <summary>In a test match the player also prepares the opponent's army.</summary>
    private void StartTestPrepare()
    {
        host.SwapPlayersTest();
        var duration = Enter(RoundPhases.Prepare, modeDataProvider.PreparePhaseDurationInSeconds());
        foreach (var (id, shop) in localMatchData.ShopController.GetPlayers())
        {
            if (!shop.is_lock)
                localMatchData.RefreshShop(Round.round_id, id, removeCoins: false);
            shop.is_lock = false;
            host.InvokeOnShopUpdated(id, shop);
        }
        _prepareTimerInstance = localMatchTimer.InvokeAfterTime(Finish, duration);

        void Finish()
        {
            host.SwapPlayersTest();
            host.InvokeOnPhaseFinished(RoundPhases.Prepare);
            StartFirstGap();
        }
    }

    private void StartFirstGap()
    {
        var duration = Enter(RoundPhases.PrepareToFightGap, modeDataProvider.PrepareGapDurationInSeconds());
        localMatchTimer.InvokeAfterTime(Finish, duration);

        void Finish()
        {
            host.InvokeOnPhaseFinished(RoundPhases.PrepareToFightGap);
            StartBattle();
        }
    }
}
