using Tactorix.Journey.Claim;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Fights;

/// <summary>A feature that plays cells outside the campaign's own fights.</summary>
/// <remarks>Not used yet. For events on the campaign's map.</remarks>
public interface IExternalJourneyFighter
{
    void Init(
        IExternalFightController fightController, IRewardClaimWindowController rewardClaim, ISectorWindowController sectorWindowController);

    bool CanFightExternally(Cell cell);

    IPromise StartFight(Cell cell);
}

/// <summary>What such a fighter's start window would show.</summary>
public sealed record StartFightDTO(
    string TitleText, IReadOnlyList<IRewardInfo> MonsterRewards,
    IReadOnlyList<IRewardInfo> ResourceRewards, IReadOnlyList<IRewardInfo> ExpRewards);

public interface IExternalFightController
{
    /// <summary>Counts the current cell as won, and grants its chest.</summary>
    void ExternalWin();
}

public sealed class ExternalFightController(
    ISetStartFightData setFightData, IGetStartFightData getFightData, ISectorMapCellsCollection cellsCollection,
    ITrophyController trophyController, IJourneyProgressStatisticController statisticController)
    : CellControllerBase(setFightData, getFightData, cellsCollection, trophyController, statisticController), IExternalFightController
{
    public void ExternalWin() => Win(null, mayStartTrophy: true);
}
