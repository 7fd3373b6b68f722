/*
 * Drives the quest window as a player would, by clicks, tabs and the way back, and checks where it
 * leads and what it shows. The tests set up quests through the base class, open the window in the
 * running game and act, mostly letting time pass with Rest or Until before they look. Toasts and
 * tab dots are covered too, with Named finding nodes by type and name.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Views;
using Tactorix.Player.Wallet;
using Tactorix.Screens.Tests.Results;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Texts;
using static Tactorix.Economy.Shop.BankVisualUtils;
using static Tactorix.Meta.Quests.QuestType;

namespace Tactorix.Screens.Tests.Quests;

public sealed class QuestWindowTests : QuestTest
{
    /// <summary>
    /// Null while no active description node is found, which the toast test reads as no toast
    /// showing.
    /// </summary>
    private static string? Toast => Named<CanvasText>(QuestProgressHandler.Instance!, "Description", inactive: false).Live()?.Text;

    [Fact]
    public void Go_there_arrives_at_the_right_screen()
    {
        // Progress first: a destination that is still locked would show a notice instead of
        // opening, as the next test has it.
        Game.WinCampaign(7);
        Game.ReachLeague(4);
        (string Window, Page? Page, string Resource, QuestType[] Types)[] ways =
        [
            ("MainWindow", null, "", [EnterBattle, WinFight, RankedLevel, GainFame, SpendMultiChestCards]),
            ("MainWindow", null, "coupons", [UseItem]),
            ("LoginUserWindow", null, "", [AnyLogin]),
            ("ForgeWindow", null, "", [CraftEquip]),
            ("BankWindow", Page.SummonEquip, "", [GetEquip, SummonEquip]),
            ("BankWindow", Page.SummonEquip, "summon_key_common", [GetResourceItem]),
            ("BankWindow", Page.SummonMonsters, "", [UnlockMonster, GetMonsterSouls, GetMonstersInSummon, Summon, SummonMonsters]),
            ("BankWindow", Page.MajorSummon, "", [MajorSummon]),
            ("BankWindow", Page.Gems, "", [BuyInShop, CollectResource]),
            ("MetaWindow", null, "",
                [MonsterLevel, MonsterLevelUp, MonsterSoulsSpend, HaveEquippedSets, GetSeveralMonstersToLevel, Equipped]),
            ("MetaWindow", null, "gold", [SpendResource]),
            ("CustomizationWindow", null, "", [UnlockArena, PlayWithArena, UnlockWarlord, PlayWithWarlord]),
            ("SectorView", null, "", [IdleChestClaim, FastRewardsClaim, KillBossCount, KillJourneyBoss]),
            ("StartFightView", null, "", [PlayJourney]),
            ("QuestWindow", null, "", [VisitGameSequence, GetBattlePassLevels, BuyBundle, CompleteQuests]),
        ];
        foreach (var (window, page, resource, types) in ways)
        {
            foreach (var type in types)
            {
                // Each type starts from the main window, so that a screen left open by the one
                // before can't pass for an arrival.
                WindowSwitcher.GoToMainWindow(showFade: false);
                Game.Rest();
                Game.OpenQuests();
                QuestUtils.GoToQuestLocation(QuestWindow.instance, new QuestDataFacade(Row(type, 1, "Resource", resource), null));
                Game.Rest(4, frame: 0.2f);

                // The type is put on both sides only so that a failure tells which one went
                // astray.
                Assert.Equal($"{type}: {window}", $"{type}: {ServedGame.TopWindow!.Name}");
                Assert.True(page == null || BankWindow.instance.PageIsActive(page.Value), $"{type} doesn't open {page}");
            }
        }
    }

    [Fact]
    public void What_is_locked_says_so_above_the_window()
    {
        Game.OpenQuests();
        QuestUtils.GoToQuestLocation(QuestWindow.instance, new QuestDataFacade(Row(GetBattlePassLevels, 1, "Resource", ""), null));
        // The notice has to lie above the quest window, or the player would not see it.
        Assert.True(SceneItem.FindNode<FlyText>()!.Owner.Get<Panel>()!.Depth > QuestWindow.instance.currentDepth);
    }

    [Fact]
    public void The_window_opens_where_something_waits_and_orders_its_rows()
    {
        var weekly = Quests.GetActiveQuestsByMetatype(QuestMetatype.Weekly);
        // Two weekly quests are completed and one is a single step short. After weekly[0] is
        // collected, the order must be ready to collect, under way, collected, hence 3, 1, 0.
        Game.Advance(weekly[0]);
        Game.Advance(weekly[3]);
        Game.Advance(weekly[1], weekly[1].TargetValue - 1);

        var window = Game.OpenQuests();
        Assert.Equal(QuestMetatype.Weekly, window.GetCurrentMetatype());
        Game.ClickButtonOf(weekly[0]);
        Game.Rest(2);
        Assert.Equal(
            [weekly[3].Id, weekly[1].Id, weekly[0].Id],
            new[] { window.Rows[0], window.Rows[1], window.Rows[^1] }.Select(row => row.QuestData.Id));
        Assert.Equal($"{weekly[1].TargetValue - 1} of {weekly[1].TargetValue}", window.Rows[1].TextAt("Note/Bar/Count"));

        var gold = UserResourceModule.instance[ResourceType.gold];
        // The second tap on the emptied chest must pay nothing, so the gain stays at 1500.
        for (var taps = 0; taps < 2; taps++)
        {
            Game.Click("Points/Chest1");
            if (taps == 0)
                Game.ClaimRewards();
        }
        Assert.Equal(gold + 1500, UserResourceModule.instance[ResourceType.gold]);

        // A weekly quest about daily ones switches the tab within the same window; Back must then
        // leave the window rather than return to the former tab.
        QuestUtils.GoToQuestLocation(
            window, new QuestDataFacade(Row(CompleteQuests, 1, "QuestMetatype", "Daily", QuestMetatype.Weekly), null));
        Game.Rest();
        Assert.Equal(QuestMetatype.Daily, window.GetCurrentMetatype());
        Game.Click("Back");
        Game.Rest();
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_double_click_on_collect_does_not_leave_for_the_next_errand()
    {
        var quest = Quests.GetActiveQuestsByMetatype(QuestMetatype.Weekly)[0];
        Game.Advance(quest);
        var window = Game.OpenQuests();
        // The spot is noted before the first click, since collecting reorders the rows. The second
        // click thus lands on whatever has moved there, and must not lead away from the window.
        var collect = ServedGame.PlaceOf(window.Rows[0].Transform.Child("Note/Button")!.Owner);

        Game.Click(collect);
        Game.Click(collect);
        Game.Rest(2);

        Assert.True(quest.IsCollected);
        Assert.Same(window, ServedGame.TopWindow);
    }

    [Fact]
    public void Who_leaves_while_the_errands_come_in_finds_all_of_them_on_return()
    {
        _ = Game;
        WindowSwitcher.GoToQuests(QuestMetatype.Daily);
        var window = Game.UntilShown<QuestWindow>();
        // Makes sure that rows are still coming in when the window is left; otherwise the test
        // would prove nothing.
        Assert.Contains(window.Rows, row => !row.Owner.ActiveSelf);
        QuestUtils.GoToQuestLocation(window, new QuestDataFacade(Row(MonsterLevel, 1, "Resource", ""), null));
        Game.Until(() => !window.Owner.ActiveInHierarchy);
        Game.Rest(2);
        Game.Back();
        Game.Until(() => ServedGame.TopWindow == window);
        Game.Rest();
        Assert.All(window.Rows, row => Assert.True(row.Owner.ActiveInHierarchy));
    }

    [Fact]
    public void A_quest_that_is_completed_behind_another_tab_lights_its_dot()
    {
        var daily = Quests.GetActiveQuestsByMetatype(QuestMetatype.Daily).First(quest => !quest.IsCompleted);
        WindowSwitcher.GoToQuests(QuestMetatype.Weekly);
        var window = Game.UntilShown<QuestWindow>();
        var dot = window.Transform.Child("Tabs/Daily/Sheet/Dot")!.Owner;
        Assert.False(dot.ActiveInHierarchy);
        Game.Advance(daily);
        // Checked without a rest: the dot must light as soon as the quest is completed.
        Assert.True(dot.ActiveInHierarchy);
    }

    [Fact]
    public void A_dot_that_is_set_again_stays()
    {
        _ = Game;
        var tab = Game.OpenQuests().Owner.GetInChildren<QuestSectionButton>()!;
        var dot = Named<CanvasImage>(tab, "Dot", inactive: true)!.Owner;
        tab.SetPimp(true);
        tab.SetPimp(false);
        // The dot is set again 0.7 after it was cleared; what clearing has started must neither
        // hide it later nor leave it half transparent.
        Game.Rest(0.7f);
        tab.SetPimp(true);
        Game.Rest(2);
        Assert.True(dot.ActiveSelf);
        Assert.Equal(1, dot.Get<CanvasImage>()!.Color.A);

        tab.SetPimp(false);
        Game.Rest(2);
        Assert.False(dot.ActiveSelf);
    }

    [Fact]
    public void Toasts_wait_for_every_reason_and_for_each_other()
    {
        var daily = Quests.GetActiveQuestsByMetatype(QuestMetatype.Daily);
        var handler = QuestProgressHandler.Instance!;
        handler.SetBlocked(true, QuestProgressHandler.LockReason.BattleOngoing);
        handler.SetBlocked(true, QuestProgressHandler.LockReason.Roulette);
        // Four toasts are due, but quest 0 is collected and quest 2 set back before they can show,
        // so only 1 and 3 remain. They come one after the other, and only when both reasons are
        // lifted.
        daily[..4].ForEach(quest => Game.Advance(quest));
        Quests.CollectQuest(daily[0], qa: false);
        daily[2].IsCompleted = false;
        handler.SetBlocked(false, QuestProgressHandler.LockReason.Roulette);
        Game.Rest();
        Assert.Null(Toast);

        handler.SetBlocked(false, QuestProgressHandler.LockReason.BattleOngoing);
        Game.Rest();
        Assert.Equal(QuestLocalizationUtils.GetDescription(daily[1]), Toast);
        Game.Rest(6);
        Assert.Equal(QuestLocalizationUtils.GetDescription(daily[3]), Toast);
        Game.Rest(6);
        Assert.Null(Toast);
    }

    /// <summary>
    /// Returns the first T below the parent's owner whose own owner bears the name, or null;
    /// inactive nodes are searched only on request.
    /// </summary>
    private static T? Named<T>(SceneNode parent, string name, bool inactive)
        where T : SceneNode
    {
        var nodes = new List<T>();
        parent.Owner.GetAllInChildren(nodes, inactive);
        return nodes.Find(node => node.Owner.Name == name);
    }
}
