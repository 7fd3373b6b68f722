/*
 * Builds the campaign module by resolving each feature's controller and window and handing them to
 * one another. The order follows the dependencies: the claim window and the push handler come
 * first, and the sector window, which takes most of the controllers, comes late. Two circles are
 * closed after construction: the push handler gets two controllers through setters, and the
 * switcher, which many windows take as an argument, gets the windows through Init.
 */
using Tactorix.Journey.Claim;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.Fights;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Map;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Services;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey;

/// <summary>Connects the controllers and windows of the campaign and its side tracks.</summary>
public sealed class JourneyModuleFactory(
    SectorFactory sectorFactory, JourneyStartFightFactory startFightFactory,
    JourneyMergeTacticStartFightFactory mergeTacticFactory, IslandsMapFactory islandsMapFactory,
    IIdleChestFactory idleChestFactory, IFastRewardsFactory fastRewardsFactory, ITrophyFactory trophyFactory,
    ITrophyPremiumFactory trophyPremiumFactory, RewardClaimFactory rewardClaimFactory, IGemFundFactory gemFundFactory)
{
    public IJourneyModule CreateJourneyModule(
        JourneyWindowSwitcher switcher, IJourneyProgressStatisticController statisticController, JourneyServiceContainer serviceContainer,
        IFinishCreativeBattleController finishCreativeBattleController)
    {
        // One claim window serves the trophies, premium trophies, gem fund, idle chest, fast
        // rewards and finished puzzles, and the facade resets that same instance.
        var claimWindow = rewardClaimFactory.ResolveWindowController();
        // Made before the controllers it needs, because the trophy window already takes it as an
        // argument.
        var pushes = new JourneyPushWindowsHandler(switcher, serviceContainer.DateTimeModule, serviceContainer.PushWindowsConstants);

        var trophy = trophyFactory.ResolveController();
        var trophyWindow = trophyFactory.ResolveWindowController(trophy, switcher, pushes, claimWindow);
        var premium = trophyPremiumFactory.ResolveController(trophy);
        var premiumWindow = trophyPremiumFactory.ResolveWindowController(switcher, premium, claimWindow);
        var gemFund = gemFundFactory.ResolveController();
        var gemFundWindow = gemFundFactory.ResolveWindowController(gemFund, claimWindow);
        // The trophy window holds the handler by now, so nothing may ask it for a push before both
        // setters have run.
        pushes.SetPremiumTrophyController(premium);
        pushes.SetGemFundController(gemFund);

        var idleChest = idleChestFactory.ResolveController();
        var idleChestWindow = idleChestFactory.ResolveWindowController(idleChest, switcher, claimWindow);
        var fastRewards = fastRewardsFactory.ResolveController();
        var fastRewardsWindow = fastRewardsFactory.ResolveWindowController(fastRewards, switcher, claimWindow);

        var islandsWindow = islandsMapFactory.ResolveWindowController(switcher, islandsMapFactory.ResolveController());
        // Normal fights and puzzles get the same trophy controller, so both work on one trophy
        // track.
        var startFight = startFightFactory.ResolveStartFightController(trophy);
        var startFightWindow = startFightFactory.ResolveStartFightWindowController(startFight);
        var puzzleWindow = mergeTacticFactory.ResolveMergeTacticStartFightWindowController(
            mergeTacticFactory.ResolveMergeTacticStartFightController(trophy));
        var sector = sectorFactory.ResolveController();
        var sectorWindow = sectorFactory.ResolveWindowController(
            switcher, pushes, sector, idleChest, fastRewards, trophy, gemFund, statisticController);

        // The puzzle factory got this same object in its constructor, before any window existed;
        // here it receives the two windows it works with.
        finishCreativeBattleController.Init(claimWindow, sectorWindow);
        // Has to come after all nine windows are resolved and before the facade is given out, as
        // the switcher has none until then. The claim window isn't among them.
        switcher.Init(
            sectorWindow, startFightWindow, puzzleWindow, islandsWindow, idleChestWindow,
            fastRewardsWindow, trophyWindow, premiumWindow, gemFundWindow);
        return new JourneyModuleFacade(
            switcher, sector, sectorWindow, startFight, startFightWindow, idleChest, fastRewards,
            trophy, idleChestWindow, claimWindow, gemFund, serviceContainer.TutorialService);
    }
}
