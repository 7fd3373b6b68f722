/*
 * Answers questions about the order of the campaign's cells and steps through them. The rows are
 * kept by reference and searched anew at each call, with no index or cache. Stepping relies on
 * numbering from 1 without gaps for islands, for sectors in an island and for cells in a sector,
 * because the count of cells or sectors also serves as the number of the last one. A step past the
 * last cell lands on the first cell of an island that doesn't exist, which IsOutOfCells
 * recognises.
 */
using Tactorix.Analytics;

namespace Tactorix.Journey.Levels;

/// <summary>The layout of the campaign. Counts of unknown islands and sectors are 0.</summary>
public interface ISectorMapCellsCollection
{
    IReadOnlyList<ISectorCellData> Cells { get; }

    List<ISectorCellData> GetCellsBySectorIsland(Cell currentCell);

    int GetCellCountSector(int island, int sector);

    int SectorCountInIsland(int currentCellIsland);

    /// <summary>0_0_0 before the first cell.</summary>
    Cell GetPreviousCell(Cell currentCell);

    Cell GetNextCell(Cell currentCell, int currentSectorCellCount, int sectorCount);

    /// <summary>Whether the cell lies beyond the last island.</summary>
    bool IsOutOfCells(Cell currentCell);

    bool IsLastCellInSector(int island, int sector, int lastCellId);

    /// <summary>The cell's number in the whole campaign, from 1; -1 for an unknown cell.</summary>
    int CellIndex(Cell cellIndex);

    Cell GetNextCell(Cell startCell, int nextCount);

    /// <summary>The last row for an unknown cell.</summary>
    ISectorCellData GetCellData(Cell cell);
}

/// <inheritdoc/>
public sealed class SectorMapCellsCollection(IReadOnlyList<ISectorCellData> cells) : ISectorMapCellsCollection
{
    public IReadOnlyList<ISectorCellData> Cells => cells;

    public List<ISectorCellData> GetCellsBySectorIsland(Cell currentCell) => [.. cells.Where(row => row.ToCell().EqualSector(currentCell))];

    public int GetCellCountSector(int island, int sector) => cells.Count(row => row.Island == island && row.Sector == sector);

    public int SectorCountInIsland(int currentCellIsland) =>
        cells.Where(row => row.Island == currentCellIsland).DistinctBy(row => row.Sector).Count();

    /// <summary>
    /// With 4 sectors in island 1 and 6 cells in the last of them, 2_1_1 gives 1_4_6. For 1_1_1 the
    /// island becomes 0, whose counts are 0, hence 0_0_0. The cell just beyond the campaign leads
    /// back to its last cell in the same way.
    /// </summary>
    public Cell GetPreviousCell(Cell currentCell)
    {
        if (currentCell.Id > 1)
            return currentCell with { Id = currentCell.Id - 1 };
        var island = currentCell.Sector > 1 ? currentCell.Island : currentCell.Island - 1;
        var sector = currentCell.Sector > 1 ? currentCell.Sector - 1 : SectorCountInIsland(island);
        return new(island, sector, GetCellCountSector(island, sector));
    }

    // "At or above": a player may be beyond the end of a sector that has since been shortened.
    public Cell GetNextCell(Cell currentCell, int currentSectorCellCount, int sectorCount) =>
        currentCell.Id < currentSectorCellCount ? currentCell with { Id = currentCell.Id + 1 }
        : currentCell.Sector < sectorCount ? new(currentCell.Island, currentCell.Sector + 1, 1)
        : new(currentCell.Island + 1, 1, 1);

    /// <summary>
    /// Compares islands only, so too high a sector or cell number within the last island doesn't
    /// count as out.
    /// </summary>
    public bool IsOutOfCells(Cell currentCell) => currentCell.Island > GetLastIsland();

    public bool IsLastCellInSector(int island, int sector, int lastCellId) => lastCellId == GetCellCountSector(island, sector);

    /// <summary>
    /// The number follows the order of the rows, not the parts of the cell.
    /// </summary>
    public int CellIndex(Cell cellIndex)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            if (cells[i].ToCell() == cellIndex)
                return i + 1;
        }
        Log.Warning($"Can't get cell index from cell ({cellIndex})");
        return -1;
    }

    public Cell GetNextCell(Cell startCell, int nextCount)
    {
        if (nextCount < 1)
        {
            // If the report doesn't throw, the start is returned unchanged.
            ExceptionDirectiveSolver.GenerateException(new ArgumentException("nextCount <= 0!"), this);
            return startCell;
        }
        // Adds the steps to the cell number first and then carries the excess over sector by
        // sector. With 5 cells in sector 1, three steps from 1_1_4 give 1_1_7, and taking off 5
        // leaves 1_2_2. The loop ends once the number fits or the cell is past the last island.
        var cell = startCell with { Id = startCell.Id + nextCount };
        for (int count; !IsOutOfCells(cell) && cell.Id > (count = GetCellCountSector(cell.Island, cell.Sector));)
            cell = GetNextCell(cell, count, SectorCountInIsland(cell.Island)) with { Id = cell.Id - count };
        return cell;
    }

    /// <summary>
    /// The fallback needs at least one row.
    /// </summary>
    public ISectorCellData GetCellData(Cell cell)
    {
        if (cells.FirstOrDefault(row => row.ToCell() == cell) is { } found)
            return found;
        Log.Warning($"Can't get Cell Data by cell ({cell})");
        return cells[^1];
    }

    public int GetLastIsland() => cells.Count == 0 ? 0 : cells.Max(row => row.Island);
}
