/*
 * Gives each of the eight cells around a tile its own bit, so that one value can hold any set of
 * neighbours, and combines these bits into masks for whole sides.
 */
namespace Tactorix.Foundation.EnumAssets;

[Flags]
public enum TileNeighbors
{
    None = 0,
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
    TopLeft = 16,
    TopRight = 32,
    BottomLeft = 64,
    BottomRight = 128,
}

/// <summary>The neighbours on each side, corners included.</summary>
public static class GridHelper
{
    public static TileNeighbors GetLeftNeighbors => TileNeighbors.Left | TileNeighbors.TopLeft | TileNeighbors.BottomLeft;

    public static TileNeighbors GetRightNeighbors => TileNeighbors.Right | TileNeighbors.TopRight | TileNeighbors.BottomRight;

    public static TileNeighbors GetTopNeighbors => TileNeighbors.Top | TileNeighbors.TopLeft | TileNeighbors.TopRight;

    public static TileNeighbors GetBottomNeighbors => TileNeighbors.Bottom | TileNeighbors.BottomLeft | TileNeighbors.BottomRight;

    /// <summary>
    /// Each corner lies in two sides, but OR sets its bit only once: 84 | 168 | 49 | 194 = 255.
    /// </summary>
    public static TileNeighbors GetAllNeighbors => GetLeftNeighbors | GetRightNeighbors | GetTopNeighbors | GetBottomNeighbors;
}
