using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Meta.Quests.Missions;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    /// <summary>What the winner means for one side; a draw when there is no winner or no side.</summary>
    public static BattleResultEnum ConvertWinningSideToBattleResult(ArmySide winingSide, ArmySide playerSideInThisBattle)
    {
        if (winingSide == ArmySide.NoSide || playerSideInThisBattle == ArmySide.NoSide)
            return BattleResultEnum.DRAW;
        return winingSide == playerSideInThisBattle ? BattleResultEnum.WIN : BattleResultEnum.LOSE;
    }

    /// <summary>Whether the monster meets every condition; there may be none.</summary>
    public static bool MonsterFitsConditions(List<MissionCondition> conditions, MonsterData? monster) =>
        conditions.TrueForAll(condition => condition.MonsterFits(monster));
}
