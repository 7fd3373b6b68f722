/*
 * Checks what happens to clicks that come too soon after another click or after a change of
 * window. A test brings the game to a screen, notes a point on the display and clicks there
 * through Tap, with the gaps taken from its inline data. The point stays fixed, so a later click
 * lands on whatever has come up there meanwhile. Most tests then pause and click again, to show
 * that a deliberate click still counts. Tap and Wait advance the game frame by frame, so the gaps
 * are in game time.
 */
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Puzzles;
using Tactorix.Meta.Tutorial.Puzzles.Seating;
using Tactorix.Player.Leagues;
using Tactorix.Startup.Emails;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Newcomers;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

/// <summary>Hasty players tap on while something else comes up under the pointer; quick ones click on what has just opened.</summary>
public sealed class QuickClickTests : ScreenTest
{
    [Theory]
    [InlineData(0.06f)]
    [InlineData(0.2f)]
    [InlineData(0.4f)]
    public void A_triple_click_on_play_does_not_begin_the_fight_of_the_puzzle(float between)
    {
        // The profile is changed before the main window is awaited, so that the hub comes up with
        // this tutorial state and Play leads to the puzzle.
        Game.EditProfile(profile =>
        {
            profile.Bit("TutorialBit", "")["newbie_step"] = 1;
            profile.Bit("TutorialBit", "")["newbie_complete"] = false;
        });
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        var at = ServedGame.PlaceOf(MainWindow.instance.Transform.Child("Interface/BottomRight/Play")!.Owner);

        for (var i = 0; i < 3; i++)
            Tap(at, between);
        // The surplus clicks of the triple have landed on this window. If one of them had counted,
        // seating would be over by the end of the pause.
        var board = Game.UntilShown<PuzzleWindow>().GetInChildren<SeatingBoard>(inactive: true)!;
        Game.Rest(1);
        Assert.True(board.IsSeating);

        Tap(at, between); // now it is meant
        Assert.False(board.IsSeating);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(0.65f)]
    public void A_slow_double_click_leaves_the_window_open_that_it_opens(float between)
    {
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        var gear = ServedGame.PlaceOf(MainWindow.instance.Transform.Child("Interface/TopRight/Counters/Settings")!.Owner);
        Tap(gear, between);
        // The second click belongs to the first and must be ignored. The full second after it
        // makes the third click a separate one, which closes the window.
        Tap(gear, 1);
        Assert.True(SettingsWindow.IsInstantiatedAndShown());

        Tap(gear, 1); // now it is meant
        Assert.False(SettingsWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void A_click_on_what_has_just_opened_counts_at_once()
    {
        Game.UntilShown<MainWindow>();
        Game.Rest(2);
        // The counterpart to the other tests: there is no rest between a window being shown and
        // the click on its content, so a guard that ignored all early clicks would fail here.
        Game.Click("Interface/BottomLeft/Tiles/Heroes");
        Game.UntilShown<MetaWindow>();
        Game.Click("Friend1");
        Game.UntilShown<MonsterInfoWindow>();
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.45f)]
    [InlineData(0.65f)]
    [InlineData(1)]
    public void Tapping_from_card_to_card_costs_nothing_until_the_player_pauses(float between)
    {
        // With gems in hand, a paid card could be opened by mistake, so a count that stops at the
        // free cards is not due to an empty wallet.
        Game.Grant("resource", "gems", 500);
        var cards = Game.DealCards(place: 3).Cards.ToList();
        var free = LeagueModule.instance.GetCurrentLeague()!.GetFreeRewardCountByPlace(3);
        foreach (var card in cards)
            Tap(ServedGame.PlaceOf(card.Owner), between);
        Assert.Equal(free, cards.Count(card => !card.canOpen));

        // Counts from the end of the deal, where cards are still closed once the free ones are
        // used up. After a pause, each tap opens exactly one more.
        for (var paid = 1; paid <= 2; paid++)
        {
            Game.Rest(1);
            Tap(ServedGame.PlaceOf(cards[^paid].Owner), between);
            Assert.Equal(free + paid, cards.Count(card => !card.canOpen));
        }
    }

    [Fact]
    public void A_double_click_on_sign_in_leaves_the_answer_to_be_read()
    {
        Game.UntilShown<MainWindow>();
        LoginUserWindow.openLoginWindow(OpenLoginWindowState.LOGIN);
        var window = Game.UntilShown<LoginUserWindow>();
        Game.Rest(2);
        var button = ServedGame.PlaceOf(window.Transform.Child("Frame/Login/Go")!.Owner);
        Tap(button, 0.2f);
        // The test sets the error itself, between the two clicks, so the second click hits a
        // message that is only just there and must not dismiss it.
        window.UpdateProgressState(true, "No", SupportStates.ERROR);
        Tap(button, 0.2f);
        Assert.Equal(SupportStates.ERROR, window.curState);

        Game.Rest(1);
        Tap(button, 0.2f);
        Assert.Equal(SupportStates.OK, window.curState);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.65f)]
    public void A_double_click_on_open_all_leaves_the_cards_to_be_seen(float between)
    {
        var cards = Game.DealCards(place: 3);
        var at = ServedGame.PlaceOf(cards.Transform.Child("Canvas/OpenAll")!.Owner);
        // One tap opens the cards; the other three must neither close the window nor move on from
        // it.
        for (var i = 0; i < 4; i++)
            Tap(at, between);
        Assert.Same(cards, ServedGame.TopWindow);

        Game.Rest(1);
        Game.Click("Canvas/Next");
        Game.UntilGone<MultichestWindow>();
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.45f)]
    [InlineData(0.65f)]
    [InlineData(0.9f)]
    public void Collecting_errands_does_not_lead_away_to_the_next_one(float between)
    {
        // The value is discarded: the property is read for its effect, before the quest module is
        // used.
        _ = Game;
        var errands = QuestUtils.QuestModule!.GetActiveQuestsByMetatype(QuestMetatype.Weekly);
        Game.Advance(errands[0]);
        Game.Advance(errands[1]);
        var window = Game.OpenQuests();
        var button = ServedGame.PlaceOf(window.Rows[0].Transform.Child("Note/Button")!.Owner);
        // Two errands are ready, so five taps are more than collecting needs. The surplus ones
        // fall on a button that would now lead to the next errand.
        for (var i = 0; i < 5; i++)
            Tap(button, between);
        Assert.True(errands[0].IsCollected && errands[1].IsCollected);
        Assert.Same(window, ServedGame.TopWindow);

        Game.Rest(1.2f);
        Tap(button, between);
        Game.Rest(3);
        Assert.NotSame(window, ServedGame.TopWindow);
    }

    [Theory]
    [InlineData(0.04f)]
    [InlineData(0.16f)]
    [InlineData(0.24f)]
    [InlineData(0.36f)]
    [InlineData(0.8f)]
    [InlineData(0.16f, true)]
    public void However_long_the_tap_that_ends_a_lesson_takes_the_shop_it_speaks_of_stays_open(float held, bool hadClosedIt = false)
    {
        // Taking "refresh" out of the recorded tutorials lets that lesson run again.
        Game.EditProfile(profile =>
        {
            profile.Bit("TutorialBit", "")["newbie_step"] = 2;
            profile.Bit("TutorialBit", "")["newbie_complete"] = false;
            profile.Bit("TutorialBit", "")["tutorials"]!.AsObject().Remove("refresh");
        });
        Game.UntilShown<MainWindow>();
        Game.Click("Interface/BottomRight/Play");
        Game.UntilShown<BattleShopWindow>();
        // The trigger is handed to the controller directly, so the lesson starts without a round
        // being played.
        Locator.Require<ITutorialController>().ReceiveTrigger(
            TutorialTriggers.PhaseStarted + "_Prepare", new Dictionary<string, string> { ["mode_id"] = "7", ["round"] = "2" });
        var board = new Vector2(Screen.Width / 2f, Screen.Height * 0.6f);
        // In this case the player closes the shop before the lesson gets going, and it still has
        // to be open once the lesson has ended.
        if (hadClosedIt)
            Tap(board, 0.5f);
        Assert.Equal(!hadClosedIt, BattleShopWindow.IsInstantiatedAndShown());
        Game.Until(() => Newcomer.Place == "refresh-3");
        Game.Rest();

        // Press and release are separate here so that the length of the hold can vary; the one tap
        // ends the lesson but must not also close the shop behind it.
        Game.Hand.Press(board);
        Wait(held);
        Game.Hand.Release();
        Wait(2);
        Assert.Equal("", Newcomer.Place);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());

        Tap(board, 1); // now it is meant
        Assert.False(BattleShopWindow.IsInstantiatedAndShown());
    }

    [Theory]
    [InlineData(0.08f)]
    [InlineData(0.2f)]
    [InlineData(0.4f)]
    [InlineData(0.4f, 0.5f)] // a slow machine
    public void A_double_click_on_the_basket_is_one_click(float between, float frame = 0.02f)
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Classic);
        Game.UntilShown<BattleShopWindow>();
        Wait(1);
        var basket = ServedGame.PlaceOf(BattlefieldWindow.instance.shopFrame.shopButton.Owner);
        // The match starts with the shop open, so the first double click closes it and the second
        // opens it. Were both clicks of a pair to count, the state would end up unchanged.
        foreach (var opens in (bool[])[false, true])
        {
            Tap(basket, between, frame);
            Tap(basket, 1, frame);
            Wait(1);
            Assert.Equal(opens, BattleShopWindow.IsInstantiatedAndShown());
        }
    }

    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.4f)]
    [InlineData(0.65f)]
    public void A_double_click_on_the_gear_of_a_match_is_one_click(float between)
    {
        Game.Settle();
        QuickMatch.OnDevice(ModeType.Classic);
        Game.UntilShown<BattleShopWindow>();
        Wait(1);
        var gear = ServedGame.PlaceOf(BattlefieldWindow.instance.settingsButton.Owner);
        // The settings start closed, so the expected order is the reverse of the basket's.
        foreach (var opens in (bool[])[true, false])
        {
            Tap(gear, between);
            Tap(gear, 1);
            Assert.Equal(opens, BattleSettingsWindow.IsInstantiatedAndShown());
        }
    }

    /// <summary>A click, and the rest of the time until the next one.</summary>
    private void Tap(Vector2 at, float between, float frame = 0.02f)
    {
        Game.Hand.Click(at);
        Wait(between, frame);
    }

    /// <summary>
    /// Steps until the time has passed and the hand has finished its click, so a wait may last
    /// longer than asked. It also overshoots by up to a frame: 0.4 seconds in frames of 0.5 takes
    /// at least one whole step of 0.5.
    /// </summary>
    private void Wait(float seconds, float frame = 0.02f)
    {
        for (var passed = 0f; passed < seconds || !Game.Hand.IsIdle; passed += frame)
            Game.Step(frame);
    }
}
