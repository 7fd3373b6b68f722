/*
 * Runs tutorial actions against a running game and checks what they do to windows, matches, input
 * and gold. Make turns attributes into JSON and has the game's own factory build an action. A test
 * then either passes it to Running, which executes it, runs checks and disposes it, or packs it
 * into steps for Teach, which installs one lesson and starts it. Lessons move on when Tutorials
 * receives a step's end trigger, whether sent by the test, by a click or by a timer. Game advances
 * the frames, so checks follow a step or a rest.
 */
using System.Numerics;
using System.Text.Json;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;
using Tactorix.Battle.View.Hand;
using Tactorix.Config.Currencies;
using Tactorix.Config.Tutorials;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Journey.Story;
using Tactorix.Match;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Dialogs;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

/// <summary>What lessons do to the real game.</summary>
public sealed class LessonActionTests : ScreenTest
{
    private const string Friends = "Interface/WindowRoot/WindowManager/MainWindow/Interface/BottomLeft/Tiles/Heroes";
    private const string Shop = "Interface/WindowRoot/WindowManager/MainWindow/Interface/BottomLeft/Tiles/Shop";

    private static int Gold => UserResourceModule.instance.GetResourceCount(ResourceType.gold);

    /// <summary>
    /// Throws when no hand exists, so use it only while a lesson shows one; tests for absence call
    /// FindNode themselves.
    /// </summary>
    private static SceneItem Hand => SceneItem.FindNode<TutorialHandElement>()!.Owner;

    [Fact]
    public void The_hand_points_at_the_only_thing_that_can_be_pressed()
    {
        Game.Rest();
        // One object serves three actions: each reads the attributes it knows from the same JSON.
        var target = new { RelativePosition = new { Path = Friends }, Scale = new { x = 1, y = 1, z = 1 } };
        Teach(Step("pressed",
            Make(TutorialActionType.ShowHand, target), Make(TutorialActionType.ShowHighlight, target),
            Make(TutorialActionType.LimitedArea, target),
            Make(TutorialActionType.AddTemporaryTrigger, new { ObjectPath = Friends, Trigger = "pressed" })));
        Game.Rest();
        Assert.True(Vector2.Distance(ServedGame.PlaceOf(SceneItem.Find(Friends)!), ServedGame.PlaceOf(Hand)) < 40);

        // The shop lies outside the limited area, so this click must be swallowed and the main
        // window stay focused. The next click hits the target, whose temporary trigger ends the
        // only step and with it the lesson.
        Game.Click(ServedGame.PlaceOf(SceneItem.Find(Shop)!));
        Game.Rest();
        Assert.True(MainWindow.IsInstantiatedAndFocused());
        Game.Click(ServedGame.PlaceOf(SceneItem.Find(Friends)!));
        Game.UntilShown<MetaWindow>();
        Assert.False(Tutorials.IsTutorialActive);
        Assert.False(RaycastMask.IsEnabled);
        Assert.Null(SceneItem.FindNode<TutorialHandElement>());
        Assert.Null(SceneItem.FindNode<TutorialHighlightElement>());
    }

