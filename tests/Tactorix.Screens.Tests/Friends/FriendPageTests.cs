/*
 * Plays the page of a single friend: promoting by tap and hold, star previews, paging, dragging
 * equipment and improving keepsakes. Tests open it through Open or Pages.ShowWindow, act with the
 * game's pointer, and mostly compare with the army's own data rather than with what the page
 * displays. A promotion show can lock input and change the speed of time, so tests that interrupt
 * or finish one check IsFree. Those that change the profile often close with CheckAgreement.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Gestures;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Friends;

public class FriendPageTests : ScreenTest
{
    public FriendPageTests() => _ = Game;

    /// <summary>
    /// Looked up in the army at each read, so checks see the present entry after a promotion, a
    /// profile edit or a restart.
    /// </summary>
    private static MonsterData Pleat => UserArmyModule.instance.GetMonster(1)!;

    /// <summary>
    /// Cast to the concrete controller, whose Presenter tells which friend the page really holds.
    /// </summary>
    private static MonsterInfoWindowController Pages => (MonsterInfoWindowController)Locator.Require<IMonsterInfoWindowController>();

    private static IReadOnlyList<MonsterSlot> Slots => MonsterInfoWindow.instance.GetMonsterInfoView().MonsterSlots;

    /// <summary>
    /// True only when all three are back to normal: buttons, monster actions and the speed of time.
    /// A show that ends early can leave any one of them behind.
    /// </summary>
    private static bool IsFree => ButtonListener.AllButtonsInteractive && MonsterActionListener.MonsterActionsEnabled && Time.Scale == 1;

    [Fact]
    public void A_tap_seasons_once_and_a_held_button_until_the_league_allows_no_more()
    {
        Game.ReachLeague(3);
        Game.EditProfile(profile => profile.Bit("TutorialBit", "")["newbie_step"] = 0); // no friend has a foil before Ranked is open
        // Gold and souls are plentiful, so that the league's limit and not the price ends the long
        // hold.
        Game.Receive("resource gold 900000", "monster 1 9000");
        Open(Pleat);
        // Looks at grade 3 before promoting. The promotion must still apply to the real grade,
        // which is 1.
        Game.Tap("Stage/Stars/Star3");
        // 0.2 seconds is too short to start a series, so this counts as one tap and takes the
        // friend from 1 to 2.
        Game.Hold(FriendShortcuts.PromoteButton, 0.2f);
        Assert.Equal(2, Pleat.promote_num);
        Assert.Equal(1, Pleat.starGrade);
        Assert.Equal(MonsterDataUtils.CreateMonster(1, 1, 2, useFoil: true).GetMight(), Pleat.SaveData.promote_power); // not the preview's

        // Just past the start of the series: one step is made while holding, from 2 to 3.
        Game.Hold(FriendShortcuts.PromoteButton, Constants.auto_promote_start_time + 0.12f);
        Assert.Equal(3, Pleat.promote_num); // the release adds none
        // Ten seconds are enough to reach the league's limit, where the series has to stop by
        // itself.
        Game.Hold(FriendShortcuts.PromoteButton, 10);
        Assert.Equal(LeagueModule.instance.GetCurrentLeague()!.GetMaxPromote(), Pleat.promote_num);
        Game.Tap("Numbers/NeedsLeague");
        Assert.True(IsFree);
        Game.CheckAgreement();
    }

    [Fact]
    public void Clicking_on_after_the_last_portion_stays_and_a_later_click_goes_to_the_shop()
    {
        Game.ReachLeague(3);
        // Exactly the souls for one promotion, so the first click uses them up.
        Game.Receive("resource gold 900000", $"monster 1 {Pleat.GetSoulsToPromote()}");
        Open(Pleat);
        // The place is worked out once, so later clicks land on the same point whatever the button
        // does meanwhile.
        var button = ServedGame.PlaceOf(MonsterInfoWindow.instance.Transform.Child(FriendShortcuts.PromoteButton)!.Owner);
        // Seven clicks, a quarter of a second apart. The first promotes, and the six that follow
        // find no souls left but must not lead away from the page.
        for (var i = 0; i < 7; i++)
        {
            Game.Click(button);
            Game.Rest(0.25f, ServedGame.Frame);
        }
        Assert.False(Pleat.HasSoulsToPromote());
        Assert.IsType<MonsterInfoWindow>(ServedGame.TopWindow);

        // After a pause of more than a second, a click is no longer taken as part of the series
        // and opens the bank.
        Game.Rest(1.1f);
        Game.Click(button);
        Game.UntilShown<BankWindow>();
    }

    [Fact]
    public void A_friend_who_begins_to_shine_ends_a_series_and_the_show_ends_with_the_page()
    {
        Game.ReachLeague(20);
        var threshold = LeagueModule.instance.GetCurrentLeague()!.GetRecommendedPromoteWithOffset();
        // One step below the threshold, so that a single promotion makes the friend shine.
        Game.EditProfile(profile => profile.Bits["ArmyBit"]!["collection"]!["1"]!["promote_num"] = threshold - 1);
        Game.Receive("resource gold 900000", "monster 1 9000");
        Open(Pleat);
        Assert.False(Pleat.IsFoiled);
        var shine = MonsterInfoWindow.instance.Transform.Child("Stage/Shine")!.Owner;
        // Pressed and not released: the button stays down for a whole second after the shine
        // begins, and the count must still not pass the threshold.
        Game.Hand.Press(ServedGame.PlaceOf(MonsterInfoWindow.instance.Transform.Child(FriendShortcuts.PromoteButton)!.Owner));
        Game.Until(() => shine.ActiveSelf, frame: ServedGame.Frame);
        Game.Rest(1, ServedGame.Frame);
        Game.Hand.Release();
        // Lets the release take effect before the count is read, since it too must add nothing.
        Game.Step();
        Assert.Equal(threshold, Pleat.promote_num);
        Assert.True(Pleat.IsFoiled);
        Assert.True(shine.ActiveSelf);
        // Leaves while the shine is still on. It has to be off at once, with no rest in between,
        // and nothing may stay locked.
        Game.Tap("Back");
        Assert.False(shine.ActiveSelf);
        Assert.True(IsFree);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_first_page_may_show_a_friend_who_begins_to_shine_as_it_opens()
    {
        Game.ReachLeague(20);
        var threshold = LeagueModule.instance.GetCurrentLeague()!.GetRecommendedPromoteWithOffset();
        // The friend is already at the threshold, and his foil is then taken off by hand, so
        // opening the page is what makes him shine.
        Game.EditProfile(profile => profile.Bits["ArmyBit"]!["collection"]!["1"]!["promote_num"] = threshold);
        Pleat.DeactivateFoil();
        Open(Pleat);
        Assert.True(Pleat.IsFoiled);
        Assert.Empty(Game.Errors);
    }

    [Fact]
    public void A_star_shows_the_friend_as_he_is_at_that_grade()
    {
        Open(Pleat);
        var figure = MonsterInfoWindow.instance.Transform.Child("Stage/Stand/Figure")!;
        // Measured at the friend's own grade, 1, as the base for the scaled size at grade 3.
        var size = figure.LocalScale.X;
        Game.Tap("Stage/Stars/Star3");
        Assert.Equal(size * MonsterDataHelper.GetMonsterStaticData(1, 3).imageScale, figure.LocalScale.X, 3);
        // Going back must restore the very same size, not one scaled a second time. The friend's
        // real grade stays 1, as a star is only a preview.
        Game.Tap("Stage/Stars/Star1");
        Assert.Equal(size, figure.LocalScale.X);
        Assert.Equal(1, Pleat.starGrade);
    }

    [Fact]
    public void A_hurried_promotion_that_is_cut_short_leaves_nothing_locked()
    {
        Game.Receive("resource gold 9000", "monster 1 90");
        Open(Pleat);
        Game.Click(FriendShortcuts.PromoteButton);
        // A click on a slot while the show runs hurries it: time goes faster and buttons are
        // locked. It is aimed at a point, as nothing can be pressed in the usual way now.
        Game.Click(ServedGame.PlaceOf(Slots[0].Owner));
        Assert.True(Time.Scale > 1);
        Assert.False(ButtonListener.AllButtonsInteractive);
        // Leaves for the hub in the middle of the hurried show. Its normal end never comes, so the
        // page has to undo the locks as it goes.
        WindowSwitcher.GoToMainWindow(showFade: false);
        Game.Rest(2);
        Assert.True(IsFree);
    }

    [Fact]
    public void Promoting_without_gold_opens_the_instant_purchase()
    {
        Game.Receive("monster 1 90");
        // Spends the whole balance through a regular change, which leaves plenty of souls but no
        // gold.
        Game.Change(UpdateActionType.UseItem, action =>
            UserResourceModule.instance.SpendResource(ResourceType.gold, UserResourceModule.instance[ResourceType.gold], action));
        Open(Pleat);
        Game.Tap(FriendShortcuts.PromoteButton);
        // A refused promotion takes neither a step nor souls; it only opens the purchase.
        Assert.Equal(1, Pleat.promote_num);
        Assert.Equal(90, Pleat.souls);
        Assert.IsType<InstantBuyWindow>(ServedGame.TopWindow);
        Assert.True(IsFree);
    }

    [Fact]
    public void Without_invitations_the_button_leads_to_the_bank_and_the_page_works_again_afterwards()
    {
        Game.GrantEquipment("paper_hat_1");
        Open(Pleat);
        // No souls were received, so the button cannot promote.
        Game.Click(FriendShortcuts.PromoteButton);
        Game.UntilShown<BankWindow>();
        Game.Back();
        Game.Rest(2);
        // The drag shows that the page takes input again after the bank has lain over it.
        Game.Drag(FriendShortcuts.PageCell("paper_hat_1").Owner, Slots[0].Owner);
        Assert.Equal(["paper_hat_1"], Pleat.AppliedItems);
    }

    [Fact]
    public void A_friend_who_is_invited_from_his_page_can_be_seasoned_on_it()
    {
        // Any friend the player does not have yet; the test fails with an exception if there is
        // none.
        var stranger = UserArmyModule.instance.GetMonstersForShowInMeta()
            .Find(monster => MonsterDataUtils.GetMonsterInfoState(monster) == MonsterInfoState.NotAvailableToPromote)!;
        Pages.ShowWindow(stranger, MonsterInfoState.NotAvailableToPromote);
        var page = Game.UntilShown<MonsterInfoWindow>();
        Game.Rest();
        var button = page.Transform.Child(FriendShortcuts.PromoteButton)!.Owner;
        Assert.False(button.ActiveInHierarchy);

        WindowSwitcher.GoToBank(Economy.Shop.BankVisualUtils.Page.SummonMonsters);
        Game.UntilShown<BankWindow>();
        // The souls arrive while the bank covers the page, so the page cannot have seen it happen
        // and must bring itself up to date on return.
        Game.Receive($"monster {stranger.monsterId} 90", "resource gold 9000");
        Game.Back();
        // Waits for the same window object: the old page has to come back, not a new one.
        Game.Until(() => ServedGame.TopWindow == page);
        Game.Rest();
        Assert.True(button.ActiveInHierarchy);
        Game.Tap(FriendShortcuts.PromoteButton);
        Assert.Equal(2, UserArmyModule.instance.GetMonster(stranger.monsterId)!.promote_num);
    }

    [Fact]
    public void Paging_goes_round_and_a_copy_of_a_friend_cannot_be_spent_on()
    {
        // Adds the last but one of all friends, which leaves the very last outside the army for
        // the end of this test.
        UserArmyModule.instance.EnableToPromote([MonsterDataHelper.AvailableMonsters[^2].monsterId]);
        var army = UserArmyModule.instance.GetAvailableToPromoteMonsters();
        Assert.True(AttributeModule.instance.ShowNewPimpOnMonster(army[^1]));
        Pages.ShowWindow(army[0], MonsterInfoState.Promote, army);
        Game.Rest();
        // Back from the first friend leads round to the last one, and seeing his page also clears
        // his mark for something new.
        Game.Tap("Stage/Previous");
        Assert.Same(UserArmyModule.instance.GetMonster(army[^1].monsterId), Pages.Presenter.GetMonsterData);
        Assert.False(AttributeModule.instance.ShowNewPimpOnMonster(army[^1]));
        Game.Tap("Stage/Next");
        Assert.Same(UserArmyModule.instance.GetMonster(army[0].monsterId), Pages.Presenter.GetMonsterData);
        Game.Tap("Back");

        // A copy of an owned friend is swapped for the army's own entry, so that nothing is spent
        // on an object that is never saved.
        Open(MonsterDataUtils.CreateMonster(1, 1, 1, 500, useFoil: true));
        Assert.Same(Pleat, Pages.Presenter.GetMonsterData);
        Game.Tap("Back");
        // There is no entry to swap in for this one, so the button is hidden although the page is
        // asked to promote.
        Open(MonsterDataUtils.CreateMonster(MonsterDataHelper.AvailableMonsters[^1].monsterId, 1, 1, 500, useFoil: true));
        Assert.False(ServedGame.TopWindow!.Transform.Child(FriendShortcuts.PromoteButton)!.Owner.ActiveInHierarchy);
    }

    [Fact]
    public void Pieces_are_dragged_on_and_off_and_a_locked_one_stays()
    {
        Game.GrantEquipment("paper_hat_1*2 china_shoes_2");
        var drawer = Open(Pleat).TabsView.InventoryPage.Owner;
        // The shoes are locked for this friend and stay in the drawer. The hat is put on although
        // it is dropped on the fourth slot: it goes to its own place, the first.
        Game.Drag(FriendShortcuts.PageCell("china_shoes_2").Owner, Slots[2].Owner);
        Game.Drag(FriendShortcuts.PageCell("paper_hat_1").Owner, Slots[3].Owner);
        Assert.Equal(["paper_hat_1"], Pleat.AppliedItems);
        // The second hat goes from its cell back to the drawer, which must not touch the one
        // already worn.
        Game.Drag(FriendShortcuts.PageCell("paper_hat_1").Owner, drawer);
        Assert.Equal(["paper_hat_1"], Pleat.AppliedItems);

        Game.Rest();
        Game.Click(Slots[0]);
        Game.Rest();
        Assert.True(EquipHint.IsActive);
        // Closes only the hint; the page below stays and takes the next drag.
        Game.Back();
        Game.Rest();
        Game.Drag(Slots[0].Owner, drawer);
        Assert.Empty(Pleat.AppliedItems);
        Assert.Equal(2, FriendShortcuts.PageCell("paper_hat_1").GetData()!.Count);
    }

    [Fact]
    public void No_piece_comes_or_goes_whatever_is_pressed_on_the_page()
    {
        Game.UnlockForge();
        Game.GrantEquipment("paper_hat_1*3 paper_hat_2 paper_apron_1*2 paper_shoes_1*2 paper_ladle_1*2 paper_sling_1 paper_ring_1");
        Game.Receive("magic_equip pleat_button_rare_1_m 1");
        // The seed is fixed, so a failing run can be repeated step by step. The pieces are counted
        // once, before anything is pressed.
        var (chance, pieces) = (new Random(5), CountPieces());
        for (var visit = 0; visit < 6; visit++)
        {
            var army = UserArmyModule.instance.GetAvailableToPromoteMonsters()[..4];
            Pages.ShowWindow(Pleat, MonsterInfoState.Promote, army);
            Game.Rest();
            for (var step = 0; step < 25; step++)
            {
                var (cells, slot) = (FriendShortcuts.PageCells(), Slots[chance.Next(Slots.Count)]);
                // The last case takes a roll of 6, and also 4 or 5 when their own condition fails,
                // so it must come after them. With an empty slot, for example, a 5 drags a random
                // cell onto that slot; without cells, nothing is pressed.
                switch (chance.Next(7))
                {
                    case 0: Game.Click("Sheet/Drawer/Best"); break;
                    case 1: Game.Click("Sheet/Drawer/TakeBack"); break;
                    case 2: Game.Click("Stage/Next"); break;
                    case 3: Game.Click($"Stage/Stars/Star{chance.Next(1, 5)}"); break;
                    case 4 when slot.IsReadyToSwapToRecommended: Game.Click(slot); break;
                    case 5 when slot.Data != null: Game.Drag(slot.Owner, MonsterInfoWindow.instance.TabsView.InventoryPage.Owner); break;
                    case > 3 when cells.Count > 0: Game.Drag(cells[chance.Next(cells.Count)].Owner, slot.Owner); break;
                }
                // Short enough that the next press can arrive while the last one is still being
                // shown.
                Game.Rest(0.2f);
                Assert.Equal(pieces, CountPieces());
            }
            Game.Tap("Back");
            Game.CheckAgreement();
        }
        Game.Restart();
        Assert.Equal(pieces, CountPieces());

        // Adds the stacks in the forge to what all friends wear, so moving a piece from one to the
        // other leaves the sum alone. Magic items are left out on both sides.
        static int CountPieces() => MonsterData.ForgeModule!.GetEquipCollectionWithoutMagicItems(false).Sum(stack => stack.Count)
            + UserArmyModule.instance.GetCollection().Sum(monster => monster.EquippedItems.Count(item => !item.IsMagical));
    }

    [Fact]
    public void A_keepsake_is_improved_only_when_all_of_its_price_is_there_and_its_last_step_closes_the_window()
    {
        Game.Receive("magic_equip pleat_button_divine_4_m 1");
        var item = MagicItemModule.instance.GetEquipsForMonster(1)[0];
        MagicItemUpgradeWindow.ShowMagicEquipUpgradeWindow(item, Pleat);
        Game.Rest();
        // Without the price this does nothing, and the window stays.
        Game.Tap("Card/Upgrade");
        Assert.IsType<MagicItemUpgradeWindow>(ServedGame.TopWindow);

        // Grants each part of the price for the step that follows the item's present one.
        foreach (var (resource, amount) in MagicEquipCraftValuesDataHelper.GetCraftValues(MagicItemModule.GetUpgradedItem(item)!)!)
            Game.Grant("resource", resource.ToString(), amount);
        Game.Click("Card/Upgrade");
        Assert.True(MagicItemModule.instance.GetEquipsForMonster(1)[0].IsFullyUpgraded); // before the result is shown
        Game.UntilShown<MagicItemUpgradeResultWindow>();
        // One step back reaches the hub, because the upgrade window has closed itself after the
        // last step.
        Game.Back();
        Game.Rest();
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_double_click_that_puts_a_keepsake_on_does_not_go_on_to_its_upgrade(bool inTab)
    {
        Game.Receive("magic_equip pleat_button_rare_1_m 1");
        Pages.ShowWindow(Pleat, MonsterInfoState.Promote, pageToOpen: inTab ? MonsterInfoTabButton.MonsterInfoPage.MagicEquip : default);
        var page = Game.UntilShown<MonsterInfoWindow>();
        Game.Rest();
        // Found once, before the first click, because the same spot means something else when the
        // piece is on. In the slot case exactly one slot must offer a swap.
        var place = ServedGame.PlaceOf(inTab
            ? page.TabsView.MagicEquipPage.Transform.Child("Action")!.Owner
            : Slots.Single(slot => slot.IsReadyToSwapToRecommended).Owner);

        // No rest between the two clicks: the first puts the keepsake on, and the second must be
        // swallowed.
        Game.Click(place);
        Game.Click(place);
        Game.Rest();
        Assert.Equal(["pleat_button_rare_1_m"], Pleat.AppliedItems);
        Assert.Same(page, ServedGame.TopWindow);

        // The same spot after a rest does open the upgrade, so only the hasty click was ignored.
        Game.Click(place);
        Game.UntilShown<MagicItemUpgradeWindow>();
    }

    /// <summary>
    /// Asks for the promote state whatever the friend's real state is, and returns once the page is
    /// shown and at rest.
    /// </summary>
    private MonsterInfoWindow Open(MonsterData monster)
    {
        Pages.ShowWindow(monster, MonsterInfoState.Promote);
        var page = Game.UntilShown<MonsterInfoWindow>();
        Game.Rest();
        return page;
    }
}
