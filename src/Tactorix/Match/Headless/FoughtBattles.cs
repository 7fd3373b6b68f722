/*
 * Turns two player records into a verdict: Judge wraps them in a LoneFight, has the shared
 * calculator compute it from the battle's seed, and translates the winning side back into an
 * opponent's key and the uids of the surviving monsters.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Headless;

/// <summary>Computes each battle without showing it, exactly as a client does: from the battle's seed and the players' records.</summary>
public sealed class FoughtBattles : IBattleJudge
{
    private readonly BattleResultCalculator _calculator = new();
    private readonly ConfigMightBoostHandler _boost = new();
    private readonly IModeDataProvider _mode;

    public FoughtBattles(IModeDataProvider mode)
    {
        _mode = mode;
        _boost.Init(PvpConstantsDataHelper.GetMightBoostRangeData, PvpConstantsDataHelper.GetMightBoostValueData);
    }

    public BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        // The first opponent fights on the left; the index chosen in the callback below relies on
        // this order.
        var fight = new LoneFight(_mode, players[battle.opponents[0]], players[battle.opponents[1]]);
        // This stands for a draw, and is replaced only if a side wins. The callback must have run
        // before the return for its result to count.
        var verdict = new BattleVerdict("", []);
        _calculator.CalculateBattleResult(fight, fight, _mode, _boost, BattleSeed.FromText(battle.seed)).Done(end =>
        {
            if (end.WinningSide != ArmySide.NoSide)
                verdict = new(
                    battle.opponents[end.WinningSide == ArmySide.Left ? 0 : 1],
                    end.RemainingMobs.ConvertAll(unit => unit.GetData()!.MonsterUid));
        });
        return verdict;
    }
}
