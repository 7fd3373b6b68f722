using Tactorix.Journey.Levels;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Net;

namespace Tactorix.Journey.Fights;

public interface IStartFightController
{
    /// <summary>How many cells are won.</summary>
    int BeatenCount { get; }

    int GetCurrentProgress();

    int GetMaxProgress();

    int BossCountOnSector();

    /// <summary>Starts the fight of the current cell, and applies its result when it ends.</summary>
    void StartFight();

    /// <summary>Does nothing: the window shows the army itself.</summary>
    void ShowArmy();

    /// <summary>Does nothing: the monster's card has a tooltip.</summary>
    void ShowMonsterInfo(IMonsterInfo monster);

    void ShowWarlordInfo();
}

/// <summary>The fight of an ordinary cell.</summary>
public sealed class StartFightController(
    ISetStartFightData setFightData, IGetStartFightData getFightData, ISectorMapCellsCollection cellsCollection,
    ITrophyController trophyController, IJourneyQuestService questService,
    IJourneyProgressStatisticController statisticController, IExternalWindowService externalWindowService)
    : CellControllerBase(setFightData, getFightData, cellsCollection, trophyController, statisticController), IStartFightController
{
    public void StartFight()
    {
        if (GetSectorData() is { } cell)
            externalWindowService.StartFight(cell, Win, Lose);
    }

    public void ShowArmy()
    {
    }

    public void ShowMonsterInfo(IMonsterInfo monster)
    {
    }

    public void ShowWarlordInfo()
    {
        if (GetSectorData() is { } cell)
            externalWindowService.ShowWarlordInfo(cell);
    }

    /// <param name="rewards">Null for the cell's own chest.</param>
    public void Win(IReadOnlyList<IRewardInfo>? rewards) => Win(rewards, mayStartTrophy: true);

    public void Lose()
    {
        var profile = JourneyServices.Required<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        questService.RiseSignal(AbstractQuestType.PlayJourney, action, null, 1);
        profile.TryToFinishQuestUpdateAction(action);
        Statistics.RegisterLose();
    }
}