    [Fact]
    public void A_target_that_is_hidden_or_covered_hides_the_hand_and_frees_the_player()
    {
        Game.Rest();
        var target = new { RelativePosition = new { Path = Friends }, Scale = new { x = 1, y = 1, z = 1 } };
        // No one sends "never", so the step lasts for the whole test and only the state of the
        // target can change the hand.
        Teach(Step("never", Make(TutorialActionType.ShowHand, target), Make(TutorialActionType.LimitedArea, target)));
        Game.Step();
        // The other windows stay open, so the target is still active and merely covered. The hand
        // must lose its picture while its own node lives on, which is why the path can still be
        // read.
        WindowManager.ShowWindow(nameof(ChangeNameWindow), hide_other_windows: false);
        Game.UntilShown<ChangeNameWindow>();
        Game.Rest();
        Assert.Null(SceneItem.Find(Hand.Path + "/Picture"));
        Game.Click("Frame/Close");
        Game.Until(MainWindow.IsInstantiatedAndFocused);
        Game.Rest();
        Assert.NotNull(SceneItem.Find(Hand.Path + "/Picture"));

        var friends = SceneItem.Find(Friends)!;
        // This time the target itself is switched off. The limited area must then let go, or the
        // player would be stuck: the click on the shop has to lead away from the main window.
        friends.SetActive(false);
        Game.Rest();
        Assert.Null(SceneItem.Find(Hand.Path + "/Picture"));
        Game.Click(ServedGame.PlaceOf(SceneItem.Find(Shop)!));
        Game.Until(() => !MainWindow.IsInstantiatedAndFocused());
        // Switched on again while the player is elsewhere, so the hand has to return by itself
        // once the main window is back.
        friends.SetActive(true);
        WindowSwitcher.GoToMainWindow(showFade: false, showClouds: false);
        Game.Until(MainWindow.IsInstantiatedAndFocused);
        Game.Rest();
        Assert.NotNull(SceneItem.Find(Hand.Path + "/Picture"));
    }

    [Fact]
    public void A_present_is_given_once_whatever_happens()
    {
        Game.Rest();
        var before = Gold;
        // A function and not a list, because the lesson is taught again after the restart and
        // needs actions made by the factory that is registered by then.
        List<ITutorialStepData> Steps() =>
        [
            Step("window_focused_MainWindow", Make(TutorialActionType.LifetimeAction, new { lifetime = 100 })),
            Step("go", Make(TutorialActionType.AddTutorialRewards, new { RewardId = "first_match" })) with { CheckPoint = true },
            Step("on") with { CheckPoint = true },
            Step("end"),
        ];
        Teach([.. Steps()]);
        var counter = MainWindow.instance.GetInChildren<AutoResourceContainer>()!;
        // Ends the first step, so that the second one hands out the reward. For ten frames the
        // counter must still show the old sum, or it would give the present away before its window
        // is there.
        Tutorials.ReceiveTrigger("window_focused_MainWindow");
        for (var frame = 0; frame < 10; frame++)
        {
            Assert.Equal($"{before}", counter.ResourceCount_TF.Text); // while the window comes
            Game.Step();
        }
        Game.UntilShown<BankRewardWindow>();
        var given = Gold - before;
        Assert.True(given > 0);
        // The counter in the reward window also starts from the old sum, although the wallet
        // already holds the new one.
        Assert.Equal(before, BankRewardWindow.instance.GetInChildren<AutoResourceContainerCNVS>()!.DisplayedCount);
        Tutorials.ReceiveTrigger("go");
        Game.Settle();
        Game.CheckAgreement();

        // After the restart the same lesson resumes from its checkpoint and is played to the end.
        // The lesson's own reward is the same "first_match", so a second payment from either the
        // step or the ending would show in the final sum.
        Game.Restart();
        Teach([.. Steps()]);
        Assert.True(Tutorials.IsTutorialActive);
        Tutorials.ReceiveTrigger("on");
        Tutorials.ReceiveTrigger("end");
        Game.Settle();
        Game.CheckAgreement();
        Assert.Equal(before + given, Gold);
    }

