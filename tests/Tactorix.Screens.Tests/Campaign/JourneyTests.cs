/*
 * Plays the campaign in the whole game, from the hub over the map into fights and back, and
 * compares the screen, the wallet and the stored profile. Most tests set the progress with
 * WinCampaign, open the map and then act by clicks or through the journey module. Where the story
 * matters, Listen puts stubs for tutorial and dialogs into the Locator, which note their calls in
 * the fields below and leave it to the test when a dialog closes. A restart with Game.Start stands
 * for a game that is closed, so Listen is called again before the map is opened after it.
 */
using System.Numerics;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Journey;
using Tactorix.Journey.Claim;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Levels;
using Tactorix.Journey.Map;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Progress;
using Tactorix.Journey.Services;
using Tactorix.Journey.Story;
using Tactorix.Journey.Trophies;
using Tactorix.Match;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Meta.Hub;
using static Tactorix.Tools.Players.JourneyRoutine;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>The campaign in the whole game.</summary>
public sealed class JourneyTests : ScreenTest
{
    /// <summary>
    /// Grows over restarts, because Listen doesn't clear it; the tests count on it to find a dialog
    /// that is shown twice. The triggers are cleared each time.
    /// </summary>
    private readonly List<int> _dialogs = [];
    private readonly List<string> _triggers = [];
    /// <summary>
    /// Null until the dialog stub has been called since the last Listen, so a test can wait for a
    /// dialog by it. Calling it ends the dialog as the player would.
    /// </summary>
    private Action? _closeDialog;

    private static IJourneyModule Module => Locator.Require<IJourneyModule>();

    private static int Gold => UserResourceModule.instance[ResourceType.gold];

    private static List<EFlagState> CellStates
    {
        get
        {
            var cells = new List<SectorCell>();
            // Follows the order of the children on the map, which AssertPinOn takes to be that of
            // the cells 1 to 10.
            SectorView.instance.Transform.Child("Area/Content/Place/Map/Sector/Cells")!.Owner.GetAllInChildren(cells, inactive: false);
            return cells.ConvertAll(cell => cell.CurrentState);
        }
    }

    [Fact]
    public void The_first_sector_is_played_by_clicks_from_the_hub_to_the_opening_of_the_next()
    {
        Strengthen();
        Game.Click(MainWindow.instance.Transform.Child("World/Buildings/Jetty")!);
        Game.UntilShown<SectorView>();
        Game.SeeThrough();
        // Counts fights and not wins: a lost one is repeated on the same cell, and the limit keeps
        // a player who never wins from looping for ever.
        for (var fights = 0; Module.BeatenCount < 10; fights++)
        {
            Assert.InRange(fights, 0, 30);
            AssertPinOn(Module.CurrentCell.Id);
            var (wins, gold) = (Module.BeatenCount, Gold);
            FightOnScreen();
            // Gold rises if the fight was won and stays if it was lost.
            Assert.Equal(Module.BeatenCount > wins, Gold > gold);
            // Not after the tenth win, because the next step has to stop at the islands map and
            // look at the saved dialog before the rest is dismissed.
            if (Module.BeatenCount < 10)
                Game.SeeThrough();
        }

        Game.SeeThrough(until: IslandsMapView.IsInstantiatedAndShown);
        Assert.Equal(10, Stored("dialog_shown"));
        Game.SeeThrough();
        Assert.Equal(new Cell(1, 2, 1), Module.CurrentCell);
        Assert.Equal("Buttercup Ford", SectorView.instance.Transform.Child("Heading/Title")!.Get<CanvasText>()!.Text);
        AssertPinOn(1);
        Game.Back();
        Game.UntilShown<MainWindow>();
        Game.CheckAgreement();
    }

