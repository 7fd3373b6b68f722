using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers;
using Tactorix.Events.Unlocks;
using Tactorix.Foundation.Services;
using Tactorix.Meta.Customization;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Player.Arenas;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Friends;

public class CustomizationTests : ScreenTest
{
    public CustomizationTests() => _ = Game;

    private static ICustomizationModule Module => Locator.GetService<ICustomizationModule>()!;

    private static int Gems => UserResourceModule.instance[ResourceType.gems];

    private static string ShownName => ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Name")!.Get<LabelWidget>()!.Text;

    [Fact]
    public void What_is_free_comes_by_itself_and_what_has_a_price_only_when_it_is_asked_and_paid_for()
    {
        var pantry = ArenaDataHelper.GetDecorDataById("pantry")!;
        Game.Grant("resource", "gems", pantry.GemCost);
        var gems = Gems;
        Game.ReachLeague(3);
        Assert.Equal(["brockwyn", "bilgewink"], Module.GetAllItems(CustomizationType.Warlord).Where(Module.IsItemReceived).Select(item => item.Id));
        Assert.Equal(gems, Gems);

        var (available, updates) = (Module.GetAvailableItems(CustomizationType.Arena), 0);
        Module.OnUpdated += () => updates++;
        Game.Allow("Not enough resource to buy");
        Game.Allow("already applied/locked by reward");
        Assert.False(Module.ClaimCustomizationItem(ArenaDataHelper.GetDecorDataById("greenhouse")!));
        Assert.False(Module.ClaimCustomizationItem(ArenaDataHelper.GetDecorDataById("midnight")!));
        Assert.Equal((gems, 0), (Gems, updates));

        Assert.True(Module.ClaimCustomizationItem(pantry));
        Assert.Equal((gems - pantry.GemCost, 1), (Gems, updates));
        Assert.Contains(available, item => item.Id == "pantry");
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData("pantry", "below its price")]
    [InlineData("midnight", "can't be")]
    public void The_server_notes_a_claim_that_is_not_paid_for(string arena, string breach)
    {
        new ServerCustomizationUserData(ProfileHandler.Instance).ClaimCustomizationItem(arena, CustomizationType.Arena, cost: 0, isUnlocked: true);
        Assert.Contains(breach, Assert.Throws<InvalidOperationException>(Game.CheckAgreement).Message);
    }

    [Fact]
    public void A_choice_that_is_not_the_players_gives_way_to_the_default_and_only_what_he_may_have_is_new()
    {
        Game.EditProfile(profile => profile.Bits["NameBit"]!["currentAvatar"] = "nod");
        Assert.Equal("brockwyn", Module.GetCurrentItem(CustomizationType.Warlord).Id);
        Assert.Equal("brockwyn", NameModule.instance.AvatarId);
        Module.SetItemsSeen(Module.GetNewItems(CustomizationType.Warlord));
        Game.Receive("avatar nod 1");
        Assert.Equal("nod", Assert.Single(Module.GetNewItems(CustomizationType.Warlord)).Id);

        CustomizationWindow.ShowCustomization(CustomizationTabType.Warlord, customizationId: "nod");
        Game.Rest();
        Game.Tap("HostsTab/Stage/Action/Choose");
        Assert.Empty(Module.GetNewItems(CustomizationType.Warlord));
        Game.Tap("TopLeft/Back");
        Game.CheckAgreement();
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
        foreach (var (typed, kept) in new[] { ("", ""), ("ab", "ab"), ("AdMin", "AdMin"), ("[b]<i>", "bi") })
        {
            Enter(typed);
            Assert.Equal((kept, before), (field.Value, NameModule.instance.PlayerName));
            Assert.Equal(typed.Length > 0, FlyText.IsActive);
        }
        Enter("Sixteen_letters_and_more");
        Game.Rest();
        Assert.Equal("Sixteen_letters_", ShownName);
        Game.CheckAgreement();

        void Enter(string name)
        {
            (field.Value, field.IsSelected) = ("", true);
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

        CustomizationWindow.ShowCustomization(CustomizationTabType.Field, NameModule.MyProfileId);
        var tab = CustomizationWindow.instance.CurrentTab!;
        Game.Rest();
        Assert.Equal(NameModule.instance.PlayerName, ShownName);
        Assert.False(ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Rename")!.Owner.ActiveSelf);

        tab.Show(new(NameModule.MyProfileId, null));
        tab.Show(new(null, null));
        Game.Rest();
        Assert.True(ServedGame.TopWindow!.Transform.Child("ProfileTab/Info/Rename")!.Owner.ActiveSelf);
    }

    [Fact]
    public void An_event_unlock_is_read_from_its_cell_and_holds_while_its_offer_is_shown()
    {
        Game.Allow("Invalid parameter count: 3");
        Game.Allow("Failed to parse event unlock type");
        Assert.All(["", "a:b:c", "party:1", "battle_pass", "mini_event:x"], text => Assert.Null(EventUnlockFactory.CreateUnlock(text)));
        Assert.False(EventUnlockFactory.CreateUnlock("battle_pass:99")!.IsUnlocked);
        Assert.Equal(Localization.Localize("#event_unlock_mini_event_lock_full"), EventUnlockFactory.CreateUnlock("mini_event:2")!.GetLockText(full: true));

        var group = Stub.Of<IBundleGroupData>(("BundlesForShow", new List<IBundleData> { Stub.Of<IBundleData>(("Id", 7)) }));
        Locator.Register(Stub.Of<IBundleGroupsController>(("FrameCachedActualGroups", new Dictionary<string, IBundleGroupData> { ["hosts"] = group })));
        Assert.Equal([true, false, false], ((string[])["bundle: 3, x ,7", "bundle:3", "bundle"]).Select(text => EventUnlockFactory.CreateUnlock(text)!.IsUnlocked));
    }
}
