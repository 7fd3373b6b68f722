namespace Tactorix.Battle.Simulation.Board;

/// <summary>Columns and rows of a board; every board of the game is 8 by 4.</summary>
public sealed class FieldSize(int xSize, int ySize)
{
    public readonly int xSize = xSize;
    public readonly int ySize = ySize;

    /// <summary>Whether the coordinates are on the board. <see cref="BattlePosition.isValid"/> is not checked.</summary>
    public bool Contains(BattlePosition position) =>
        position.x >= 0 && position.x < xSize && position.y >= 0 && position.y < ySize;

    /// <summary>
    /// Converts between a board column and the column counted from the side's own back row. Code whose column order affects the fight
    /// must use these columns: each player sees their own army on the left, and both must get the same fight.
    /// </summary>
    public int ColumnOf(ArmySide side, int x) => side == ArmySide.Right ? xSize - 1 - x : x;
}
