/*
 * Checks that clicks during a lesson reach what the lesson frames and nothing else, and that
 * careless clicks do not leave a newcomer stuck. Open brings the game to the screen that a lesson
 * needs, and Begin then installs one of its steps and gives every button found a trigger that Ear
 * notes in _pressed. State adds the top window and the battle shop, for changes made without a
 * button. The newcomer tests start an untouched game instead, let Newcomer play it and disturb it
 * at chosen moments.
 */
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Config.Tutorials;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Journey.Fights;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Dialogs;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Tools.Monkeys;
using Tactorix.Tools.Newcomers;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Screens.Tests;

/// <summary>Players click where somebody speaks, on what he hides, and beside it, to hear on.</summary>
public sealed class LessonPressTests : ScreenTest
{
    /// <summary>
    /// Filled by Ear and never cleared: the first press on a wrong place fails the test, so the
    /// list is known to be empty when the framed target is finally clicked.
    /// </summary>
    private readonly List<string> _pressed = [];
    /// <summary>
    /// Read by NewGame, so the newcomer tests set it before they touch Game.
    /// </summary>
    private bool _isNewcomer;

    /// <summary>
    /// Each row gives the lesson, the number of its step counted from one, and the width and height
    /// of the screen. The shapes differ because the layout decides what lies under the speaker and
    /// the frame.
    /// </summary>
    [Theory]
    [InlineData("first_hub", 2, 1280, 720)]
    [InlineData("first_hub", 4, 1280, 800)]
    [InlineData("to_shop", 1, 960, 720)]
    [InlineData("first_summon", 1, 1280, 800)]
    [InlineData("first_summon", 1, 960, 720)]
    [InlineData("to_friends", 1, 1280, 720)]
    [InlineData("first_promotion", 1, 960, 720)]
    [InlineData("first_defeat", 2, 1280, 720)]
    [InlineData("refresh", 3, 1280, 720)]
    [InlineData("refresh", 3, 960, 720)]
    [InlineData("slot", 1, 1280, 800)]
    [InlineData("ranked", 2, 1280, 800)]
    [InlineData("first_forge", 1, 1280, 720)]
    [InlineData("modes", 1, 960, 720)]
    public void A_tap_that_hears_a_lesson_out_presses_nothing(string lesson, int number, int width, int height)
    {
        // The size is set before any screen opens, so that the layout is made for it.
        var screen = (HeadlessHost)Game.Host;
        (screen.Width, screen.Height) = (width, height);
        Open(lesson);
        var step = Locator.Require<ITutorialDataProvider>().GetTutorials().First(row => row.Id == lesson).Steps[number - 1];
        var before = State;
        Begin(step);
        // The first target that can be found is the framed one; null means that the step frames
        // nothing.
        var shown = step.Actions.OfType<TutorialAction>().Select(action => action.Target?.Find()).FirstOrDefault(target => target != null);
        // Collects every place worth trying: the buttons, less those where a click would hit the
        // framed target, plus the speaker and his bubble, which cover other things.
        var places = Pressable.FindAll().ConvertAll(button => button.At);
        if (shown != null)
            places.RemoveAll(at => PointerDispatch.ItemAt(at).Live() is { } hit && ServedGame.IsWithin(hit, shown));
        if (SceneItem.FindNode<AnimatedDialogElement>().Live() is { Owner.ActiveInHierarchy: true } speaker)
            places.AddRange(
                new[] { "SpeakersPlace/Speaker", "BubblesPlace/Bubble" }.Select(part => ServedGame.PlaceOf(speaker.Transform.Child(part)!.Owner)));
        // The step begins anew for each place, since the click before may have ended it. Even
        // places get one click, odd ones two, and every third is held for half a second: place 3
        // gets two long presses, place 4 a single short one.
        foreach (var (i, at) in places.Index())
        {
            Begin(step);
            for (var click = 0; click <= i % 2; click++)
            {
                Game.Hand.Press(at);
                Game.Rest(i % 3 == 0 ? 0.5f : 0.05f, 0.05f);
                Game.Hand.Release();
                Game.Rest(0.15f, 0.05f);
            }
            Game.Rest(0.5f);
            Assert.True(_pressed.Count == 0 && State == before, $"A click at {at}, on {PointerDispatch.ItemAt(at)?.Path}, presses a button");
        }
        // Without a target there is no button that the step wants pressed.
        if (shown == null)
            return;
        // The counter-check: a click on the target must be heard, which also proves that the ear
        // works and the silence before meant something.
        Begin(step);
        Game.Click(shown);
        Game.Rest(0.5f);
        Assert.NotEmpty(_pressed);
    }

