using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Turns;

/// <summary>
/// The armies fight. The match side sends the pairs and a seed; the fight is computed here at once, so that its result is
/// known even if the player never sees the end, and then shown.
/// </summary>
public sealed partial class ServerBattlePhase(
    IBattleController battleController, IParticipantsContainer participants, ITimeProvider timeProvider,
    IChessSocketsController socketController, IRandomProvider random)
    : ServerPhase(participants, timeProvider), IFightDataProvider, IBattleInfo
{
    /// <summary>The clock that the player sees ends so many seconds before the phase.</summary>
    private const float DelayDelta = 0.2f;

    private readonly BattleResultCalculator _resultCalculator = new();

    private List<SocketsBattleData> _battlesForRound = [];
    private ITimer? _fightTimer;
    private IParticipantController? _ally;
    private IParticipantController? _enemy;
    private string _battleId = "";
    private int _randomSeed = -1;
    private int _round;
    private bool _isReconnected;
    private DateTime _startTime;

    public override PhaseType PhaseType => PhaseType.Battle;

    public ArmySide FirstSeat { get; private set; } = ArmySide.Left;

    /// <summary>Seconds that the computed fight may take.</summary>
    private int FullFight => battleController.GetCurrentMatch()?.GetModeDataProvider().BattlePhaseDurationInSeconds() ?? Duration;

    public override string GetName() => "#battle_phase_name";

    public override IParticipantController? GetPlayerController() => _ally;

    public override IParticipantController? GetOpponentController() => _enemy;

    public ITimer GetBattleTimer() => _fightTimer ?? GetTimer()!;

    public void SetBattles(List<SocketsBattleData> battles) => _battlesForRound = battles;

    /// <summary>Takes over how a battle has ended.</summary>
    public void UpdateBattle(SocketsBattleData battleData)
    {
        foreach (var battle in _battlesForRound.Where(battle => battle.id == battleData.id))
        {
            battle.state = battleData.state;
            battle.winner = battleData.winner;
        }
    }

    public BattleResultEnum GetBattleResult()
    {
        if (base.GetPlayerController()?.GetParticipant().GetUid() is not { } player)
            return BattleResultEnum.NONE;
        var battle = _battlesForRound.Find(battle => battle.IsOwnBattleOf(player) && battle.state == SocketsBattleState.Finished);
        return battle == null ? BattleResultEnum.NONE
            : string.IsNullOrEmpty(battle.winner) ? BattleResultEnum.DRAW
            : battle.winner == player ? BattleResultEnum.WIN
            : BattleResultEnum.LOSE;
    }

    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side)
    {
        var army = (side == ArmySide.Left ? _ally : _enemy)!.GetParticipant().GetArmy();
        return army.ToDictionary(
            entry => side == ArmySide.Right ? BattlePosition.GetMirrorPosition(entry.Key, 4) : entry.Key, entry => entry.Value);
    }

    public override IPromise StartPhase(IRound? round, bool isReconnect)
    {
        var phase = base.StartPhase(round, isReconnect);
        _isReconnected = isReconnect;
        _startTime = DateTimeModule.ServerNow;
        _round = round?.GetRoundNumber() ?? 0;
        FindOpponent();
        if (_enemy == null)
        {
            Log.Error("No opponent found in battles!");
            socketController.Disconnect(); // the match then deals with the lost link
            return phase;
        }
        if (_randomSeed != -1)
            random.UpdateRandomSeed(_randomSeed);
        if (isReconnect)
        {
            TimeProvider.ExecuteOnNextFrame(_ =>
            {
                if (BaseDeferred.IsPending(phase))
                    Compute(FinishBattle);
            });
            return phase;
        }
        Compute(ReportExpectedResult);
        StartFightTimer();
        battleController.GetFieldController()?.StartBattle(this).Done(FinishShownBattle);
        return phase;
    }

    public override void SkipPhase()
    {
        if (battleController.GetFieldController() is { } field && field.InBattle())
        {
            field.ClearBattlefield(); // without a result
            CountUnseenEnd();
        }
        base.SkipPhase();
    }

    protected override void StartTimer(ITimer timer)
    {
        timer.SetTime(Duration - DelayDelta);
        timer.StartTimer();
    }

    /// <summary>
    /// The shown fight gets as many steps as the computed one, so that a blow in its last second is seen, too. It begins when the
    /// armies have appeared, so it may outlast the phase's clock by a moment; the match side waits that long.
    /// </summary>
    private void StartFightTimer()
    {
        _fightTimer?.Dispose();
        _fightTimer = TimeProvider.CreateTimer(TimerType.Battle, "");
        _fightTimer.SetTime(Math.Min(Duration, FullFight));
        _fightTimer.StartTimer();
    }

    private void FindOpponent()
    {
        _ally = base.GetPlayerController();
        _enemy = null;
        if (_ally?.GetParticipant().GetUid() is not { } player
            || _battlesForRound.Find(battle => battle.IsOwnBattleOf(player)) is not { } own)
            return;
        _battleId = own.id;
        FirstSeat = own.opponents[0] == player ? ArmySide.Left : ArmySide.Right;
        _randomSeed = BattleSeed.FromText(own.seed);
        _enemy = own.OpponentOf(player) is { } opponent ? FindController(opponent) : null;
    }

    private void Compute(Action<IBattleResult> use)
    {
        if (battleController.GetCurrentMatch() is not { } match)
        {
            Log.Error("NULL match!");
            return;
        }
        _resultCalculator
            .CalculateBattleResult(
                this, match.GetTurnController(), match.GetModeDataProvider(), battleController.GetBoostHandler(), _randomSeed)
            .Done(use);
    }
}