    [Fact]
    public void A_patient_hand_comes_and_goes()
    {
        Game.Rest();
        // The hand appears after 2 seconds and stays for 3, then the cycle begins again. The
        // highlight has only the delay and stays once it is there.
        var target = new
        {
            RelativePosition = new { Path = Friends }, Scale = new { x = 1, y = 1, z = 1 },
            _delayForHandAppearance = 2, _timeToShowHand = 3, delayForAppearance = 2,
        };
        var (hand, frame) = (Make(TutorialActionType.ShowHandWithTimer, target), Make(TutorialActionType.ShowHighlightWithTimer, target));
        foreach (var action in (ITutorialAction[])[hand, frame])
            action.Execute();
        // The rests add up to 1, 3, 5.5 and 7.5 seconds. The hand comes at 2, goes at 5 and comes
        // again at 7, which gives hidden, shown, hidden, shown.
        Assert.Equal([false, true, false, true], new[] { 1f, 2, 2.5f, 2 }.Select(seconds =>
        {
            Game.Rest(seconds);
            return SceneItem.FindNode<TutorialHandElement>() != null;
        }));
        Assert.NotNull(SceneItem.FindNode<TutorialHighlightElement>());
        // The highlight is started again and disposed before its 2 seconds are over. The rest of 5
        // seconds would reveal a timer that outlives its action.
        frame.Dispose();
        frame.Execute();
        hand.Dispose();
        frame.Dispose();
        Game.Rest(5);
        Assert.Null(SceneItem.FindNode<TutorialHandElement>());
        Assert.Null(SceneItem.FindNode<TutorialHighlightElement>());
    }

    [Fact]
    public void A_match_is_prepared_and_steered()
    {
        Game.Rest();
        var matches = Locator.Require<ITutorialMatchController>();
        var provider = Locator.Require<IFightMatchTypeProvider>();
        // The mode holds only while the action runs; disposing it brings back mode 1, as the next
        // check shows.
        Running(Make(TutorialActionType.SetTutorialMode, new { ModeId = 3 }), () => Assert.Equal(3, matches.GetModeSelector().GetModeId()));
        Assert.Equal(1, matches.GetModeSelector().GetModeId());
        // Kept to prove that disposing the action restores the very same instance, not just an
        // equal one.
        var usual = provider.GetMatchType();
        Running(Make(TutorialActionType.ChangeFightBattleType, new { MatchType = "Tutorial" }), () =>
            Assert.IsType<TutorialMatchType>(provider.GetMatchType()));
        Assert.Same(usual, provider.GetMatchType());
        // An unknown match type is refused when the action is made, so a wrong lesson fails before
        // it is executed.
        Assert.Throws<ArgumentException>(() => Make(TutorialActionType.ChangeFightBattleType, new { MatchType = "chess" }));

        // The enemy's name is a text key, so the participant must carry the translated "Miss
        // Tiffin".
        var players = new
        {
            Player = new { Name = "Pip", WarlordId = "brockwyn" },
            Enemies = new[] { new { Name = "#lesson_player_tiffin", WarlordId = "brockwyn" } },
        };
        Running(Make(TutorialActionType.SetPlayersData, players), () =>
        {
            Assert.Equal(
                "Miss Tiffin",
                Locator.Require<ILocalParticipantsInfoProvider>().GetParticipant(1).GetNameBitForLocalParticipant("").playerName);
            // The match has to start inside the callback, while the players' data is still in
            // force. It runs on after the action is disposed, and the rest of the test steers it.
            new BattleLauncher().OnStartFight(new TutorialMatchType(matches), 1, showLobby: false, matchStartedAction: null);
            Game.UntilShown<BattleShopWindow>();
        });
        var match = Locator.Require<IBattleController>().GetCurrentMatch()!;
        Assert.Contains(match.GetParticipants().GetParticipantControllers(), other => other.GetParticipant().GetUid() == "remote_player_0");

        Assert.False(matches.GetMatchPauseController()!.IsPaused);
        Running(Make(TutorialActionType.PauseMatch), () =>
        {
            Assert.True(matches.GetMatchPauseController()!.IsPaused);
            Game.Rest(60); // longer than a preparation
            Assert.Equal(PhaseType.Prepare, match.GetTurnController().GetCurrentPhase().PhaseType);

            // Nobody may leave this match, but close what is open.
            BattleMonsterInfo.TryShowBattleMonsterInfo(match.GetModeDataProvider(), fromShop: false, () => { });
            Game.Rest();
            Assert.True(BattleMonsterInfo.IsInstantiatedAndShown());
            Game.Back();
            Game.Rest();
            Assert.False(BattleMonsterInfo.IsInstantiatedAndShown());
            Game.Back();
            Game.Rest();
            Assert.False(TwoButtonWindow.IsInstantiatedAndShown());
        });
        // Leaves the shop closed, which the next check needs: a click on the shop button would
        // open it if it were not locked.
        Running(Make(TutorialActionType.CloseShop), () => Game.Until(() => !BattleShopWindow.IsInstantiatedAndShown()));
        Running(Make(TutorialActionType.LockShop), () =>
        {
            Game.Click(BattlefieldWindow.instance.shopFrame.shopButton);
            Game.Rest();
            Assert.False(BattleShopWindow.IsInstantiatedAndShown());
            // The lock binds the player, not the lesson: OpenShop must work while LockShop is
            // still in force.
            Running(Make(TutorialActionType.OpenShop), () => Game.UntilShown<BattleShopWindow>());
        });
        Running(Make(TutorialActionType.LockUnitDrag), () => Game.Step());
        // The hint is aimed at a cell by its path, and the bubble's place must match the cell's to
        // within 2 units.
        var bench = SceneItem.FindNode<HandCellElement>()!.Owner;
        Running(Make(TutorialActionType.ShowDialogHint, new { TextKey = "#lesson_place", RelativePosition = new { bench.Path } }), () =>
        {
            Game.Step();
            var bubble = SceneItem.FindNode<DialogElement>()!.Owner;
            Assert.True(Vector2.Distance(ServedGame.PlaceOf(bench), ServedGame.PlaceOf(bubble)) < 2);
        });
        Running(Make(TutorialActionType.SkipPreparePhase), () =>
            Game.Until(() => match.GetTurnController().GetCurrentPhase().PhaseType != PhaseType.Prepare));
    }

