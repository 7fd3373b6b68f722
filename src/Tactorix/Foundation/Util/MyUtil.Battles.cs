using Tactorix.Battle.Simulation.Board;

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
}
