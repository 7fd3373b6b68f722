/*
 * Translates between board cells and world positions and lays the highlight tiles on the cells.
 * GetCellPosition is the base for the rest: GetBattlePosition searches it backwards, and
 * SetTilesHighlight reaches it through PlaceTile with the highlights' own widths. OnCreated has to
 * scale the lists before positions are requested, or units and highlights would use unscaled
 * distances.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Battle.View.Board;

// Positions and highlights of the cells. All lists have one entry per row.
public sealed partial class BattlefieldVisual
{
    private const float RAYCAST_DIST = 5000;
    private const int HalfBoard = 4;

    /// <summary>Position of column 0.</summary>
    private Transform[] fightRows = [];

    /// <summary>Distance between columns, for units.</summary>
    private List<float> unitCellWidth = [];

    /// <summary>Distance between columns, for highlights.</summary>
    private List<float> rowCellWidth = [];

    /// <summary>Offset of the highlights along their own axes.</summary>
    private List<Vector2> rowOffset = [];

    /// <summary>Adjusts these three lists to the screen. If it is missing, the camera is adjusted instead.</summary>
    private ScreenRatioScaler? screenRatioScaler;

    private GlowBoxesContainer? _glowBoxes;

    /// <summary>
    /// Only X changes along a row. With column 0 at X = 10 and a width of 2, column 3 is at 10 + 2
    /// * 3 = 16. The row must exist, since y is used as an index without a check.
    /// </summary>
    public Vector3 GetCellPosition(BattlePosition position, float? customCellWidth = null) =>
        fightRows[position.y].Position + Vector3.UnitX * (customCellWidth ?? unitCellWidth[position.y]) * position.x;

    public BattlePosition GetBattlePosition(Vector3 globalPosition)
    {
        var (nearest, least) = (BattlePosition.EmptyPosition, float.MaxValue);
        for (var x = 0; x < _fieldSize.xSize; x++)
        {
            for (var y = 0; y < _fieldSize.ySize; y++)
            {
                var away = GetCellPosition(new(x, y)) - globalPosition;
                // Z is ignored, so a unit's depth does not affect which cell is nearest. On a tie
                // the cell scanned first wins, because only a smaller distance replaces it.
                var distance = MathF.Sqrt(away.X * away.X + away.Y * away.Y);
                if (distance < least)
                {
                    nearest = new(x, y);
                    least = distance;
                }
            }
        }
        // Anything farther than one column width from its nearest cell counts as off the board.
        // With a width of 100, a point 70 away still finds the cell and one 120 away gives the
        // empty position.
        return nearest.isValid && least <= unitCellWidth[nearest.y] ? nearest : BattlePosition.EmptyPosition;
    }

    public void SetTilesHighlight(IReadOnlyList<BattlePosition> positions, TilesHighlight tilesHighlight)
    {
        if (_glowBoxes == null)
            _glowBoxes = GetInChildren<GlowBoxesContainer>(inactive: true);
        if (_glowBoxes == null)
            return;
        var tiles = _glowBoxes[tilesHighlight];
        // The first tile serves as the template, so a kind without tiles shows nothing. Extra
        // tiles are kept for later: with five tiles and three positions, three are placed and two
        // hidden, and an empty list hides them all.
        while (tiles.Count > 0 && tiles.Count < positions.Count)
            tiles.Add(Blueprint.Clone(tiles[0], tiles[0].Transform.Parent));
        for (var i = 0; i < tiles.Count; i++)
        {
            if (i < positions.Count)
                PlaceTile(tiles[i].Transform, positions[i]);
            tiles[i].SetActive(i < positions.Count);
        }
    }

    protected override void OnCreated()
    {
        if (screenRatioScaler == null)
            return;
        // Replaces the lists with scaled ones, so running this twice would scale them twice.
        rowOffset = rowOffset.ConvertAll(screenRatioScaler.GetScaledValue);
        rowCellWidth = rowCellWidth.ConvertAll(screenRatioScaler.GetScaledValue);
        unitCellWidth = unitCellWidth.ConvertAll(screenRatioScaler.GetScaledValue);
    }

    /// <summary>Converts an army's own cells to the board's and back. The right army is mirrored.</summary>
    private static BattlePosition GetPosition(BattlePosition deskPosition, ArmySide side) => side switch
    {
        ArmySide.Left => deskPosition,
        ArmySide.Right => BattlePosition.GetMirrorPosition(deskPosition, HalfBoard),
        _ => BattlePosition.EmptyPosition,
    };

    private void PlaceTile(Transform tile, BattlePosition cell)
    {
        tile.Position = GetCellPosition(cell, rowCellWidth[cell.y]);
        // Moves the tile along its forward direction onto the surface it hits. The offset is added
        // only afterwards, so the ray starts at the cell itself. Without a hit the tile keeps its
        // calculated position.
        if (Rays.Cast(new(tile.Position, tile.Forward), RAYCAST_DIST, 1 << Layers.Number("Battle_Selection"), out var ground))
            tile.Position += tile.Forward * ground.Distance;
        tile.Position += tile.Right * rowOffset[cell.y].X + tile.Up * rowOffset[cell.y].Y;
    }
}
