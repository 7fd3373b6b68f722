using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Fights;

/// <summary>What fights and puzzles have in common: both are played on the current cell, and a win moves the player on.</summary>
public abstract class CellControllerBase(
    ISetStartFightData setFightData, IGetStartFightData getFightData, ISectorMapCellsCollection cellsCollection,
    ITrophyController trophyController, IJourneyProgressStatisticController statisticController)
{
    /// <summary>The win that leads to this cell starts the first trophy.</summary>
    private static readonly Cell FirstTrophyCell = new(1, 1, 2);

    public int BeatenCount => getFightData.BeatenCount;

    protected IJourneyProgressStatisticController Statistics => statisticController;

    /// <summary>Null, with an error in the log, when the campaign is finished.</summary>
    public ISectorCellData? GetSectorData() => JourneyModuleUtils.FindLevel(cellsCollection, getFightData.CurrentCell);

    /// <summary>The current cell's number in its sector.</summary>
    public int GetCurrentProgress() => getFightData.CurrentCell.Id;

    public int GetMaxProgress() => cellsCollection.GetCellCountSector(getFightData.CurrentCell.Island, getFightData.CurrentCell.Sector);

    public int BossCountOnSector() => GetMaxProgress();

    /// <param name="rewards">Null for the cell's own chest.</param>
    protected void Win(IReadOnlyList<IRewardInfo>? rewards, bool mayStartTrophy)
    {
        statisticController.RegisterWin();
        var current = getFightData.CurrentCell;
        var next = CalculateNewCell(current, GetMaxProgress(), cellsCollection.SectorCountInIsland(current.Island));
        if (mayStartTrophy && next == FirstTrophyCell)
            trophyController.SetNewTrophy();
        trophyController.UpdateProgress(trophyController.GetCurrentProgress() + 1); // first: the action that moves the player carries it
        setFightData.ChangeCurrentCell(next, rewards ?? GetLevelRewards());
    }

    private Cell CalculateNewCell(Cell current, int currentSectorCellCount, int sectorCount)
    {
        var next = cellsCollection.GetNextCell(current, currentSectorCellCount, sectorCount);
        if (!next.EqualSector(current))
            statisticController.RegisterEndSector();
        return next;
    }

    private List<IRewardInfo> GetLevelRewards() => GetSectorData() is { } cell ? [new AbstractRewardInfo(cell.GetPrize())] : [];
}
