/*
 * Builds the quest services and publishes them through Locator, so that other features find them
 * by interface. RegisterQuests has to run before RegisterQuestRefreshHandler, which throws if no
 * IQuestModule is registered yet. The refresh step also starts the timer, puts the visit tracker
 * in the scene and may record a login deed. Reset clears the state that these steps and a running
 * match have built up.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Events;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests.Dealing;
using Tactorix.Meta.Quests.Refresh;
using Tactorix.Meta.Quests.Signals;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Meta.Quests;

/// <summary>Sets up the quests at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class QuestServices
{
    private static SceneItem? _visitTracker;

    public static void RegisterScreens() => Locator.Register<IQuestPopUps>(new QuestPopUps());

    public static void RegisterQuests()
    {
        var table = Required<IQuestDataHelper>();
        var tester = new QuestCompletabilityTester();
        var daily = new PeriodicalMetaTypesHandler(QuestMetatype.Daily, table, tester);
        var weekly = new PeriodicalMetaTypesHandler(QuestMetatype.Weekly, table, tester);
        var epic = new EpicMetaTypeHandler(table, tester);
        var miniEvents = new MiniEventsMetatypeHandler();
        var factory = new QuestDataFactory(table);
        var module = new QuestModule(
            factory, table, daily, weekly, epic, miniEvents, Required<IProfileHandler>(),
            Locator.GetService<INotificationManager>(), tester);
        // One object serves both signal interfaces, just as the handlers registered below are the
        // instances the module was given.
        var signals = new QuestSignals();
        Locator.Register<IDailyMetatypeHandler>(daily);
        Locator.Register<IWeeklyMetatypeHandler>(weekly);
        Locator.Register<IEpicMetatypeHandler>(epic);
        Locator.Register<IMiniEventsMetatypeHandler>(miniEvents);
        Locator.Register<IQuestDataFactory>(factory);
        Locator.Register<IQuestModule>(module);
        Locator.Register<IQuestSignals>(signals);
        Locator.Register<IBattleQuests>(signals);
        // Runs after the registrations, so whatever looks these services up during Init finds
        // them.
        module.Init();
    }

    public static void RegisterQuestRefreshHandler()
    {
        var handler = new QuestRefreshHandler(Required<IQuestModule>(), Required<IConstants>());
        Locator.Register<IQuestRefreshHandler>(handler);
        Locator.Register<IQuestRefreshTimer>(new QuestRefreshTimer(handler));
        _visitTracker = new SceneItem(nameof(VisitGameTracker), Initializer.instance.Owner);
        _visitTracker.Add<VisitGameTracker>();
        // The deed travels through IQuestSignals to the quest module, so it counts only after
        // RegisterQuests and with a loaded profile.
        if (LoginHelper.AllLoginTypes.Any(LoginHelper.LoginIsActiveNow))
            QuestUtils.RecordStep(QuestType.AnyLogin);
    }

    public static void Reset()
    {
        // The lookups tolerate missing services, so a reset before registration skips the module
        // and the timer.
        QuestUtils.QuestModule?.Reset();
        Locator.GetService<IQuestRefreshTimer>()?.Reset();
        QuestProgressHandler.Instance.Live()?.Clear();
        BattleQuestHelper.DropQuests();
        SceneObject.Destroy(_visitTracker);
        _visitTracker = null;
    }

    /// <summary>
    /// Fails at registration, naming the missing service, instead of handing a null to a
    /// constructor.
    /// </summary>
    private static T Required<T>()
        where T : class => Locator.GetService<T>() ?? throw new InvalidOperationException($"The quests need an {typeof(T).Name}");
}