    [Fact]
    public void Whoever_clicks_beside_the_shop_of_the_first_match_as_it_opens_is_still_shown_whom_to_invite()
    {
        _isNewcomer = true;
        var newcomer = new Newcomer(Game, Habit.None, _ => { });
        // The first round opens its shop without a battle before it. For the later ones the
        // newcomer plays on in slices of 0.05 seconds until the battle phase, so that the test
        // takes over before the shop opens.
        foreach (var round in (int[])[1, 2, 3])
        {
            while (round > 1 && Phase != PhaseType.Battle)
                newcomer.Walk(TimeSpan.FromSeconds(0.05f));
            Game.Until(BattleShopWindow.IsInstantiatedAndShown);
            // Beside the shop, in the middle of the board. The shop must stay open and the frame
            // be visible after the rest.
            Game.Click(new Vector2(Screen.Width / 2f, Screen.Height * 0.6f));
            Game.Rest(3);
            Assert.True(BattleShopWindow.IsInstantiatedAndShown());
            Assert.True(SceneItem.FindNode<TutorialHighlightElement>().Live()?.IsShown);
        }

        BattleShopWindow.HideBattleShopWindow(); // however that has happened
        Game.Rest(2);
        Game.Click(ServedGame.PlaceOf(BattlefieldWindow.instance.shopFrame.shopButton.Owner)); // behind the speaker
        Game.Rest(2);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());
        newcomer.Walk(TimeSpan.FromMinutes(10));
        Assert.Equal("", Newcomer.Place);
    }

    [Fact]
    public void Whoever_clicks_the_gear_just_before_a_lesson_opens_the_shop_goes_on()
    {
        _isNewcomer = true;
        Game.Until(BattlefieldWindow.IsInstantiatedAndShown);
        // Calls the button's handler directly as each preparation starts, so the click counts
        // whatever covers the button at that moment.
        Locator.Require<IBattleController>().GetCurrentMatch()!.GetTurnController().OnPhaseStarted += phase =>
        {
            if (phase.PhaseType == PhaseType.Prepare)
                BattlefieldWindow.instance.settingsButton.onClick!.Invoke();
        };
        new Newcomer(Game, Habit.None, _ => { }).Walk(TimeSpan.FromMinutes(10));
        Assert.Equal("", Newcomer.Place);
    }

    [Fact]
    public void Whoever_buys_as_soon_as_the_shop_of_the_first_match_opens_goes_on()
    {
        _isNewcomer = true;
        var newcomer = new Newcomer(Game, Habit.None, _ => { });
        // Short slices again, to stop as soon as the battle begins. The card is then clicked
        // without any rest after the shop appears, while the lesson is still getting under way.
        while (Phase != PhaseType.Battle)
            newcomer.Walk(TimeSpan.FromSeconds(0.05f));
        Game.Until(BattleShopWindow.IsInstantiatedAndShown);
        Game.Click("Edge/Panel/Card3/Touch");
        newcomer.Walk(TimeSpan.FromMinutes(10));
        Assert.Equal("", Newcomer.Place);
    }

    [Fact]
    public void On_a_slow_machine_too_the_first_match_shows_whom_to_invite()
    {
        _isNewcomer = true;
        var newcomer = new Newcomer(Game, Habit.None, _ => { });
        foreach (var round in (int[])[1, 2, 3])
        {
            while (round > 1 && Phase != PhaseType.Battle)
                newcomer.Walk(TimeSpan.FromSeconds(0.05f));
            // A frame of 0.34 seconds means about three a second, so the following rest of 3
            // seconds has only some nine frames in which the highlight can appear.
            Game.Until(BattleShopWindow.IsInstantiatedAndShown, frame: 0.34f);
            Game.Rest(3, 0.34f);
            Assert.True(SceneItem.FindNode<TutorialHighlightElement>().Live()?.IsShown, $"Nobody is framed in round {round}");
        }
    }

    [Fact]
    public void The_pin_that_stands_in_the_frame_of_the_first_cell_can_be_pressed()
    {
        Game.OpenMap();
        Game.SeeThrough();
        // Index 1 is the second step of the lesson, put up directly on the open map.
        Begin(Locator.Require<ITutorialDataProvider>().GetTutorials().First(row => row.Id == "first_cell").Steps[1]);
        Game.Click("Place/Host/MapSectorWarlordPoint/Body");
        Game.UntilShown<StartFightView>();
    }

    [Fact]
    public void Whoever_scrolls_the_friend_away_whom_a_lesson_frames_is_free_until_he_is_back()
    {
        Open("to_pleat");
        Begin(Locator.Require<ITutorialDataProvider>().GetTutorials().First(row => row.Id == "to_pleat").Steps[0]);
        Assert.True(IsFramed());
        // Twelve notches one way move the friend out of sight, and 24 back are more than enough to
        // return him, so the list ends at its limit and not halfway.
        foreach (var (notches, framed) in ((int, bool)[])[(-12, false), (24, true)])
        {
            Game.Hand.MoveTo(new Vector2(Screen.Width / 2f, Screen.Height / 2f));
            for (var notch = 0; notch < Math.Abs(notches); notch++)
            {
                ((HeadlessHost)Game.Host).Scroll(new(0, Math.Sign(notches)));
                Game.Rest(0.3f, 0.05f);
            }
            Game.Rest();
            Assert.Equal(framed, IsFramed());
            // A point near the edge of the screen, outside the frame. It is blocked only while the
            // friend is framed; once he is gone the player must be free to click there.
            Assert.Equal(framed, RaycastMask.Blocks(new(Screen.Width / 2f, 5)));
        }
        Game.Click("Friend1");
        Game.UntilShown<MonsterInfoWindow>();

        static bool IsFramed() => SceneItem.FindNode<TutorialHighlightElement>().Live() is { IsShown: true };
    }

    /// <summary>
    /// Null until a match runs. Loops that compare it with Battle then simply go on walking.
    /// </summary>
    private static PhaseType? Phase =>
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetTurnController().GetCurrentPhase().PhaseType;

    /// <summary>What buildings and the board change, which have no buttons.</summary>
    private static (string?, bool) State => (ServedGame.TopWindow.Live()?.Name, BattleShopWindow.IsInstantiatedAndShown());

    private protected override ServedGame NewGame() => new() { IsTester = !_isNewcomer };

    /// <summary>
    /// Lessons without a case of their own stay on the main window. The promotion lesson builds on
    /// "to_pleat" by calling this method again, then opens the first friend.
    /// </summary>
    private void Open(string lesson)
    {
        Game.UntilShown<MainWindow>();
        Game.Rest();
        switch (lesson)
        {
            case "first_summon":
                Game.Click("Interface/BottomLeft/Tiles/Shop");
                Game.UntilShown<BankWindow>();
                break;
            case "to_pleat":
                Game.Click("Interface/BottomLeft/Tiles/Heroes");
                Game.UntilShown<MetaWindow>();
                break;
            case "first_promotion":
                Open("to_pleat");
                Game.Click("Friend1");
                Game.UntilShown<MonsterInfoWindow>();
                break;
            case "first_forge":
                Game.OpenForge();
                break;
            case "refresh" or "slot":
                var matches = Locator.Require<ITutorialMatchController>();
                matches.GetModeSelector().SetModeId(7);
                new BattleLauncher().OnStartFight(new TutorialMatchType(matches), 7, showLobby: false, matchStartedAction: null);
                Game.UntilShown<BattleShopWindow>();
                // Paused once the shop is there, because trying all the places takes longer than a
                // preparation might last, and a change of phase would alter State.
                matches.GetMatchPauseController()!.Pause();
                break;
        }
        Game.Rest();
    }

    /// <summary>Puts one step in place of all lessons, and lets the player read it.</summary>
    private void Begin(ITutorialStepData step)
    {
        // Stops the step that is still running, as this method is called again and again within
        // one test.
        Locator.Require<ITutorialController>().Reset();
        var root = SceneItem.FindNode<TutorialRoot>()!;
        // The second step waits for a trigger that is not sent, so the lesson stays active after
        // the tried step ends. Being repeatable, it can start anew for each place.
        root.SetEditorTutorialGetter(() => new TutorialData
        {
            Id = "tried",
            Steps = [step, new TutorialStepData("never", false, [])],
            Conditions = [],
            StartTrigger = TutorialTriggers.StartGame,
            RewardId = "",
            IsRepeatable = true,
            IsFinal = false,
            Unlock = new BinaryUnlock("", ""),
        });
        root.InitializeTutorial();
        root.SetEditorTutorialGetter(null);
        // Wrapped only after the lesson has started, so that the presses that follow pass through
        // the ear on their way to the controller.
        Locator.Register<ITutorialController>(new Ear(Locator.Require<ITutorialController>(), _pressed));
        var buttons = new List<ITutorialButtonClickListener>();
        // Reaches the buttons that exist now; a window opened later has none with this trigger.
        SceneItem.FindNodes(buttons);
        buttons.ForEach(button => button.AddTutorialTrigger(Ear.Press));
        // Gives the speaker and the frame time to appear before anything is clicked.
        Game.Rest(1.5f);
    }

    /// <summary>Hears of every click that a button takes.</summary>
    private sealed class Ear(ITutorialController lessons, List<string> pressed) : ITutorialController
    {
        public const string Press = "pressed";

        public bool IsTutorialActive => lessons.IsTutorialActive;

        /// <summary>
        /// Notes the press and still passes it on, as it does every trigger, so the lesson behaves
        /// as it would without a listener.
        /// </summary>
        public void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null)
        {
            if (trigger == Press)
                pressed.Add(trigger);
            lessons.ReceiveTrigger(trigger, parameters);
        }

        public void Reset() => lessons.Reset();

        /// <summary>
        /// Left to the real controller, since which presses a lesson swallows is the very thing
        /// under test.
        /// </summary>
        public bool TakesPress(SceneItem? at) => lessons.TakesPress(at);
    }
}
