/*
 * Builds the campaign's objects out of services found in the Locator and registers the finished
 * module there. InitializeJourneyModule makes the managers of user data, the cells and the service
 * container, gives them to the feature factories, and lets JourneyModuleFactory connect the rest.
 * The dialog system has a step of its own, which must come first if the module's step is to
 * initialize it. Reset disposes of the sector factory and the idle reward controller.
 */
using Tactorix.Analytics;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Journey.Claim;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.Fights;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.IdleRewards;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Mates;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Services;
using Tactorix.Journey.Story;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey;

/// <summary>Sets up the campaign at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class JourneyServices
{
    /// <summary>
    /// Kept only so that Reset can dispose of it; null before the campaign is assembled and after a
    /// reset.
    /// </summary>
    private static SectorFactory? _sectors;

    public static void InitializeJourneyDialogSystem() =>
        Locator.Register<IJourneyDialogSystem>(() =>
            new JourneyDialogSystem(Required<IJourneyDialogsStaticDataProvider>(), new JourneyDialogWindowController()));

    /// <summary>Assembles the campaign over the loaded profile. No window is made yet.</summary>
    public static void InitializeJourneyModule()
    {
        var constants = Required<IJourneyConstants>();
        var levels = Required<ILevelDataHelperService>();
        // The purchase service and the gem fund's factory share this instance, so a purchase and
        // the fund's window work on the same data.
        var gemFundData = new GemFundUserDataManager();
        var gemFunds = new GemFundStaticDataCollection(Required<IGemFundStaticDataProvider>().GetAllGemFundStaticData());
        var purchases = new PurchaseService(
            Required<ITrophyStaticDataCollectionService>(), gemFundData, gemFunds, Required<IPurchaseModule>(), Required<IBankModule>());
        var services = CreateJourneyServiceContainer(constants, levels, purchases, gemFunds);
        // The dialog system is optional: if it isn't registered, the step is skipped, whereas a
        // service fetched through Required would stop the start.
        Locator.GetService<IJourneyDialogSystem>()
            ?.Initialize(services.LocalizationService, services.DelayedActionService, services.TutorialService);

        // Progress, statistics and the trophy factory all get this one manager; a second instance
        // would split the trophy data between them.
        var trophyData = new TrophyUserDataManager(new JourneyUserRewardModule());
        var progress = new UserDataManager(
            services.JourneyResourceUserData, constants, services.JourneyQuestService, services.DateTimeModule, trophyData);
        var cells = new SectorMapCellsCollection(Required<IFightInfoDataProvider>().Cells);
        // Needs the cells, and runs before the statistics and the factories receive the progress,
        // so that they don't start from a sector the cells lack.
        progress.LeaveMissingSector(cells);
        var statistics = new JourneyStatisticController(
            Required<MainStatisticsHandler>(), progress, cells, trophyData, services.DateTimeModule);
        var chestRows = Required<IIdleChestDataCollection>();
        // Progress fills two parameters here. The idle chest and the fast rewards get the same
        // applier and the same rows, so a change to either affects both features.
        var chestApplier = new IdleChestRewardApplier(
            progress, progress, services.JourneyResourceUserData, constants, new WindowChanger(services.ExternalWindowService), statistics);
        // Created here because the puzzle factory needs it now, while CreateJourneyModule gives it
        // its windows later.
        var finishPuzzle = new FinishCreativeBattleController();

        _ = SectorMatesServerRequest.Instance; // the game server's client asks it about its address
        _sectors = new(services, progress, cells, matesServerRequest: null, Required<IRankModule>(), levels);
        var factory = new JourneyModuleFactory(
            _sectors,
            new JourneyStartFightFactory(services, progress, cells, statistics, levels),
            new JourneyMergeTacticStartFightFactory(services, progress, cells, statistics, finishPuzzle),
            new IslandsMapFactory(services, progress, cells, constants),
            new IdleChestFactory(services, progress, cells, chestRows, chestApplier),
            new FastRewardsFactory(services, progress, cells, chestRows, chestApplier, statistics),
            new TrophyFactory(services, trophyData, progress, cells, statistics),
            new TrophyPremiumFactory(services, progress, cells),
            new RewardClaimFactory(services),
            new GemFundFactory(services, gemFundData, progress, statistics));
        // Registered last, so if a required service is missing, the exception comes before any
        // module is registered. The new() is a switcher without windows, which CreateJourneyModule
        // fills.
        Locator.Register(factory.CreateJourneyModule(new(), statistics, services, finishPuzzle));
    }

    /// <summary>For a player to whom idle rewards are open.</summary>
    public static void CreateIdleRewardController() => IdleRewardsUtils.CreateControllerIfUnlocked();

    /// <summary>
    /// Can also run when nothing was set up, since both disposals accept null. Clearing the field
    /// keeps a second call from disposing of the same factory again.
    /// </summary>
    public static void Reset()
    {
        Locator.GetService<IIdleRewardController>()?.Dispose();
        _sectors?.Dispose();
        _sectors = null;
        WindowSwitcher.ResetData(); // the fight that was running has gone without a result
    }

    /// <summary>
    /// For services the campaign can't do without: the exception names the missing type at once,
    /// instead of a null reference failing somewhere later.
    /// </summary>
    internal static T Required<T>()
        where T : class => Locator.GetService<T>() ?? throw new InvalidOperationException($"The campaign needs an {typeof(T).Name}");

    private static JourneyServiceContainer CreateJourneyServiceContainer(
        IJourneyConstants constants, ILevelDataHelperService levels, IPurchaseService purchases, IGemFundStaticDataCollection gemFunds)
    {
        // The container gets these figures twice, inside the player's data and by themselves, and
        // both have to be the same object.
        var figures = new StatisticPlayerUserData();
        // The one constants object fills six parameters in a row, so mind the positions when the
        // constructor of the container changes.
        return new(
            Localization.instance, new PlayerUserData(NameModule.instance, UserArmyModule.instance, figures), figures,
            new JourneyResourceUserData(Required<IJourneyUserResourceModule>()), new JourneyBlueprintFabric(), new JourneyAssetManager(),
            new JourneyDelayActionService(), new JourneyTutorialService(), constants, constants, constants, constants, constants, constants,
            new DateTimeModule(), purchases, new JourneyQuestService(), new ExternalWindowService(levels), gemFunds);
    }
}
