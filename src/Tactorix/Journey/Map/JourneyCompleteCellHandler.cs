/*
 * Shows, one method per step, what a won cell brings: its dialog, the offers, the old sector's
 * trophy and the way to a new sector. Each step tests its own conditions and returns a promise,
 * Steps.None when nothing is due, so that SectorPresenter can chain them in order. The dialog step
 * also records the won cell through the sector controller, which later decides whether the win
 * still counts as unseen.
 */
using Tactorix.Journey.GemFund;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Map;

/// <summary>The steps that follow a won cell. Each resolves when it is over, or at once when it has nothing to show.</summary>
public sealed class JourneyCompleteCellHandler(
    JourneyServiceContainer services, JourneyWindowSwitcher windowSwitcher, ITrophyController trophyController,
    ISectorController sectorController, ISectorMapCellsCollection cellsCollection, IJourneyPushWindowsHandler pushWindowsHandler)
{
    private const float UntilCovered = 0.3f; // seconds
    private const int NoDialog = 0; // the win is noted all the same

    public IPromise TryShowDialog(Cell lastCell)
    {
        // With DialogID 0 on cell 7 nothing opens, but 7 is recorded, and a second call ends at
        // the first test. A negative DialogID or a missing level ends here too, with nothing
        // recorded.
        if (sectorController.CellDialogShown == lastCell.Id
            || JourneyModuleUtils.FindLevel(cellsCollection, lastCell) is not { DialogID: >= 0 } cell)
            return Steps.None;
        var dialog = cell.DialogID == NoDialog
            ? Steps.None
            : Steps.When(closed => services.TutorialService.ShowDialogue(cell.DialogID, closed));
        return dialog.Done(() => sectorController.SetCellDialogShown(lastCell.Id));
    }

    public IPromise TryShowPremiumTrophy(Cell lastCell, Cell newCell)
    {
        // The won cell is the configured level when the new one is a step further: with a constant
        // of 10, cell 11 makes the offer due.
        var isDue = newCell.Id == services.TrophyConstants.LevelToPushPremiumTrophy + 1 || trophyController.OutOfTime();
        return isDue && !IsLastInSector(lastCell) && pushWindowsHandler.CanPushPremiumTrophyOnCompleteLevel()
            ? Steps.When(closed => pushWindowsHandler.PushPremiumTrophyOnLevelComplete(isLastChance: false, closed, null))
            : Steps.None;
    }

    public IPromise TryShowGemFund(Cell lastCell, Cell newCell) =>
        pushWindowsHandler.CanPushGemFundOnCompleteLevel() && newCell.Id == services.GemFundConstants.LevelToPushGemFund + 1
            ? Steps.When(closed => pushWindowsHandler.PushGemFundOnLevelComplete(new GemFundWindowActions(closed, null, null, null), null))
            : Steps.None;

    public bool ShouldOpenUnclaimedPreviousSectorTrophy(Cell lastCell) =>
        trophyController.IsTrophyExists() && IsLastInSector(lastCell) && trophyController.UnclaimedRewardExists();

    public IPromise TryShowTrophy(Cell lastCell, Action? onShown, Action? onClosing) => ShouldOpenUnclaimedPreviousSectorTrophy(lastCell)
        ? Steps.When(closed =>
            windowSwitcher.ShowTrophy(new TrophyWindowActions(closed, onShown, onClosing), isLastChance: true, holdPremiumState: false))
        : Steps.None;

    /// <summary>Doesn't wait for the new sector's opening, which plays on the islands while the map changes behind them.</summary>
    public IPromise TryShowIslandsMap(Cell lastCell, Cell newCell)
    {
        // The last win of the whole journey leads to no new sector, so IsOutOfCells keeps the
        // islands from opening for it.
        if (newCell.GetSector().SectorNum <= lastCell.GetSector().SectorNum || cellsCollection.IsOutOfCells(newCell))
            return Steps.None;
        windowSwitcher.ShowIslandsMapSectorUnlock(lastCell.GetSector(), newCell.GetSector());
        return services.DelayedActionService.WaitSeconds(UntilCovered);
    }

    /// <summary>
    /// Ids below 1 never count as a last cell, and the collection isn't asked about them.
    /// </summary>
    private bool IsLastInSector(Cell cell) => cell.Id > 0 && cellsCollection.IsLastCellInSector(cell.Island, cell.Sector, cell.Id);
}
