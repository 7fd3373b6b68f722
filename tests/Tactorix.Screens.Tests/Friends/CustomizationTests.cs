/*
 * Plays the customization screens in a served game and checks purchases, choices, player names,
 * cards and event unlocks. A test first shapes the player through Game (league, grants, profile
 * edits), then acts by taps or directly on the module, and reads back module or widget state.
 * Errors that a test provokes on purpose are announced with Game.Allow before the act.
 * CheckAgreement throws when a claim breaks the server's rules, so tests that buy or choose call
 * it after the act.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Events.Unlocks;
using Tactorix.Meta.Customization;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Customization.Screens.Fields;
using Tactorix.Meta.Customization.Screens.Warlords;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Player.Arenas;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Friends;

public class CustomizationTests : ScreenTest
{
    /// <summary>
    /// Reading Game here has it in place before a test body runs. Module, Gems and ShownName reach
    /// the game through statics, so a test may use them before it mentions Game itself.
    /// </summary>
    public CustomizationTests() => _ = Game;

    /// <summary>
    /// Asked of the locator at each use, so a test that restarts the game does not hold on to the
    /// module from before.
    /// </summary>
    private static ICustomizationModule Module => Locator.Require<ICustomizationModule>();

    private static int Gems => UserResourceModule.instance[ResourceType.gems];

    /// <summary>
    /// Works only while the window on top holds the profile tab; a missing child or label ends the
    /// test with an exception.
    /// </summary>
    private static string ShownName => ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Name")!.Get<LabelWidget>()!.Text;

    [Fact]
    public void Free_customizations_unlock_themselves_and_others_are_bought()
    {
        var pantry = ArenaDataHelper.GetDecorDataById("pantry")!;
        // The grant covers the pantry's price, and the balance is read after it, so every later
        // gem check measures from there.
        Game.Grant("resource", "gems", pantry.GemCost);
        var gems = Gems;
        Game.ReachLeague(3);
        // No claim is made here: reaching the league alone brings in the free warlords, and the
        // gem balance stays as it was.
        Assert.Equal(
            ["brockwyn", "bilgewink"], Module.GetAllItems(CustomizationType.Warlord).Where(Module.IsItemReceived).Select(item => item.Id));
        Assert.Equal(gems, Gems);

        // The list is fetched before the purchase and examined after it, so the last check is
        // about the list handed out earlier, not a fresh one.
        var (available, updates) = (Module.GetAvailableItems(CustomizationType.Arena), 0);
        Module.OnUpdated += () => updates++;
        Game.Allow("Not enough resource to buy");
        Game.Allow("already applied/locked by reward");
        // Both claims are refused. A refusal must cost nothing and raise no OnUpdated, which keeps
        // updates at 0 and lets the purchase below be counted as exactly 1.
        Assert.False(Module.ClaimCustomizationItem(ArenaDataHelper.GetDecorDataById("greenhouse")!));
        Assert.False(Module.ClaimCustomizationItem(ArenaDataHelper.GetDecorDataById("midnight")!));
        Assert.Equal(gems, Gems);
        Assert.Equal(0, updates);

        Assert.True(Module.ClaimCustomizationItem(pantry));
        Assert.Equal(gems - pantry.GemCost, Gems);
        Assert.Equal(1, updates);
        Assert.Contains(available, item => item.Id == "pantry");
        Game.CheckAgreement();
    }

    /// <summary>
    /// Each case names an arena and a part of the message expected for it: the pantry has a price
    /// that was not paid, while midnight is refused for another reason than its price.
    /// </summary>
    [Theory]
    [InlineData("pantry", "below its price")]
    [InlineData("midnight", "can't be")]
    public void The_server_notes_a_claim_that_is_not_paid_for(string arena, string breach)
    {
        // Writes to the server's user data directly, with cost 0 and the item marked as unlocked,
        // because Module would refuse such a claim before it got this far.
        new ServerCustomizationUserData(ProfileHandler.Instance)
            .ClaimCustomizationItem(arena, CustomizationType.Arena, cost: 0, isUnlocked: true);
        Assert.Contains(breach, Assert.Throws<InvalidOperationException>(Game.CheckAgreement).Message);
    }

    [Fact]
    public void A_choice_that_is_not_the_players_gives_way_to_the_default_and_only_what_he_may_have_is_new()
    {
        // Puts an avatar the player does not own into the saved profile. Both the customization
        // module and the name module must then answer with the default.
        Game.EditProfile(profile => profile.Bits["NameBit"]!["currentAvatar"] = "nod");
        Assert.Equal("brockwyn", Module.GetCurrentItem(CustomizationType.Warlord).Id);
        Assert.Equal("brockwyn", NameModule.instance.AvatarId);
        // Clears whatever counts as new so far; otherwise Assert.Single below could meet other
        // warlords beside nod.
        Module.SetItemsSeen(Module.GetNewItems(CustomizationType.Warlord));
        Game.Receive("avatar nod 1");
        Assert.Equal("nod", Assert.Single(Module.GetNewItems(CustomizationType.Warlord)).Id);

        CustomizationWindow.ShowCustomization(CustomizationTabType.Warlord, customizationId: "nod");
        Game.Rest();
        Game.Tap("HostsTab/Stage/Action/Choose");
        Assert.Empty(Module.GetNewItems(CustomizationType.Warlord));
        Game.Tap("TopLeft/Back");
        Game.CheckAgreement();
        // The choice was made in memory before this point; only after a restart does it prove to
        // have been saved.
        Game.Restart();
        Assert.Equal("nod", Module.GetCurrentItem(CustomizationType.Warlord).Id);
    }

    [Fact]
    public void Only_a_proper_name_is_taken_and_Enter_works_at_full_length()
    {
        Game.OpenProfile();
        var before = NameModule.instance.PlayerName;
        Game.Tap("ProfileTab/Info/Rename");
        var field = ChangeNameWindow.instance.Field;
        ChangeNameWindow.instance.SetDepth(300); // as above several windows that were open before
        // The empty name goes first, while no flying text from a refusal can be left over. The
        // others are refused with a text, and "[b]<i>" loses its brackets, so that "bi" stays in
        // the field.
        foreach (var (typed, kept) in new[] { ("", ""), ("ab", "ab"), ("AdMin", "AdMin"), ("[b]<i>", "bi") })
        {
            Enter(typed);
            Assert.Equal(kept, field.Value);
            Assert.Equal(before, NameModule.instance.PlayerName);
            Assert.Equal(typed.Length > 0, FlyText.IsActive);
            // The first half skips the empty name, for which there is no flying text to find. For
            // the rest, the text must lie above the window's depth of 300.
            Assert.True(typed.Length == 0 || SceneItem.FindNode<FlyText>()!.Owner.Get<Panel>()!.Depth > 300);
        }
        // 24 characters are typed and the first 16 stay. Return must still submit the name
        // although the field takes no more.
        Enter("Sixteen_letters_and_more");
        Game.Rest();
        Assert.Equal("Sixteen_letters_", ShownName);
        Game.CheckAgreement();

        // Empties the field first, so that names do not run together. The checks after a call rely
        // on a refusal's flying text still being there 0.3 seconds later.
        void Enter(string name)
        {
            field.Value = "";
            field.IsSelected = true;
            Game.Type(name);
            Game.Hand.Press(Key.Return);
            Game.Rest(0.3f);
        }
    }

    [Fact]
    public void A_late_answer_about_another_player_fills_no_other_tab_and_an_unknown_one_closes_the_window()
    {
        CustomizationWindow.ShowCustomization(CustomizationTabType.Field, profileId: "nobody");
        Game.UntilShown<InfoWindow>();
        Game.Back();
        Game.Rest(2);
        Assert.IsType<MainWindow>(ServedGame.TopWindow);

        // Passing the player's own id explicitly opens the page as for any other profile: the name
        // is his, but there is no rename button.
        CustomizationWindow.ShowCustomization(CustomizationTabType.Field, NameModule.MyProfileId);
        var tab = CustomizationWindow.instance.CurrentTab!;
        Game.Rest();
        Assert.Equal(NameModule.instance.PlayerName, ShownName);
        Assert.False(ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Rename")!.Owner.ActiveSelf);

        // Two requests follow each other without a rest, the first by id and the second for the
        // player himself. If the answer to the first were still applied, the rename button would
        // be hidden again.
        tab.Show(new(NameModule.MyProfileId, null));
        tab.Show(new(null, null));
        Game.Rest();
        Assert.True(ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Rename")!.Owner.ActiveSelf);

        CustomizationWindow.ShowCustomization(CustomizationTabType.Profile);
        var tabs = ServedGame.TopWindow!.Transform.Child("TopLeft/Tabs")!;
        // Two tabs at the same height would lie on top of each other.
        Assert.Distinct(Enumerable.Range(0, tabs.ChildCount).Select(i => tabs[i].LocalPosition.Y));
    }

    [Fact]
    public void A_host_s_offer_leads_to_the_offers_and_back()
    {
        Game.ReachLeague(5);
        Game.WinCampaign(10);
        Game.OpenProfile();
        Game.Tap("ProfileTab/Stage/Change");
        Game.SelectHost("colander");
        Game.Tap("HostsTab/Stage/Action/Get");
        Game.Rest(2);
        // Only leaving the customization window is checked, not which offer window opens.
        Assert.IsNotType<CustomizationWindow>(ServedGame.TopWindow);
        Game.Back();
        Game.Rest(2);
        Assert.IsType<CustomizationWindow>(ServedGame.TopWindow);
        Game.Back();
        Game.Rest(2);
        Assert.IsType<MainWindow>(ServedGame.TopWindow);
    }

    [Fact]
    public void A_card_also_shows_a_reward_and_then_nothing_that_depends_on_the_player()
    {
        Game.OpenProfile();
        var clicks = 0;
        var host = BlueprintCreator.CreateDefault<WarlordSkinLot>(ServedGame.TopWindow!.Transform)!;
        host.Init(Reward("avatar", "nod"), Module, () => clicks++);
        Game.Rest(0.5f);
        Game.Click(host);
        Assert.Equal("nod", host.GetCustomizationItem().Id);
        Assert.Equal(1, clicks);
        Assert.True(host.Transform.Child("Face/Host/Place/Figure")!.Owner.ActiveInHierarchy);
        // The module is passed in, yet none of the four marks that tell of the player's state may
        // show on a reward.
        Assert.DoesNotContain(
            true, ((string[])["Locked", "Current", "Offer", "New"]).Select(mark => host.Transform.Child("Face/" + mark)!.Owner.ActiveSelf));
        // The card hangs on the window itself and not on a tab, so it would stay visible over the
        // arenas. Its item is still used below.
        host.Owner.SetActive(false);

        Game.Tap("TopLeft/Tabs/3_Arenas");
        var arena = Game.SelectArena("pantry");
        // Reuses a card of the list, which has to drop its action button once it has neither
        // module nor click handler.
        arena.Init(Reward("arena", "midnight"), null, null);
        Assert.Equal("midnight", arena.ArenaID);
        Assert.False(arena.Transform.Child("Face/Over/Action")!.Owner.ActiveSelf);
        Game.Allow("Type mismatch: Warlord != Arena");
        // A warlord given to an arena card is refused, and the card keeps the arena it had.
        arena.Init(host.GetCustomizationItem(), Module, null);
        Assert.Equal("midnight", arena.ArenaID);

        static CustomizationReward Reward(string type, string id) =>
            (CustomizationReward)RewardFactory.CreateReward(Enum.Parse<RewardType>(type), id, 1);
    }

    [Fact]
    public void The_cards_of_a_tab_come_and_go_one_by_one_and_none_stays_away()
    {
        CustomizationWindow.ShowCustomization(CustomizationTabType.Field);
        Game.Rest(0.2f);
        // Needs at least two cards: 0.2 seconds in, the first is past half size and the last has
        // hardly begun.
        Assert.True(Sizes() is [> 0.5f, .., < 0.01f], "The first card is there before the last one");
        // Leaves and returns while the cards are still growing; a size frozen halfway would show
        // up as something other than 1.
        Game.Tap("TopLeft/Tabs/2_Hosts");
        Game.Tap("TopLeft/Tabs/3_Arenas");
        Assert.All(Sizes(), size => Assert.Equal(1, size));
        Game.Tap("TopLeft/Tabs/2_Hosts");
        Game.Rest();
        Assert.All(((WarlordSkinTab)CustomizationWindow.instance.CurrentTab!).Slider.Cards, card =>
            Assert.Equal(1, card.Transform.Child("Face")!.LocalScale.X));

        static List<float> Sizes() =>
            ((FieldsTab)CustomizationWindow.instance.CurrentTab!).Cards.ConvertAll(card => card.Transform.Child("Face")!.LocalScale.X);
    }

    [Fact]
    public void An_event_unlock_is_read_from_its_cell_and_holds_while_its_offer_is_shown()
    {
        Game.Allow("Invalid parameter count: 3");
        Game.Allow("Failed to parse event unlock type");
        // Empty text, a wrong number of parts and an unknown type give null, whereas a known type
        // with a missing or unreadable number throws.
        Assert.All(["", "a:b:c", "party:1"], text => Assert.Null(EventUnlockFactory.CreateUnlock(text)));
        Assert.All(["battle_pass", "mini_event:x"], text => Assert.Throws<FormatException>(() => EventUnlockFactory.CreateUnlock(text)));
        Assert.False(EventUnlockFactory.CreateUnlock("battle_pass:99")!.IsUnlocked);
        // The player's first is yet to begin.
        Assert.Equal("In a coming Season Menu", EventUnlockFactory.CreateUnlock("battle_pass:2")!.GetLockText(full: true));
        Assert.Equal(
            Localization.Localize("#event_unlock_mini_event_lock_full"),
            EventUnlockFactory.CreateUnlock("mini_event:2")!.GetLockText(full: true));

        // One group with the single bundle 7 stands for the offers now shown.
        var group = Stub.Of<IBundleGroupData>(("BundlesForShow", new List<IBundleData> { Stub.Of<IBundleData>(("Id", 7)) }));
        Locator.Register(
            Stub.Of<IBundleGroupsController>(("FrameCachedActualGroups", new Dictionary<string, IBundleGroupData> { ["hosts"] = group })));
        // The first cell is unlocked because 7 is among its ids, despite the blanks and the
        // unreadable x. Bundle 3 is not on show, and a cell without ids is created but stays
        // locked.
        Assert.Equal(
            [true, false, false],
            ((string[])["bundle: 3, x ,7", "bundle:3", "bundle"]).Select(text => EventUnlockFactory.CreateUnlock(text)!.IsUnlocked));
    }
}
