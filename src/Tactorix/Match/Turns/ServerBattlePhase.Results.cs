using Tactorix.Analytics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;

namespace Tactorix.Match.Turns;

// What follows from the end of a fight.
public sealed partial class ServerBattlePhase
{
    private IBattleResult? _expectedResult;

    /// <summary>Reports the expected result of the fight before it is shown.</summary>
    private void ReportExpectedResult(IBattleResult result)
    {
        _expectedResult = result;
        socketController.BattleResult(GetWinnerId(result), GetUnitUids(result), _battleId, _round, apply_now: false);
    }

    private void FinishShownBattle(IBattleResult result)
    {
        var wasCutShort = _fightTimer!.IsFinished() && _fightTimer.GetTimeTotal() < FullFight; // a short phase must not cost a victory
        if (wasCutShort && _expectedResult != null)
            result = _expectedResult;
        else if (_expectedResult != null)
            CompareWithExpected(GetUnitUids(_expectedResult), GetUnitUids(result));
        FinishBattle(result);
    }

    /// <summary>
    /// The server has ended a fight that was still shown, and pays for it next: the round's summary must include those coins. A match on
    /// the device waits for its player.
    /// </summary>
    private void CountUnseenEnd()
    {
        if (_expectedResult != null && socketController.connectionType == ConnectionType.Server)
            Count(_expectedResult);
    }

    private void FinishBattle(IBattleResult result)
    {
        Count(result);
        socketController.BattleResult(GetWinnerId(result), GetUnitUids(result), _battleId, _round, apply_now: true);
    }

    /// <summary>Pays the player, and reports the fight to quests and statistics once, however often it is computed.</summary>
    private void Count(IBattleResult result)
    {
        var outcome = MyUtil.ConvertWinningSideToBattleResult(result.WinningSide, ArmySide.Left);
        var hasCounted = battleController.LastCountedBattle == _battleId;
        _ally!.AddCoinsAfterBattle(outcome, _round, countsForQuests: !hasCounted);
        if (battleController.GetCurrentMatch() is not { } match || hasCounted)
            return;
        battleController.LastCountedBattle = _battleId;
        TellQuests(result, outcome, match.GetModeDataProvider());
        try
        {
            ThirdStatisticHandler.statisticsHandler?.SendPlayerBattle(
                _battleId, match.GetId(), _round, match.GetModeDataProvider(), _ally.GetParticipant(), _enemy!.GetParticipant(),
                GetWinnerId(result), _startTime, _isReconnected);
        }
        catch (Exception error)
        {
            Log.Exception(error); // the match goes on without its statistics
        }
    }

    private string GetWinnerId(IBattleResult result) => result.WinningSide switch
    {
        ArmySide.Left => _ally!.GetParticipant().GetUid(),
        ArmySide.Right => _enemy!.GetParticipant().GetUid(),
        _ => "",
    };

    /// <summary>The units that are left, each once; but every summoned one counts.</summary>
    private List<string> GetUnitUids(IBattleResult result)
    {
        var uids = new List<string>();
        foreach (var unit in result.RemainingMobs)
        {
            var uid = unit.GetData()!.MonsterUid;
            if (uid == FightUtils.SummonMonsterUid || (!uids.Contains(uid) && IsInArmy(unit.GetSide(), uid)))
                uids.Add(uid);
        }
        return uids;
    }

    private bool IsInArmy(ArmySide side, string uid) =>
        uid.Length > 0
        && (side == ArmySide.Left ? _ally : _enemy)!.GetParticipant().GetArmy().Values.Any(monster => monster.MonsterUid == uid);

    // The fight that was shown must be the one that was computed.
    private static void CompareWithExpected(List<string> expected, List<string> units)
    {
        if (!expected.Order().SequenceEqual(units.Order()))
            Log.Warning($"BattleResult monsters mismatch! \n Expected: \n {string.Join('\n', expected)} \n Received: \n {string.Join('\n', units)}");
    }

    private void TellQuests(IBattleResult result, BattleResultEnum outcome, IModeDataProvider mode)
    {
        if (Locator.GetService<IBattleQuests>() is not { } quests)
            return;
        if (outcome == BattleResultEnum.WIN)
        {
            quests.RegisterDelayed(QuestType.WinFight, 1, mode);
            quests.RegisterDelayed(QuestType.DamageToEnemyWarlord, FightUtils.GetDamageToWarlord(result.RemainingMobs), mode);
        }
        var streak = _ally!.GetParticipant().GetStreakSeries();
        if (streak.streakType is BattleResultEnum.WIN or BattleResultEnum.LOSE)
            quests.RegisterDelayed(QuestType.StreakReached, 1, streak, mode);
        var standing = result.RemainingMobs.Select(unit => unit.GetData()!.MonsterUid).ToHashSet();
        foreach (var monster in _enemy!.GetParticipant().GetArmy().Values.Where(monster => !standing.Contains(monster.MonsterUid)))
            quests.RegisterDelayed(QuestType.KillEnemy, 1, monster.MonsterData, mode);
    }
}