    [Fact]
    public void Screens_are_opened_filled_and_left()
    {
        Game.Rest();
        Running(Make(TutorialActionType.ShowWindow, new { windowName = nameof(ChangeNameWindow) }), () =>
            Game.UntilShown<ChangeNameWindow>());
        Game.Rest();
        // The action fills in a name by itself. Typing afterwards must replace that name, not add
        // to it, hence the exact "Pip".
        Running(Make(TutorialActionType.SetPlayerName), () => Game.Step());
        Assert.NotEmpty(ChangeNameWindow.instance.Field.Value);
        Game.Type("Pip");
        Assert.Equal("Pip", ChangeNameWindow.instance.Field.Value);
        Running(Make(TutorialActionType.HideWindow, new { windowName = nameof(ChangeNameWindow) }), () =>
            Game.Until(() => !ChangeNameWindow.IsInstantiatedAndShown()));
        Running(Make(TutorialActionType.SetBankWindowTab, new { page = "SummonMonsters" }), () =>
            Assert.True(BankWindow.instance.PageIsActive(BankVisualUtils.Page.SummonMonsters)));
        // Checked after Running has disposed the action: this setting outlasts its action, unlike
        // the promotion lock below, which ends with it.
        Running(Make(TutorialActionType.SetShowPopupsAllowed, new { allow = false }), () => Game.Step());
        Assert.False(Locator.Require<IShowPopupsController>().IsShowPopupsAllowed);
        // The lock on the back button also outlasts its action, so a second action with isLocked
        // set to false has to lift it.
        Running(Make(TutorialActionType.SetAndroidBackButtonActiveState, new { isLocked = true }), () => Game.Step());
        Assert.True(AndroidBackButtonGlobalListener.IsLockedOrBusy());
        Running(Make(TutorialActionType.SetAndroidBackButtonActiveState, new { isLocked = false }), () => Game.Step());
        Running(Make(TutorialActionType.LockMultiPromoteMonster), () => Assert.True(UserArmyModule.instance.MultiPromoteLockedByTutorial));
        Assert.False(UserArmyModule.instance.MultiPromoteLockedByTutorial);
        Running(Make(TutorialActionType.SendTutorialStepStatistics, new { StepId = 7 }), () => Game.Step());
        // The dialog must survive the disposal of the action that opened it, so it is looked for
        // again after a rest.
        Running(Make(TutorialActionType.ShowJourneyDialog, new { DialogId = 1 }), () => Game.UntilShown<JourneyDialogWindowView>());
        Game.Rest();
        Assert.True(JourneyDialogWindowView.IsInstantiatedAndShown());
    }

