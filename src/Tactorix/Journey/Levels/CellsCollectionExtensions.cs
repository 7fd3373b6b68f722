namespace Tactorix.Journey.Levels;

public static class CellsCollectionExtensions
{
    /// <summary>The cell itself, or the last one for a player who has finished the campaign.</summary>
    public static Cell WithinCampaign(this ISectorMapCellsCollection cells, Cell cell) =>
        cells.IsOutOfCells(cell) ? cells.GetPreviousCell(cell) : cell;

    /// <summary>After a boss the player is already in the next sector, but the trophy is that of the finished one until the next begins.</summary>
    public static SectorData SectorOfTrophy(this ISectorMapCellsCollection cells, Cell cell, bool isNextDue) =>
        (isNextDue ? cells.GetPreviousCell(cell) : cells.WithinCampaign(cell)).GetSector();
}