    [Fact]
    public void A_game_that_is_closed_on_the_way_loses_nothing_and_pays_nothing_twice()
    {
        Strengthen();
        Game.WinCampaign(9);
        Game.OpenMap();
        StartFight();
        Game.Start(); // during the fight
        // The fight that was cut off counts as no win.
        Assert.Equal(9, Module.BeatenCount);

        var before = Gold;
        // Fight says whether it was won, so this goes on to the first win, which is the tenth of
        // the campaign.
        for (var tries = 0; !Fight(Game); tries++)
            Assert.InRange(tries, 0, 20);
        var paid = Gold;
        Assert.True(paid > before);
        Game.Start(); // before the win has been sent
        Assert.Equal(paid, Gold);

        Game.Settle();
        Listen();
        WindowSwitcher.GoToJourney(fromMainWindow: true);
        // Short enough that the clouds still cover the change to the map.
        Game.Rest(0.2f);
        Game.Start(); // under the clouds
        Listen();
        Game.OpenMap();
        // The stub keeps the dialog open, so the restart comes before it has been closed and
        // saved.
        Game.Until(() => _closeDialog != null);
        Game.Start(); // during the boss's dialog
        Listen();
        Game.OpenMap();
        _closeDialog!();
        Game.Settle();
        // The boss's dialog was cut off once and therefore shown again. Now that it has been
        // closed, the next start must not add a third.
        Assert.Equal(2, _dialogs.Count);

        Game.Start();
        Listen();
        Game.OpenMap();
        Assert.Equal(2, _dialogs.Count);
        Assert.Equal(10, Module.BeatenCount);
        Assert.Equal(paid, Gold);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_dialog_on_entering_a_later_sector_is_saved_and_does_not_bring_back_the_last_boss()
    {
        Game.WinCampaign(10);
        Listen();
        Game.OpenMap();
        Assert.Contains("first_time_sector_dialog_shown_1_2_1", _triggers);
        // Showing alone saves nothing: the record stays at 10 and changes to 121 when the dialog
        // is closed.
        Module.ShowDialog(121);
        Assert.Equal(10, Stored("dialog_shown"));
        _closeDialog!();
        Assert.Equal(121, Stored("dialog_shown"));

        Game.Start();
        Listen();
        Game.OpenMap();
        Game.Click("Buttons/Fight");
        Game.UntilShown<StartFightView>();
        // Covers both sessions, since the list is kept over the restart: 121 was shown once and
        // the last boss's dialog not at all. The triggers checked below are those of the second
        // session only.
        Assert.Equal([121], _dialogs);
        Assert.Contains("journey_start_fight_1_2_1", _triggers);
        Assert.DoesNotContain("first_time_sector_dialog_shown_1_2_1", _triggers);
    }

    [Fact]
    public void The_quests_way_to_the_next_fight_waits_for_the_last_boss_and_the_new_sector()
    {
        // The last boss's dialog is still to be told, so the first request leads into the story
        // and only the second one to the fight.
        Game.WinWithTrophy(10, isTold: false);
        Module.ShowStartFight(fromMainWindow: true);
        Game.UntilShown<JourneyDialogWindowView>();
        Game.SeeThrough();
        Assert.Equal(121, Stored("dialog_shown"));
        Assert.Equal(2, (int)Game.StoredProfile().Bits["TrophyBit"]!["trophy_id"]!);

        Module.ShowStartFight(fromMainWindow: true);
        Game.UntilShown<StartFightView>();
    }

    [Fact]
    public void A_fight_that_is_given_up_leads_back_to_the_same_cell_and_can_be_tried_again()
    {
        Game.WinCampaign(3);
        Game.OpenMap();
        var gold = Gold;
        // The second round shows that a surrender leaves nothing behind that blocks a new fight.
        // With three wins the pin stays on cell 4 each time.
        for (var tries = 0; tries < 2; tries++)
        {
            StartFight();
            Locator.Require<IBattleController>().LeaveMatch(isSurrender: true, releaseQuests: true);
            Game.UntilShown<MatchCompletedWindow>();
            Game.SeeThrough();
            AssertPinOn(4);
        }
        Assert.Equal(gold, Gold);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_moving_pin_takes_no_click_from_the_cell_below_it()
    {
        Game.WinCampaign(3);
        Game.OpenMap();
        var middle = ServedGame.PlaceOf(SectorView.instance.Transform.Child("Area/Content/Place/Map/Sector/Cells/Cell4")!.Owner);
        // A column of 21 points, from 10 pixels on one side of the middle to 10 on the other.
        var places = Enumerable.Range(-10, 21).Select(pixels => middle + new Vector2(0, pixels)).ToList();
        var pressed = places.ConvertAll(PointerDispatch.ItemAt);
        // Watches the pin for 1.6 seconds in steps of 0.1. At each point the same item must take
        // the click wherever the pin has moved.
        for (var i = 0; i < 16; i++)
        {
            Game.Rest(0.1f);
            Assert.Equal(pressed, places.ConvertAll(PointerDispatch.ItemAt));
        }
    }

    [Fact]
    public void A_fight_can_be_left_before_its_opponent_is_known()
    {
        Game.WinCampaign(3);
        Game.OpenMap();
        Game.BeginFight();
        // The clouds have to be gone before the back button is pressed, but the test doesn't wait
        // for the shop, as StartFight would.
        Game.Until(() => BattlefieldWindow.IsInstantiatedAndShown() && !CloudsManager.CloudsContinues);
        Game.Back();
        Game.Until(TwoButtonWindow.IsInstantiatedAndShown);
        Game.Rest(0.3f);
        Game.Click("Frame/Left");
        Game.SeeThrough();
        Game.Rest();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // at the latest when the preparation ends
    public void The_best_army_is_placed_at_a_press_or_by_itself(bool isPressed)
    {
        Game.WinCampaign(3);
        Game.OpenMap();
        StartFight();
        Game.Rest(2);
        var me =
            Locator.Require<IBattleController>().GetCurrentMatch()!.GetParticipants().GetLocalParticipantController()!.GetParticipant();
        var squad = BattlefieldWindow.instance.playerSquad;
        Assert.False(squad.bestButtonHighlight.ActiveSelf);

        // The highlight depends on the hand: it is off while the hand is empty, on after this
        // purchase and off again once the monster stands in the army.
        Game.Click(BattleShopWindow.instance.ShopMonsters[0]);
        Game.Rest();
        Assert.Single(me.GetHand());
        Assert.True(squad.bestButtonHighlight.ActiveSelf);

        if (isPressed)
            Game.Click(squad.bestButtonListener);
        else
            Game.Until(() => me.GetHand().Count == 0, frame: 0.1f);
        Game.Rest(2);
        Assert.Empty(me.GetHand());
        Assert.Single(me.GetArmy());
        Assert.False(squad.bestButtonHighlight.ActiveSelf);
    }

    [Fact]
    public void A_skipped_puzzle_wins_its_cell_and_pays_its_chest()
    {
        Game.WinCampaign(14);
        var gold = Gold;
        Game.OpenMap();
        SkipPuzzle(Game);
        Assert.Equal(new Cell(1, 2, 6), Module.CurrentCell);
        Assert.True(Gold > gold);
        AssertPinOn(6);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_last_win_brings_the_arena_and_every_screen_still_works()
    {
        Game.OpenMap(); // starts the idle chest before the profile is loaded again, from which the test reads its own record
        Game.WinCampaign(149);
        // The last win is made without a fight. One data manager serves as reader and writer of
        // the progress, and stubs stand in for trophies and statistics, so only progress and
        // rewards are written.
        var progress = new UserDataManager(null!, null!, new JourneyQuestService(), new DateTimeModule(), Stub.Of<ITrophyGetUserData>());
        var cells = new SectorMapCellsCollection(Locator.Require<IFightInfoDataProvider>().Cells);
        new ExternalFightController(
            progress, progress, cells, Stub.Of<ITrophyController>(), Stub.Of<IJourneyProgressStatisticController>()).ExternalWin();
        Game.CheckAgreement();
        Assert.True(ItemModule.instance.HasCustomizationItem(CustomizationType.Arena, "midnight"));

        // The win went through objects that the test built itself, so the game is started again to
        // read it from the profile.
        Game.Start();
        Game.OpenMap();
        Game.SeeThrough();
        // Without a next cell the pin stays on the last one, which shows as current and not as
        // beaten.
        AssertPinOn(10);
        Assert.False(Module.IsCanPlayNextLevels(1));
        Assert.True(Module.CurrentAveragePromote > 1);
        Game.Click("Area/Content/Place/Host/MapSectorWarlordPoint/Body");
        Assert.True(FlyText.IsActive);
        Game.Click("Buttons/Islands");
        Game.UntilShown<IslandsMapView>();
        Game.Click(IslandsMapView.instance.Transform.Child("Area/Content/Slot15")![0].Child("Touch")!);
        Game.Rest(3);
        Assert.IsType<SectorView>(ServedGame.TopWindow);
        // There is no next fight to show, and the request must still end on a usable screen.
        Module.ShowStartFight(fromMainWindow: true);
        Game.SeeThrough();
        Game.CheckAgreement();
    }

    [Fact]
    public void Everybody_who_asks_for_the_map_is_answered_also_while_the_clouds_are_locked()
    {
        var answers = 0;
        Game.Allow("clouds is locked");
        CloudsManager.ChangeLockedState(true);
        Module.ShowJourney(true, () => answers++);
        // Checked without a rest, so under locked clouds the answer has to come during the call
        // itself.
        Assert.Equal(1, answers);

        CloudsManager.ChangeLockedState(false);
        Module.ShowJourney(true, () => answers++);
        // Comes while the first request is still on its way; both callers must get their answer,
        // which makes three with the one before.
        Module.ShowJourney(true, () => answers++);
        Game.Rest(3);
        Assert.Equal(3, answers);
        Assert.IsType<SectorView>(ServedGame.TopWindow);
    }

    [Fact]
    public void A_broken_record_is_reported_and_never_overwritten()
    {
        Game.Allow("could not be converted");
        // The island is a text where a number belongs, so the record can't be read and the default
        // cell is used.
        Game.EditProfile(profile => profile.Bits["JourneyBit"] = new JsonObject { ["island"] = "third", ["levels_completed"] = 70 });
        Assert.Equal(Cell.Default, Module.CurrentCell);
        var stored = Game.StoredProfile().Bits["JourneyBit"]!.ToJsonString();
        Listen();
        Game.OpenMap();
        // Closing a dialog normally writes to the record. Here the stored text has to stay the
        // same to the letter.
        Module.ShowDialog(1);
        _closeDialog!();
        Game.Settle();
        Assert.Equal(stored, Game.StoredProfile().Bits["JourneyBit"]!.ToJsonString());
        Assert.Null(Game.StoredProfile().Bits["TrophyBit"]); // no trophy has been started by wins that aren't the player's
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the window is closed from outside
    public void A_claim_reports_each_of_its_moments_once(bool isTapped)
    {
        var story = new List<string>();
        var claim = new RewardClaimPresenter(Localization.instance);
        claim.PrepareForShow(
            Game.Receive("resource gold 50", "resource gems 2", "resource gold 70").ConvertAll(AbstractRewardInfo.ToAbstractRewardInfo),
            null, ignoreHolding: true);
        claim.ShowWindow(
            new RewardClaimActions(Tell("closed"), Tell("shown"), Tell("claiming"), Tell("closing")), true, false, Tell("hidden"));
        Game.Rest(2);
        if (isTapped)
            Game.ClaimRewards();
        else
            BankRewardWindow.instance.Close();
        Game.Rest(2);

        // The order of the four moments is fixed. The callback for hiding is left out because only
        // its count matters, which is checked next.
        Assert.Equal(["shown", "claiming", "closing", "closed"], story.Where(moment => moment != "hidden"));
        Assert.Single(story, "hidden");

        Action Tell(string moment) => () => story.Add(moment);
    }

    private static void AssertPinOn(int id)
    {
        // For the id 4 the cells 1 to 3 are beaten, 4 is current and 5 to 10 are not reached. The
        // pin itself may be at most one pixel off its cell.
        Assert.Equal(
            Enumerable.Range(1, 10).Select(i => i < id ? EFlagState.Beaten : i == id ? EFlagState.Current : EFlagState.NotReached),
            CellStates);
        var place = SectorView.instance.Transform.Child("Area/Content/Place")!;
        Assert.InRange(Vector2.Distance(
            ServedGame.PlaceOf(place.Child("Host")!.Owner), ServedGame.PlaceOf(place.Child($"Map/Sector/Cells/Cell{id}")!.Owner)), 0, 1);
    }

    private int Stored(string key)
    {
        // Changes reach the stored profile with a delay, so they have to settle before it is read.
        // The key must exist, or the cast throws.
        Game.Settle();
        return (int)Game.StoredProfile().Bits["JourneyBit"]![key]!;
    }

    /// <summary>Takes the places of tutorial and story; a dialog stays open until the test closes it.</summary>
    private void Listen()
    {
        _closeDialog = null;
        _triggers.Clear();
        Locator.Register(Stub.Of<ITutorialController>(("ReceiveTrigger", Heard(args => _triggers.Add((string)args[0]!)))));
        Locator.Register(Stub.Of<IJourneyDialogSystem>(("ShowDialog", Heard(args =>
        {
            _dialogs.Add((int)args[0]!);
            _closeDialog = (Action?)args[1];
        }))));

        // Turns a note into an answer for a stub: it gets the arguments of the call and returns
        // null.
        static Func<object?[], object?> Heard(Action<object?[]> note) => args =>
        {
            note(args);
            return null;
        };
    }

    /// <summary>
    /// Raises each friend in the collection within the stored profile. Fights can still be lost,
    /// which is why the loops above allow several tries.
    /// </summary>
    private void Strengthen() => Game.EditProfile(profile =>
    {
        foreach (var (_, friend) in profile.Bits["ArmyBit"]!["collection"]!.AsObject())
            friend!["promote_num"] = 40;
    });

    private void StartFight()
    {
        Game.BeginFight();
        // An impatient player starts one fight, too.
        Game.Click(ServedGame.PlaceOf(StartFightView.instance.Transform.Child("Frame/Fight")!.Owner));
        Game.Until(BattleShopWindow.IsInstantiatedAndShown, frame: 0.1f);
    }

    /// <summary>
    /// Plays the match by clicks, with a fixed seed. The player hangs on the Stepped event only
    /// during the match; if it were not taken off before the results are dismissed, it would go on
    /// clicking in the windows that follow.
    /// </summary>
    private void FightOnScreen()
    {
        StartFight();
        var player = new ClickingPlayer(Game.Hand, seed: 1, hasty: false, helped: true);
        Game.Stepped += player.Play;
        Game.Until(MatchCompletedWindow.IsInstantiatedAndShown, patience: 300, frame: 0.2f);
        Game.Stepped -= player.Play;
        Game.SeeThrough(until: SectorView.IsInstantiatedAndShown);
    }
}
