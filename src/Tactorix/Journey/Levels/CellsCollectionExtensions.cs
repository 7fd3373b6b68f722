namespace Tactorix.Journey.Levels;

public static class CellsCollectionExtensions
{
    /// <summary>The cell itself, or the last one for a player who has finished the campaign.</summary>
    public static Cell WithinCampaign(this ISectorMapCellsCollection cells, Cell cell) =>
        cells.IsOutOfCells(cell) ? cells.GetPreviousCell(cell) : cell;

    /// <summary>Whether a player on this cell has just beaten a sector's boss.</summary>
    public static bool FollowsSectorEnd(this ISectorMapCellsCollection cells, Cell cell) =>
        cells.GetPreviousCell(cell) is { Island: not 0 } previous
        && cells.IsLastCellInSector(previous.Island, previous.Sector, previous.Id);
}
