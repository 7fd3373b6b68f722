/*
 * Checks where the window switcher leads: to the bank, the collection, purchase offers, quests,
 * the hub and campaign fights. The constructor writes a template for each target window with
 * AnyScreen in it, which notes what it was asked to show. A test calls the switcher, lets Shown
 * run the time and name the visible windows, and compares the notes and the number of callbacks.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Pve;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Match;
using Tactorix.Match.Headless;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Quests;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tests.Ui.Framework.Windows;

public sealed class WindowSwitcherTests : WindowTest
{
    /// <summary>
    /// Callbacks that should run add 1; most of those that should not add 10, so the total tells
    /// which of them ran.
    /// </summary>
    private int _calls;

    public WindowSwitcherTests()
    {
        // AnyScreen implements the interfaces of several screens, so one class can serve under all
        // these names. Each name must end in "Window", since Shown cuts that ending off.
        foreach (var name in new[] { "Bank", "InstantBuy", "NotEnough", "Quest", "Meta", "League", "Main" })
            WriteAsset(
                $"Blueprints/Windows/{name}Window",
                $"<item name='{name}Window'><node type='Panel'/><node type='{nameof(AnyScreen)}'/></item>");
    }

    [Theory]
    [InlineData(ResourceType.gold, "Gold")]
    [InlineData(ResourceType.gems, "Gems")]
    [InlineData(ResourceType.contribution, "Gems")]
    public void The_bank_opens_over_the_others_on_the_page_of_what_is_missing(ResourceType resource, string page)
    {
        Open("PlainWindow");
        WindowSwitcher.GoToBank(resource, () => _calls++);
        Assert.Equal("Plain Bank", Shown());
        Assert.Equal(page, Asked("BankWindow"));
        // The callback belongs to the closing of the bank, so it must not have run while the bank
        // is open.
        Assert.Equal(0, _calls);
        WindowManager.HideWindow("BankWindow");
        Assert.Equal("Plain", Shown());
        Assert.Equal(1, _calls);
    }

    /// <summary>
    /// From the league with closeOther, the league comes back and returnTo is not used; without
    /// closeOther, nothing comes back. From the main window, returnTo decides: PlainWindow opens,
    /// or nothing if it is empty.
    /// </summary>
    [Theory]
    [InlineData("LeagueWindow", true, "PlainWindow", "League")]
    [InlineData("LeagueWindow", false, "PlainWindow", "")]
    [InlineData("MainWindow", true, "PlainWindow", "Plain")]
    [InlineData("MainWindow", true, "", "")]
    public void The_collection_returns_to_the_window_it_was_opened_from(string from, bool closeOther, string returnTo, string then)
    {
        Open(from);
        // Called for the time it lets pass, so that the first window stands before the switch; its
        // result is not needed.
        Shown();
        WindowSwitcher.GoToMeta(closeOther, returnTo);
        Assert.Equal("Meta", Shown());
        WindowManager.HideWindow("MetaWindow");
        Assert.Equal(then, Shown());
    }

    [Fact]
    public void A_second_lack_is_offered_inside_the_first_offer_and_what_is_not_sold_is_explained()
    {
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gold, 30, "Forge", () => _calls++);
        Assert.Equal("InstantBuy", Shown());
        // The source "InstantBuy" says that the lack arose inside the open offer, so it is passed
        // to TryToOpenASecondOne and added to the text there.
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.gems, 2, "InstantBuy", () => _calls += 10);
        // Contribution cannot be bought on the spot, so this request ends in the window that
        // explains the lack.
        WindowSwitcher.TryToOpenInstantBuy(ResourceType.contribution, 5, "Guild");
        WindowManager.HideWindow("InstantBuyWindow");
        Assert.Equal("30 gold, and 2 gems", Asked("InstantBuyWindow"));
        Assert.Equal("5 contribution", Asked("NotEnoughWindow"));
        // Only the callback of the first offer has run; that of the second would have made it 11.
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void Events_and_a_battle_pass_that_does_not_run_leave_the_quests_alone()
    {
        // Mini events have a window of their own, which the module opens, so the quest window must
        // not appear.
        Locator.Register(Stub.Of<IMiniEventModule>((nameof(IMiniEventModule.OpenMiniEventsWindow), _ => _calls++)));
        WindowSwitcher.GoToQuests(QuestMetatype.MiniEvents);
        // No current battle pass is there yet, so neither the window nor the callback may come.
        WindowSwitcher.GoToBattlePass(onShow: () => _calls += 10);
        Assert.Equal("", Shown());
        Assert.Equal(1, _calls);

        Locator.Register(Stub.Of<IBattlePassController>((nameof(IBattlePassController.GetCurrentBattlePass), Stub.Of<IBattlePass>())));
        WindowSwitcher.GoToBattlePass(scrollToEnd: true, () => _calls += 10);
        Assert.Equal("Quest", Shown());
        Assert.Equal("its end", Asked("QuestWindow"));
        // 1 from the mini events and 10 from the battle pass that now runs.
        Assert.Equal(11, _calls);
        Assert.Equal(QuestMetatype.BattlePass, ((AnyScreen)Manager.windows["QuestWindow"]).metatypeToShow);
    }

    [Fact]
    public void The_way_to_the_hub_closes_all_and_ends_also_while_windows_are_blocked()
    {
        Open("PlainWindow");
        WindowManager.SetWidnowsBlocked();
        // The refusal is there as soon as the call returns, so a caller is not left waiting while
        // windows are blocked.
        Assert.True(BaseDeferred.IsRejected(WindowSwitcher.GoToMainWindow()));
        WindowManager.SetWidnowsBlocked(false);
        WindowSwitcher.GoToMainWindow().Done(() => _calls++);
        Assert.Equal("Main", Shown());
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void Only_one_campaign_fight_runs_at_a_time()
    {
        // The level tables must be read before a cell can name the first level.
        TableReaders.ReadCompiled(BuiltContent.Tables);
        var battles = new BattleController(controller => new UnseenBattle(controller));
        Locator.Register<IBattleController>(battles);
        var cell = Stub.Of<ISectorCellData>(("LevelIdStr", Locator.Require<ILevelsDataHelper>().Levels.First().Uid), ("RewardId", ""));
        // The second round shows that leaving a fight makes room for the next. In each round the
        // first start adds 1 and the second is refused with a log entry, so the count equals the
        // round; a callback from a refused start would add 10.
        for (var fight = 1; fight <= 2; fight++)
        {
            WindowSwitcher.GoToJourneyAndFight(cell, null, () => _calls++);
            Frames(2);
            WindowSwitcher.GoToJourneyAndFight(cell, null, () => _calls += 10);
            ExpectLogged("Cannot start pve");
            battles.LeaveMatch(isSurrender: true, releaseQuests: false);
            Frames(2);
            Assert.Equal(fight, _calls);
        }
    }

    /// <summary>Once all covers have passed, the lowest first.</summary>
    private string Shown()
    {
        // Thirty steps of 0.1 s make three seconds, enough for fades and animations to end. A call
        // to this therefore also moves the test forward.
        Frames(30, 0.1f);
        return string.Join(' ', Manager.windows.Values
            .Where(window => window.isShown)
            .OrderBy(window => window.currentDepth)
            .Select(window => window.Name[..^6]));
    }

    private string Asked(string window) => ((AnyScreen)Manager.windows[window]).Asked;
}

/// <summary>Replaces the screens that the switcher opens.</summary>
public sealed class AnyScreen : WindowScript, IBankWindow, IInstantBuyWindow, INotEnoughWindow, IQuestWindow, IMetaWindow
{
    /// <summary>
    /// Requests are appended and never cleared, so a repeated or unexpected one shows up in the
    /// text, as in "30 gold, and 2 gems".
    /// </summary>
    public string Asked { get; private set; } = "";

    public QuestMetatype metatypeToShow { get; set; }

    public void TrySetBankWindowTab(BankVisualUtils.Page page, bool force = false) => Asked += page;

    public void TrySetPimpedBankWindowTab() => Asked += "news";

    public void SetWindow(ResourceType resourceType, int resourceDeficit, string sourceWindow) =>
        Asked += $"{resourceDeficit} {resourceType}";

    public void TryToOpenASecondOne(ResourceType resourceType, int resourceDeficit) => Asked += $", and {resourceDeficit} {resourceType}";

    public void ShowNotEnoughWindow(ResourceType resType, int neededCount, Action? onHided = null) => Asked += $"{neededCount} {resType}";

    public void PrepareBattlePass(bool scrollToEnd = false) => Asked += scrollToEnd ? "its end" : "its start";

    /// <summary>
    /// Goes through the manager under its own name, so that onHide runs when the manager hides the
    /// window.
    /// </summary>
    public void ShowMetaWindow(Action? onHide = null) => WindowManager.ShowWindow(Name, onHide: onHide);
}
