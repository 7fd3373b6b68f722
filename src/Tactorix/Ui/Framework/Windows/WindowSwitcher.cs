using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>The ways between the game's screens, so that each opens the same way from everywhere.</summary>
public static partial class WindowSwitcher
{
    private const string BankWindow = "BankWindow";
    private const string InstantBuyWindow = "InstantBuyWindow";
    private const string LeagueWindow = "LeagueWindow";
    private const string MainWindow = "MainWindow";
    private const string QuestWindow = "QuestWindow";

    private static IMiniEventModule? MiniEvents => Locator.GetService<IMiniEventModule>();

    /// <summary>Opens the page of gold, or for anything else that of gems.</summary>
    public static void GoToBank(ResourceType resource, Action? onCloseAction) =>
        GoToBank(resource == ResourceType.gold ? BankVisualUtils.Page.Gold : BankVisualUtils.Page.Gems, onCloseAction);

    public static void GoToBank(BankVisualUtils.Page page, Action? onCloseAction = null) =>
        GoToBank(bank => bank.TrySetBankWindowTab(page), onCloseAction);

    /// <summary>Opens the page that has something to say.</summary>
    public static void GoToBankPageWithPimp(Action? onCloseAction = null) =>
        GoToBank(bank => bank.TrySetPimpedBankWindowTab(), onCloseAction);

    /// <summary>Opens the heroes.</summary>
    /// <param name="closeOther">Goes on to another window afterwards: to the league if it was open, else to the one that is named.</param>
    /// <param name="onHide">Runs when that one closes.</param>
    public static void GoToMeta(bool closeOther = true, string returnWindowName = "", Action? onHide = null)
    {
        var fromLeague = WindowManager.instance.IsWindowShown(LeagueWindow);
        Window<IMetaWindow>("MetaWindow")?.ShowMetaWindow(() =>
        {
            if (closeOther && fromLeague)
                WindowManager.ShowWindow(LeagueWindow);
            else if (closeOther && !string.IsNullOrEmpty(returnWindowName))
                WindowManager.ShowWindow(returnWindowName, hide_other_windows: false, onHide: onHide);
        });
    }

    public static void GoToSupport() => GoSupport();

    public static void GoSupport(Action? onOpen = null, Action? onClose = null) =>
        Window<ISupportWindow>("SupportWindow")?.ShowWindow(onOpen, onClose);

    public static void GoToSupportCheater(Action? onClose = null) =>
        Window<ISupportWindow>("SupportWindow")?.ShowCheaterWindow(onClose: onClose);

    /// <summary>Does nothing while there is no battle pass.</summary>
    public static void GoToBattlePass(bool scrollToEnd = false, Action? onShow = null)
    {
        if (Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() == null
            || Window<IQuestWindow>(QuestWindow) is not { } quests)
            return;
        quests.PrepareBattlePass(scrollToEnd);
        quests.metatypeToShow = QuestMetatype.BattlePass;
        WindowManager.ShowWindow(QuestWindow, onShow, hide_other_windows: false, showFade: false);
    }

    public static void GoToQuests(QuestMetatype metatype = QuestMetatype.None)
    {
        if (metatype == QuestMetatype.MiniEvents)
        {
            MiniEvents?.OpenMiniEventsWindow();
        }
        else if (Window<IQuestWindow>(QuestWindow) is { } quests)
        {
            quests.metatypeToShow = metatype;
            WindowManager.ShowWindow(QuestWindow, hide_other_windows: false, showFade: false);
        }
    }

    /// <summary>Helps a player who can't pay: offers gold and gems for sale at once, and shows where to get anything else.</summary>
    /// <param name="sourceWindow">The window in which the player wanted to pay.</param>
    public static void TryToOpenInstantBuy(ResourceType resourceType, int resourceDeficit, string sourceWindow, Action? onClosed = null)
    {
        if (resourceType is not (ResourceType.gold or ResourceType.gems))
        {
            Window<INotEnoughWindow>("NotEnoughWindow")?.ShowNotEnoughWindow(resourceType, resourceDeficit, onClosed);
            return;
        }
        if (Window<IInstantBuyWindow>(InstantBuyWindow) is not { } shop)
            return;
        if (shop is WindowScript { isFocused: true })
        {
            shop.TryToOpenASecondOne(resourceType, resourceDeficit);
            return;
        }
        shop.SetWindow(resourceType, resourceDeficit, sourceWindow);
        WindowManager.ShowWindow(InstantBuyWindow, hide_other_windows: false, showFade: false, onHide: onClosed);
    }

    /// <returns>Resolves when the hub is shown, rejects when it can't be shown.</returns>
    public static IPromise GoToMainWindow(bool showFade = true, bool showClouds = false) =>
        WindowManager.ShowWindow(MainWindow, showFade: showFade, showClouds: showClouds);

    public static void GoToGameModeWindow(Action? showAction = null) => Window<IMainWindow>(MainWindow)?.ShowGameModeWindow(showAction);

    /// <summary>Opens the event whose shop trades the resource. False if there is none, as for the two below.</summary>
    public static bool TryGoToEventShop(ResourceType resource) => MiniEvents?.TryOpenMiniEventsShop(resource) == true;

    public static bool TryGoToEventChain(ResourceType resource) => MiniEvents?.TryOpenMiniEventsChain(resource) == true;

    public static bool TryGoToEventRoulette(ResourceType resource) => MiniEvents?.TryOpenMiniEventsRoulette(resource) == true;

    private static void GoToBank(Action<IBankWindow> prepare, Action? onCloseAction)
    {
        if (Window<IBankWindow>(BankWindow) is not { } bank)
            return;
        prepare(bank);
        WindowManager.ShowWindow(BankWindow, hide_other_windows: false, onHide: onCloseAction);
    }

    private static T? Window<T>(string name)
        where T : class => WindowManager.instance.FindWindow(name) as T;
}
