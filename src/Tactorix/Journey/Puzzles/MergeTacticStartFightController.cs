using Tactorix.Journey.Fights;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results.Matches;

namespace Tactorix.Journey.Puzzles;

/// <summary>The puzzle of a puzzle cell.</summary>
public sealed class MergeTacticStartFightController(
    ISetStartFightData setFightData, IGetStartFightData getFightData, ISectorMapCellsCollection cellsCollection,
    ITrophyController trophyController, IJourneyProgressStatisticController statisticController,
    IExternalWindowService externalWindowService, IFinishCreativeBattleController finishCreativeBattleController)
    : CellControllerBase(setFightData, getFightData, cellsCollection, trophyController, statisticController)
{
    /// <returns>Resolves when the puzzle window closes. A lost puzzle changes nothing.</returns>
    public IPromise StartFight() =>
        GetSectorData() is { } cell ? externalWindowService.StartMergeTacticFight(cell, Win, () => { }) : new Deferred().Reject();

    /// <summary>Wins the cell without playing, at no cost.</summary>
    /// <returns>Resolves when the result has been hidden.</returns>
    public IPromise SkipFight()
    {
        if (GetSectorData() is not { } cell)
            return new Deferred().Reject();
        externalWindowService.SkipMergeTacticFight(cell);
        return MatchCompletedWindow.ShowCreativeResult([cell.GetPrize()], isVictory: true, skipped: true, Win, null, fromNewbieFlow: false);
    }

    public void UpdateSector() => finishCreativeBattleController.UpdateWindow();

    public void Win(IReadOnlyList<IRewardInfo>? rewardInfos) => Win(rewardInfos, mayStartTrophy: false);
}
