namespace Tactorix.Battle.Simulation.Board;

/// <summary>How a round's fight ended for one participant.</summary>
public enum BattleResultEnum
{
    WIN = 0,
    LOSE = 1,
    DRAW = 2,
    NONE = 3,
}