    [Fact]
    public void Steps_end_by_a_tap_or_after_a_while()
    {
        Game.Rest();
        // The first two steps share the trigger "tapped", so each tap may end only one of them.
        // The last two end by time, 2 seconds each.
        Teach(
            Step("tapped", Make(TutorialActionType.ShowDialogPhrase, new { TextKey = "#castle_play", Blueprint = "Brockwyn" }),
                Make(TutorialActionType.AddClickAnywhereTrigger, new { Trigger = "tapped" })),
            Step("tapped",
                Make(TutorialActionType.ShowDialogHint, new { TextKey = "#castle_play", RelativePosition = new { Path = Friends } }),
                Make(TutorialActionType.AddClickAnywhereTrigger, new { Trigger = "tapped", WindowType = 1 })),
            Step("later", Make(TutorialActionType.DelayTrigger, new { Trigger = "later", TimeForDelay = 2 })),
            Step("lifetime", Make(TutorialActionType.LifetimeAction, new { lifetime = 2 })));
        // The interface does not offer the current step, so the test casts to the concrete
        // controller.
        var flow = ((TutorialController)Tutorials).TutorialFlowController;
        // Each entry is the end trigger of the step that a tap leads to: the first tap reaches the
        // second step, which also waits for "tapped", and the second tap reaches "later". The taps
        // land on the shop tile, which must not react.
        foreach (var next in (string[])["tapped", "later"])
        {
            Game.Rest();
            Game.Click(ServedGame.PlaceOf(SceneItem.Find(Shop)!));
            Assert.Equal(next, flow.CurrentStep!.EndTrigger);
            Game.Step(0.2f);
            Assert.True(MainWindow.IsInstantiatedAndFocused()); // the tap has gone no further
        }
        // About 1.2 seconds into the delay of 2, counting the 0.2 stepped in the loop, the step
        // still waits. At about 2.7 it has passed, and the last rest covers the 2 seconds of the
        // final step.
        Game.Rest(1);
        Assert.Equal("later", flow.CurrentStep!.EndTrigger);
        Game.Rest(1.5f);
        Assert.Equal("lifetime", flow.CurrentStep!.EndTrigger);
        Game.Rest(2.5f);
        Assert.False(Tutorials.IsTutorialActive);
    }

    [Fact]
    public void A_lesson_waits_unseen_while_the_player_answers_a_question()
    {
        Game.Rest();
        Teach(
            Step("tapped", Make(TutorialActionType.ShowDialogPhrase, new { TextKey = "#castle_play", Blueprint = "Brockwyn" }),
                Make(TutorialActionType.LimitedArea, new { RelativePosition = new { Path = Friends } }),
                Make(TutorialActionType.AddClickAnywhereTrigger, new { Trigger = "tapped" })),
            Step("never"));
        var flow = ((TutorialController)Tutorials).TutorialFlowController;
        Game.Rest();
        var bubble = SceneItem.FindNode<AnimatedDialogElement>()!;

        // The question hides the bubble, and the answer brings it back. The click on the answer
        // must not count as the tap anywhere that the step waits for, so the step is still the
        // same.
        Ask();
        Assert.False(bubble.Owner.ActiveInHierarchy);
        Answer();
        Assert.True(bubble.Owner.ActiveInHierarchy);
        Assert.Equal("tapped", flow.CurrentStep!.EndTrigger);

        // Ends the step, so the speaker starts to leave. A question that interrupts him must not
        // make him visible again once it is answered.
        Tutorials.ReceiveTrigger("tapped");
        Game.Step();
        Ask(); // while he still takes his leave
        Answer();
        Assert.False(bubble.Owner.ActiveInHierarchy);

        void Ask()
        {
            TwoButtonWindow.ShowWarningWindow(WarningState.ExitGame, null, null, null);
            Game.Rest();
        }

        void Answer()
        {
            Game.Click("Right");
            Game.Until(() => !TwoButtonWindow.IsInstantiatedAndShown());
            Game.Rest();
        }
    }

