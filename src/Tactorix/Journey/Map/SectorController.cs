using Tactorix.Config.Pve;
using Tactorix.Config.Unlocks;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Progress;

namespace Tactorix.Journey.Map;

/// <summary>What the saved position means for the map.</summary>
public interface ISectorController
{
    Cell CurrentCell { get; }

    int CellDialogShown { get; }

    /// <summary>Whether the last dialog was shown on entering a sector, not after a fight.</summary>
    bool IsEntryDialogShown { get; }

    ISectorMatesServerRequest? MatesServerRequest { get; }

    /// <summary>The promotion that is recommended for the next fight.</summary>
    int CurrentAveragePromote { get; }

    /// <summary>
    /// The cell with the host's pin: after a win still the won cell, until everything that follows the win has been shown.
    /// </summary>
    Cell CurrentVisualCell(bool shouldOpenUnclaimedTrophy);

    void SetCellDialogShown(int dialogId);

    bool CurrentCellIsFirstCell();

    bool IsJourneyFinished();

    bool IsCanPlayNextLevels(int countLevels);
}

/// <inheritdoc/>
public sealed class SectorController(
    IGetSectorUserData getSectorUserData, ISetSectorUserData setSectorUserData, ISectorMapCellsCollection cells,
    ILevelDataHelperService levelDataHelper, ISectorMatesServerRequest? matesServerRequest) : ISectorController
{
    public Cell CurrentCell => getSectorUserData.CurrentCell;

    public int CellDialogShown => getSectorUserData.CellDialogShown;

    // The first sector's dialog has the id 1; those of later sectors have ids above all cell numbers.
    public bool IsEntryDialogShown => CellDialogShown == 1 || cells.Cells.All(row => row.Id < CellDialogShown);

    public ISectorMatesServerRequest? MatesServerRequest => matesServerRequest;

    public int CurrentAveragePromote
    {
        get
        {
            var cell = IsJourneyFinished() ? cells.GetPreviousCell(CurrentCell) : CurrentCell;
            var row = cells.GetCellData(cell);
            return levelDataHelper.GetLevelData(
                (row.IsPuzzle() ? cells.GetCellData(cells.GetPreviousCell(cell)) : row).LevelIdStr).PveRecommendedPromote;
        }
    }

    public Cell CurrentVisualCell(bool shouldOpenUnclaimedTrophy)
    {
        var previous = cells.GetPreviousCell(CurrentCell);
        var isTold = CellDialogShown == previous.Id || (CurrentCell.Id == 1 && IsEntryDialogShown);
        return previous.Island != 0 && (!isTold || shouldOpenUnclaimedTrophy) ? previous : CurrentCell;
    }

    public void SetCellDialogShown(int dialogId) => setSectorUserData.SetCellDialogShown(dialogId);

    public bool CurrentCellIsFirstCell() => CurrentCell == Cell.Default;

    public bool IsJourneyFinished() => cells.IsOutOfCells(CurrentCell);

    public bool IsCanPlayNextLevels(int countLevels)
    {
        for (var cell = CurrentCell; !cells.IsOutOfCells(cell)
            && UnlockDataUtils.Unlocked(cells.GetCellData(cell).Unlock); cell = cells.GetNextCell(cell, 1))
        {
            if (--countLevels < 1)
                return true;
        }
        return false;
    }
}
