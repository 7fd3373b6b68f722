namespace Tactorix.Battle.Simulation.Board;

/// <summary>Columns and rows of a board; every board of the game is 8 by 4.</summary>
public sealed class FieldSize(int xSize, int ySize)
{
    public readonly int xSize = xSize;
    public readonly int ySize = ySize;

    /// <summary>Whether the cell lies on the board; its validity mark is not looked at.</summary>
    public bool Contains(BattlePosition position) =>
        position.x >= 0 && position.x < xSize && position.y >= 0 && position.y < ySize;

    /// <summary>
    /// Turns a board column into the column that the side counts from its own back, and back again. Whoever walks columns walks
    /// these: each player has his own army on the left, and both must see the same fight.
    /// </summary>
    public int ColumnOf(ArmySide side, int x) => side == ArmySide.Right ? xSize - 1 - x : x;
}