    [Fact]
    public void A_restart_removes_open_dialog_phrases()
    {
        Game.Rest();
        // The step never ends, so the phrase is still open when the game restarts and only the
        // restart can remove it.
        Teach(Step("never", Make(TutorialActionType.ShowDialogPhrase, new { TextKey = "#castle_play", Blueprint = "Brockwyn" })));
        Game.Rest();
        Assert.NotNull(SceneItem.FindNode<AnimatedDialogElementWrapper>());
        Game.Restart();
        Game.Rest();
        var speakers = new List<AnimatedDialogElementWrapper>();
        // Inactive children are included, so a phrase that was only hidden would still be found.
        SceneItem.FindNode<DialogRoot>()!.GetAllInChildren(speakers, inactive: true);
        Assert.Empty(speakers);
    }

    /// <summary>
    /// Whatever happens in the callback sees the action in force; what follows the call sees the
    /// state after its disposal. Many tests check on both sides of that border.
    /// </summary>
    private static void Running(ITutorialAction action, Action meanwhile)
    {
        action.Execute();
        meanwhile();
        action.Dispose();
    }

    private static ITutorialController Tutorials => Locator.Require<ITutorialController>();

    /// <summary>
    /// The property names of the anonymous objects become the JSON keys unchanged, so they must be
    /// spelled as the action expects, underscores and capitals included.
    /// </summary>
    private static ITutorialAction Make(TutorialActionType type, object? attributes = null) =>
        Locator.Require<ITutorialActionFabric>()
            .CreateAction(new() { Type = type, Attributes = JsonSerializer.SerializeToElement(attributes) });

    /// <summary>
    /// The trigger that ends the step comes first, then the actions that run during it.
    /// </summary>
    private static TestStep Step(string end, params List<ITutorialAction> actions) => new(end, actions);

    /// <summary>Puts one lesson in place of all, and starts it.</summary>
    private static void Teach(params List<ITutorialStepData> steps)
    {
        var root = SceneItem.FindNode<TutorialRoot>()!;
        // The getter is set only around InitializeTutorial and removed afterwards, so the lesson
        // is in place for this start alone. With no conditions and the trigger of the game's
        // start, nothing holds it back.
        root.SetEditorTutorialGetter(() => new TutorialData
        {
            Id = "tried", Steps = steps, Conditions = [], StartTrigger = TutorialTriggers.StartGame,
            RewardId = "first_match", IsRepeatable = false, IsFinal = false, Unlock = new BinaryUnlock("", ""),
        });
        root.InitializeTutorial();
        root.SetEditorTutorialGetter(null);
    }

    /// <summary>
    /// Carries actions that are already made, and lets a test mark a checkpoint through "with".
    /// </summary>
    private sealed record TestStep(string EndTrigger, List<ITutorialAction> Actions) : ITutorialStepData
    {
        public bool CheckPoint { get; init; }

        /// <summary>
        /// Asks a real step data object, so test steps end by the same rule as the game's own.
        /// </summary>
        public bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers) =>
            new TutorialStepData(EndTrigger, false, []).IsEndTriggerSatisfied(triggers);
    }
}
