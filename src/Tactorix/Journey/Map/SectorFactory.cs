using Tactorix.Config.Pve;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results;

namespace Tactorix.Journey.Map;

public interface ISectorWindowController
{
    void ShowWindow(bool fromMainWindow);

    void ShowWindowWithClouds(bool fromMainWindow, Action? onCompleteShow);

    void UpdateWarlordPosition();

    void ShowAndStartFight(bool fromMainWindow);
}

public sealed class SectorFactory(
    JourneyServiceContainer services, UserDataManager progress, ISectorMapCellsCollection cells, ISectorMatesServerRequest? matesServerRequest,
    IRankModule rankModule, ILevelDataHelperService levels) : IDisposable
{
    public ISectorController ResolveController() => new SectorController(progress, progress, cells, levels, matesServerRequest);

    public ISectorWindowController ResolveWindowController(
        JourneyWindowSwitcher windowSwitcher, IJourneyPushWindowsHandler pushWindowsHandler, ISectorController sectorController, IIdleChestController idleChestController,
        IFastRewardsController fastRewardsController, ITrophyController trophyController, IGemFundController gemFundController,
        IJourneyProgressStatisticController statisticsController) => new AbsentScreens(services, rankModule);

    public void Dispose()
    {
    }
}
