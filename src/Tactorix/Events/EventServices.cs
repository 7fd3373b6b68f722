/*
 * Builds the objects behind mini-events, news, reward codes and activities, and registers them in
 * Locator for the rest of the game. Each step takes its dependencies from Locator, so the services
 * it requires must be registered beforehand. CreateMiniEventsController also registers the
 * IActivitiesFeature that CreateActivitiesController requires, and so has to run first. Objects
 * that must share state are created once and passed to each consumer.
 */
using Tactorix.Config.Activities;
using Tactorix.Config.Chests;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Screens;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop;
using Tactorix.Events.Activities;
using Tactorix.Events.Codes;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.LoginBonus;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Events.News;
using Tactorix.Events.Timers;
using Tactorix.Events.Views;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.Rewards;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events;

/// <summary>Sets up the live events at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class EventServices
{
    public static void RegisterScreens() => Locator.Register<IMiniEventsWindow>(new MiniEventsMainWindow.Service());

    public static void CreateMiniEventsController()
    {
        var looks = Required<IVisualHelpersDataProvider>();
        var (colors, icons) = (new MiniEventColorsPreset(looks), new MiniEventIconsPreset(looks));
        Locator.Register<IMiniEventColorsPreset>(colors);
        Locator.Register<IMiniEventIconsPreset>(icons);

        // The login bonus module and the window's services get this same timer model.
        var timers = new TimerModel();
        var profile = Required<IProfileHandler>();
        var quests = new MiniEventQuestModule(Required<IQuestModule>());
        var bit = new MiniEventBit();
        // Loaded before the login bonus module and the data controller receive it; both work on
        // this one instance.
        bit.Load();
        var tables = new MiniEventTables(
            Required<IMiniEventDataHelper>(), Required<IEventShopLotsDataHelper>(), Required<IEventChainLotsDataHelper>(),
            Required<IEventRouletteDataHelper>(), Required<IEventRouletteLotsDataHelper>(),
            Required<IEventRouletteChestsDataHelper>(), Required<IQuestDataHelper>());
        var modules = new UniversalModuleController();
        Locator.Register<IMiniEventQuestModule>(quests);
        Locator.Register<IUniversalModuleController>(modules);
        // Added before the data controller and the window's services are given the same module
        // collection. The notification manager is optional here and may be null.
        modules.AddModule(MiniEventType.LoginBonus, new LoginBonusMiniEventModule(
            bit, Required<IMiniEventLoginBonusDataHelper>(), Required<ILoginBonusDataHelper>(),
            Required<IActivitiesDataHelper>(), profile, timers, colors, Locator.GetService<INotificationManager>()));
        var events = new MiniEventDataController(
            bit, tables, new(profile, Required<IMiniEventRewardDataHelper>(), quests),
            quests, profile, Required<IMiniEventConstants>(), modules);
        // One object under two interfaces, so activities start and end events on the same instance
        // that mini-events read.
        Locator.Register<IMiniEventDataController>(events);
        Locator.Register<IActivitiesFeature>(events);

        var news = new NewsDataController(Required<INewsArticleDataHelper>(), Required<IMiniEventConstants>(), new NewsDelivery(profile));
        Locator.Register<INewsDataController>(news);
        var codes = new ExchangeRewardsRoot(
            Required<IExchangeRewardsClaimer>(), new ExchangeRewardsErrorHandler(),
            Required<ILoadingVisualization>(), Required<IExchangeRewardsConstants>());
        Locator.Register<IExchangeRewardsController>(codes);

        // The bundle groups and the bank error display come from GetService and may be null, which
        // MiniEventServices allows for these two.
        var module = new MiniEventModule(
            new(modules, timers, events, news, codes, quests,
                Locator.GetService<IBundleGroupsController>(), Locator.GetService<IBankErrorVisualization>(),
                Required<IRewardVisualization>(), UserResourceModule.instance, colors, icons),
            tables);
        Locator.Register<IMiniEventModule>(module);
        // Comes last because the quest clean-up is handed the finished module.
        Required<IQuestModule>().TryRemoveStaleMiniEventsQuests(module);
    }

    public static void CreateActivitiesController()
    {
        var (table, constants, clock) = (Required<IActivitiesDataHelper>(), Required<IActivitiesConstants>(), new DateTimeModule());
        var bit = new ActivitiesBit();
        bit.Load();
        // Unlike in the mini-events step, the bundle groups controller is mandatory here, and its
        // class must also implement IActivitiesFeature or the cast throws.
        IActivitiesFeature[] features = [Required<IActivitiesFeature>(), (IActivitiesFeature)Required<IBundleGroupsController>()];
        var controller = new ActivitiesController(
            bit, Required<IProfileHandler>(), features, constants, table, clock,
            new(table, constants, clock, ProfileHandler.Instance.ActivityChains));
        Locator.Register<IActivitiesController>(controller);
        // Receives the controller built just above, so it cannot be created earlier.
        Locator.Register<IAdditionalRewardsGenerator>(
            new AdditionalRewardsGenerator(Required<IActivityModificationDataHelper>(), controller));
        // Without a notification manager only this registration is skipped.
        if (Locator.GetService<INotificationManager>() is { } notifications)
            ActivitiesNotifications.Register(notifications, table);
    }

    /// <summary>
    /// Turns a missing service into an exception at startup that names the type, as in "The live
    /// events need an IProfileHandler", rather than a null that fails later. Use GetService
    /// directly where null is acceptable.
    /// </summary>
    private static T Required<T>()
        where T : class => Locator.GetService<T>() ?? throw new InvalidOperationException($"The live events need an {typeof(T).Name}");
}
