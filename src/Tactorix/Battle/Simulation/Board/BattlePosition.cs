namespace Tactorix.Battle.Simulation.Board;

/// <summary>A cell of the board: column <c>x</c> and row <c>y</c>, or the empty position, which is no cell.</summary>
public struct BattlePosition(int x, int y) : IEquatable<BattlePosition>
{
    public bool isValid = true;
    public int x = x;
    public int y = y;

    /// <summary>No cell. Not equal to the cell (0, 0).</summary>
    public static BattlePosition EmptyPosition => default;

    public static BattlePosition operator +(BattlePosition a, BattlePosition b) => new(a.x + b.x, a.y + b.y);

    public static BattlePosition operator -(BattlePosition a, BattlePosition b) => new(a.x - b.x, a.y - b.y);

    public static BattlePosition operator *(int multiplier, BattlePosition pos) => new(multiplier * pos.x, multiplier * pos.y);

    public static bool operator ==(BattlePosition a, BattlePosition b) => a.x == b.x && a.y == b.y && a.isValid == b.isValid;

    public static bool operator !=(BattlePosition a, BattlePosition b) => !(a == b);

    public readonly bool Equals(BattlePosition other) => this == other;

    public override readonly bool Equals(object? obj) => obj is BattlePosition other && this == other;

    public override readonly int GetHashCode() => x + y;

    public override readonly string ToString() => $"({x},{y})";

    /// <summary>The same cell seen from the other side; <paramref name="maxX"/> is half the board's width.</summary>
    public static BattlePosition GetMirrorPosition(BattlePosition source, int maxX) => new((2 * maxX) - 1 - source.x, source.y);

    /// <summary>Steps between two cells when a diagonal step counts as one.</summary>
    public static int Distance(BattlePosition position1, BattlePosition position2) =>
        Math.Max(Math.Abs(position1.x - position2.x), Math.Abs(position1.y - position2.y));
}
