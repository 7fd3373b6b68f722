namespace Tactorix.Meta.Tutorial;

/// <summary>What has happened in a level of a puzzle.</summary>
public enum PuzzleAction
{
    BattleStarted = 0,
    BattleWon = 1,
    BattleLost = 2,
    BattleSkipped = 3,
}
