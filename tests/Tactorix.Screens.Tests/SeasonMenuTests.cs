/*
 * Plays the season pass through its menu, its older strip and its shop, and checks what a season
 * pays, shows and leaves behind when it ends. The tests win eight campaign matches first, because
 * the pass does not exist before that, then give stamps and move the clock; 28 days bring the next
 * season. MenuShortcuts.Pass is read anew after such a jump, since the current pass has changed by
 * then. In the first 30 levels a hundred stamps make one level, so 250 stamps mean level 3. Blocks
 * and Padlocks collect the parts of the menu that are in sight.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.BattlePass;
using Tactorix.Events.BattlePass.Premium;
using Tactorix.Events.BattlePass.Strip;
using Tactorix.Events.BattlePass.Tab;
using Tactorix.Events.BattlePass.Widgets;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.DailyBonus.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests.Views;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

public sealed class SeasonMenuTests : ScreenTest
{
    /// <summary>
    /// Reads the wallet at each use, so a value to compare with later must be copied into a local
    /// first.
    /// </summary>
    private static int Gold => UserResourceModule.instance[ResourceType.gold];

    [Fact]
    public void A_season_that_ends_pays_once_whether_or_not_the_game_runs()
    {
        // Reading the property starts the game. The shortcuts in the next line are static and
        // would not do it.
        _ = Game;
        Assert.Null(MenuShortcuts.Passes.GetCurrentBattlePass()); // not open yet
        Game.WinCampaign(8);
        // 2900 stamps reach level 30, and the 450 beyond them count for two more levels, which
        // makes 32.
        Game.GiveStamps(2900 + 450);
        Assert.Equal(32, MenuShortcuts.Pass.Level);
        var before = Gold;
        Game.Skip(TimeSpan.FromDays(28));
        Game.Until(() => MenuShortcuts.Pass.GetData().ID == 2);
        Game.Settle();
        Assert.True(ItemModule.instance.HasCustomizationItem(CustomizationType.Warlord, "saltvinegar"));
        var paid = Gold;
        // Nothing was collected by hand, so the end of the season pays it all: 10,000 gold and
        // twice 1600, as many times as there are levels past 30, together 13,200.
        Assert.Equal(before + (10 * 1000) + (2 * 1600), paid);
        Game.CheckAgreement();

        Game.GiveStamps(100);
        // The game is killed before the clock moves, so the second season ends while no client
        // runs. Its 100 stamps are worth 1000 gold, which must be there after the next start.
        Game.Kill();
        Game.Skip(TimeSpan.FromDays(29));
        Game.Start();
        Game.Settle();
        Assert.Equal(3, MenuShortcuts.Pass.GetData().ID);
        Assert.Equal(1, MenuShortcuts.Pass.Level);
        Assert.Equal(paid + 1000, Gold);
        Game.CheckAgreement();
        // Another start in the same season must not pay again: the sum stays at paid + 1000.
        Game.Restart();
        Game.Settle();
        Assert.Equal(3, MenuShortcuts.Pass.GetData().ID);
        Assert.Equal(paid + 1000, Gold);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_hub_tells_of_a_new_season_and_leads_to_it()
    {
        Game.ReachLeague(1); // pop-ups wait for it
        Game.ShowsPopups = true;
        Game.WinCampaign(8);
        // Closes whatever pop-ups come before the season's window. Twenty rounds of 1.5 seconds
        // are allowed; after that the assertion names the window that is in the way. While the hub
        // itself is on top the loop just waits for the next pop-up.
        for (var others = 0; ServedGame.TopWindow is not BattlePassInfoWindow; others++)
        {
            Assert.True(others < 20, $"{ServedGame.TopWindow!.Name} is still there");
            if (ServedGame.TopWindow is ShortDailyBonusWindow or BankRewardWindow)
                Game.Click(new Vector2(9, 9)); // gifts want to be taken
            else if (ServedGame.TopWindow is not MainWindow)
                Game.Back();
            Game.Rest(1.5f);
        }
        Game.Rest();
        Game.Press("Accept");
        // Both conditions are needed, because the quest window can be on top while the season's
        // window is still closing.
        Game.Until(() => ServedGame.TopWindow is QuestWindow && !BattlePassInfoWindow.IsInstantiatedAndShown());
        Game.Rest(6);
        // The announcement must be used up: no event is left to perform, the first opening is done
        // with, and other pop-ups may come again.
        Assert.False(MenuShortcuts.Passes.GetEventResolver()!.HasEventsToPerform);
        Assert.False(BattlePassPresenter.ShouldShowFirstOpen);
        Assert.True(Locator.Require<Meta.Hub.IShowPopupsProvider>().CanShowPopups);
        Game.Back();
        Game.Until(() => ServedGame.TopWindow is MainWindow);
    }

    [Fact]
    public void Stamps_that_came_elsewhere_are_counted_up_and_closing_leaves_no_lock()
    {
        Game.WinCampaign(8);
        // The first opening has a longer show of its own. It is watched to the end here so that
        // the next opening shows the counting alone.
        Game.OpenMenu(rest: 6);
        Game.Back();
        Game.Rest();
        Game.GiveStamps(250);
        // A rest of 0.2 seconds leaves the counting from level 1 to level 3 under way, which is
        // the moment when closing has to be refused.
        var view = Game.OpenMenu(rest: 0.2f);
        Game.Back(); // refused while the plates are being served
        Assert.IsType<QuestWindow>(ServedGame.TopWindow);
        Game.Rest(3);
        Assert.Equal("3", view.Transform.Child("Seal/Level")!.Get<CanvasText>()!.Text);

        Game.Back();
        Game.Rest();
        // This time the menu is hidden from outside in the middle of its show, past the refusal
        // that Back meets. The locks taken for the show must be released all the same, or the
        // buttons of the hub would stay dead.
        Game.OpenMenu(rest: 0.2f);
        WindowManager.HideAllWindows(exeptName: MainWindow.NAME); // as a season's end does
        Game.Rest(2);
        Assert.True(Ui.Framework.Buttons.ButtonListener.AllButtonsInteractive);
        Assert.True(Locator.Require<IBattlePassPresenter>().CanBeClosed);
    }

    [Fact]
    public void Levels_that_were_never_in_sight_show_nothing()
    {
        Game.WinCampaign(8);
        BattlePassPresenter.ShouldShowFirstOpen = false; // the first opening passes all levels
        var view = Game.OpenMenu(rest: 3);
        var blocks = new List<BattlePassRewardBlock>();
        view.GetAllInChildren(blocks, inactive: false);
        var hidden = blocks.FindAll(block => block.VisualsPushed);
        // Assert.All passes on an empty list, so this line makes sure that there are blocks to
        // look at.
        Assert.NotEmpty(hidden);
        Assert.All(hidden, block => Assert.False(block.Transform.Child("Collect")!.Owner.ActiveSelf));
    }

    [Fact]
    public void A_window_that_covers_the_menu_keeps_neither_plates_nor_padlocks_nor_the_way_back()
    {
        Game.WinCampaign(8);
        Game.OpenMenu(rest: 6); // the first time is longer
        Game.Back();
        Game.Rest();
        // The menu is covered after 0.3 seconds, while its plates are still arriving.
        var view = Game.OpenMenu(rest: 0.3f);
        WindowManager.ShowWindow(CustomizationWindow.NAME, hide_other_windows: false, showFade: false);
        Game.Rest();
        // The menu goes inactive although the call asked not to hide other windows, so its running
        // show is cut off.
        Assert.False(view.Owner.ActiveInHierarchy);
        Game.GiveGoldenRow();
        // The golden row was given without the offer window, so the test itself tells the
        // presenter, while the menu is out of sight.
        Locator.Require<IBattlePassPresenter>().OnPremiumBought();
        Game.Back();
        Game.Rest();
        var blocks = new List<BattlePassRewardBlock>();
        view.GetAllInChildren(blocks, inactive: false);
        // Blocks with pushed visuals are left out, because their cards are not on show.
        Assert.All(blocks.FindAll(block => !block.VisualsPushed), block =>
        {
            Assert.True(block.Transform.Child("Free/Card")!.Owner.ActiveInHierarchy);
            Assert.NotEqual(BattlePassRewardBlock.RewardBlockState.Locked, block.PremiumState);
        });
        Game.Back();
        Game.Until(() => ServedGame.TopWindow is MainWindow);
    }

    /// <summary>
    /// The id is replaced by a word that can't be read as one. The game must then run without a
    /// pass controller, and points granted afterwards must leave the stored word as it is.
    /// </summary>
    [Fact]
    public void Unreadable_progress_is_reported_and_never_overwritten()
    {
        Game.WinCampaign(8);
        Game.Allow("BattlePassId");
        Game.EditProfile(profile => profile.Bits["BattlePassBit"]!["BattlePassId"] = "soup");
        Game.Settle();
        // GetService answers null when nothing is registered, and that is the expected state here.
        Assert.Null(Locator.GetService<IBattlePassController>());
        Game.Grant("battle_pass", "points", 10);
        Assert.Equal("soup", (string?)Game.StoredProfile().Bits["BattlePassBit"]!["BattlePassId"]);
    }

    [Fact]
    public void The_strips_shop_offers_the_levels_that_are_left()
    {
        Game.WinCampaign(8);
        // 2800 stamps reach level 29, one short of 30. Minus and Plus therefore change nothing,
        // and buying ends at level 30.
        Game.GiveStamps(2800);
        Game.Grant("resource", "gems", 1000);
        BattlePassBuyLevelsWindowOld.ShowBattlePassBuyLevelsWindow(MenuShortcuts.Pass);
        Game.UntilShown<BattlePassBuyLevelsWindowOld>();
        Game.Rest();
        Game.Press("Minus");
        Game.Press("Plus"); // there is no choice: one level is left
        Game.Press("Buy");
        Game.ClaimRewards();
        Assert.Equal(30, MenuShortcuts.Pass.Level);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_strip_can_be_closed_while_it_counts_up_to_a_level()
    {
        Game.WinCampaign(8);
        BattlePassWindow.ShowBattlePass(MenuShortcuts.Pass, onShown: null);
        var strip = Game.UntilShown<BattlePassWindow>();
        Game.Rest(4);
        Game.GiveStamps(100);
        // There is no rest between the stamps and the closing, so the strip is told to close while
        // it still has a level to count.
        strip.OnClose();
        Game.Rest(2);
        Assert.False(strip.isShown);
    }

    [Fact]
    public void A_season_that_ends_closes_the_strip_and_the_rewards_above_it()
    {
        Game.WinCampaign(8);
        BattlePassWindow.ShowBattlePass(MenuShortcuts.Pass, onShown: null);
        Game.UntilShown<BattlePassWindow>();
        Game.Rest(4);
        // Puts a rewards window above the strip, so that the end of the season has two windows to
        // clear away before the hub has the focus.
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive("resource gold 10"));
        Game.UntilShown<BankRewardWindow>();
        Game.Rest(2);
        Game.Skip(TimeSpan.FromDays(28));
        Game.Rest(5);
        Assert.False(BankRewardWindow.instance.Owner.ActiveSelf);
        Assert.True(ServedGame.TopWindow is MainWindow { isFocused: true });
    }

    [Fact]
    public void A_season_that_ends_closes_its_tab_and_the_next_one_opens()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(250);
        Game.OpenMenu(rest: 6);
        Game.Skip(TimeSpan.FromDays(28));
        Game.Until(() => MenuShortcuts.Pass.GetData().ID == 2);
        Game.UntilShown<MainWindow>();
        // The view is fetched again, and its seal must read 1: the stamps of the old season don't
        // carry over.
        var view = Game.OpenMenu(rest: 6);
        Assert.Equal("1", view.Transform.Child("Seal/Level")!.Get<CanvasText>()!.Text);
        Game.CheckAgreement();
    }

    [Fact]
    public void Padlocks_that_sprang_off_are_back_in_the_next_season()
    {
        Game.WinCampaign(8);
        var view = Game.OpenMenu(rest: 6);
        Game.Open<BattlePassOfferWindow>("BattlePass/Buy");
        Game.Press("Center/Buy");
        Game.ClaimRewards();
        Game.Rest(6);
        Assert.Empty(Padlocks(view));
        Game.Back();
        Game.Rest();
        Game.Skip(TimeSpan.FromDays(28));
        Game.Until(() => MenuShortcuts.Pass.GetData().ID == 2);
        Game.Settle();
        Game.Until(() => ServedGame.TopWindow is MainWindow);
        view = Game.OpenMenu(rest: 6);
        // Compares the padlocks in sight with the blocks that call themselves locked. The last
        // line rules out that both counts are zero.
        Assert.Equal(
            Blocks(view).Count(block => block.PremiumState == BattlePassRewardBlock.RewardBlockState.Locked), Padlocks(view).Count);
        Assert.NotEmpty(Padlocks(view));
    }

    [Fact]
    public void What_waits_glows_again_after_another_window_has_covered_it()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(250);
        var view = Game.OpenMenu(rest: 6);
        var glows = Glows();
        Assert.True(glows > 0);
        WindowManager.ShowWindow(CustomizationWindow.NAME, hide_other_windows: false, showFade: false);
        Game.Rest();
        Assert.False(view.Owner.ActiveInHierarchy);
        Game.Back();
        Game.Rest();
        Assert.Equal(glows, Glows());

        // A glow counts when its holder has a child, so an empty holder is a glow that is off. The
        // count must be above zero before the cover, or the comparison would prove nothing.
        int Glows() =>
            Blocks(view).Sum(block => new[] { "Free/Glow", "Golden/Glow" }.Count(glow => block.Transform.Child(glow)!.ChildCount > 0));
    }

    [Fact]
    public void A_menu_that_is_opened_after_the_machine_has_slept_over_its_end_is_the_next_one()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(250);
        Game.OpenMenu(rest: 6);
        Game.Back();
        Game.Rest();
        // One minute past the end, and no wait for the new season as in the other tests: opening
        // the menu must be enough to land in season 2.
        Game.Skip(TimeSpan.FromDays(28) + TimeSpan.FromMinutes(1));
        var view = Game.OpenMenu(rest: 6);
        Assert.Equal(2, MenuShortcuts.Pass.GetData().ID);
        Assert.Equal("1", view.Transform.Child("Seal/Level")!.Get<CanvasText>()!.Text);
        Game.Back();
        Game.Rest();
        Assert.True(ServedGame.TopWindow is MainWindow { isFocused: true });
    }

    /// <summary>
    /// With 500 stamps the player stands at level 6 when the golden row is bought, so the purchase
    /// has premium lots to pay at once. After 28 days the row must be gone, or the second round
    /// could not buy it.
    /// </summary>
    [Fact]
    public void Each_season_sells_its_golden_row_once_and_pays_the_reached_levels()
    {
        Game.WinCampaign(8);
        for (var season = 1; season <= 2; season++)
        {
            Game.GiveStamps(500);
            Game.OpenMenu(rest: 6);
            Game.Open<BattlePassOfferWindow>("BattlePass/Buy");
            Game.Press("Center/Buy");
            Game.ClaimRewards();
            Game.Rest(4);
            Assert.True(MenuShortcuts.Pass.IsPremium);
            Assert.DoesNotContain(MenuShortcuts.Pass.GetUnclaimedLots(), lot => lot.Type == LotType.Premium);
            Assert.False(BattlePassOfferWindow.IsInstantiatedAndShown());
            Game.CheckAgreement();
            Game.Back();
            Game.Rest();
            Game.Skip(TimeSpan.FromDays(28));
            Game.Until(() => MenuShortcuts.Pass.GetData().ID == season + 1);
            Game.Settle();
            Assert.False(MenuShortcuts.Pass.IsPremium);
        }
    }

    [Fact]
    public void A_golden_row_that_came_after_all_was_collected_can_be_collected_too()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(250);
        Game.OpenMenu(rest: 6);
        Game.Press("Collect");
        Game.ClaimRewards();
        Game.Rest(3);
        Game.Back();
        Game.Rest();
        Game.GiveGoldenRow();
        // The free rewards of levels 1 to 3 are already taken, so the late golden row leaves
        // exactly three lots, one for each level reached.
        Assert.Equal(3, MenuShortcuts.Pass.GetUnclaimedLots().Count);
        Game.OpenMenu(rest: 3);
        Game.Press("Collect");
        Game.ClaimRewards();
        Assert.Empty(MenuShortcuts.Pass.GetUnclaimedLots());
        Game.CheckAgreement();
    }

    /// <summary>
    /// Leaves out inactive blocks and those with pushed visuals, so the callers judge what the
    /// player can see.
    /// </summary>
    private static List<BattlePassRewardBlock> Blocks(BattlePassView view)
    {
        var blocks = new List<BattlePassRewardBlock>();
        view.GetAllInChildren(blocks, inactive: false);
        return blocks.FindAll(block => !block.VisualsPushed);
    }

    /// <summary>
    /// A padlock that sprang off may still be active but shrunk, so one scaled to a tenth or less
    /// counts as gone.
    /// </summary>
    private static List<Transform> Padlocks(BattlePassView view) =>
        [.. Blocks(view).Select(block => block.Transform.Child("Golden/Lock/Padlock")!)
            .Where(padlock => padlock.Owner.ActiveInHierarchy && padlock.LocalScale.X > 0.1f)];

    [Fact]
    public void After_the_last_level_the_menu_pays_its_end_and_helpings_and_leads_to_more_stamps()
    {
        Game.WinCampaign(8);
        Game.GiveStamps(2900 + 450);
        Game.OpenMenu(rest: 6);
        Game.Back();
        Game.Rest();
        var view = Game.OpenMenu(rest: 3);
        Game.Click("FinalReward/Claim");
        Game.ClaimRewards();
        Game.Rest(2);
        Assert.True(MenuShortcuts.Pass.GetUserData().IsFinalRewardApplied());
        // The 450 stamps past level 30 are good for two helpings. The third press finds nothing to
        // claim and opens the quests instead.
        for (var helpings = 1; helpings <= 2; helpings++)
        {
            Game.Press("Fixed/EndlessReward/Button");
            Game.ClaimRewards();
            Game.Rest(2);
            Assert.Equal(helpings, MenuShortcuts.Pass.ClaimedEndlessRewards);
        }
        Game.CheckAgreement();
        Game.Press("Fixed/EndlessReward/Button");
        Game.Rest(2);
        Assert.IsType<QuestWindow>(ServedGame.TopWindow);
        Assert.False(view.Owner.ActiveInHierarchy);
    }
}
