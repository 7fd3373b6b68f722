using System.Numerics;
using System.Text.Json;
using Tactorix.Config.Currencies;
using Tactorix.Config.Tutorials;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Hub.Home;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Elements;
using Tactorix.Meta.Tutorial.Engine;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

/// <summary>What lessons do to the real game.</summary>
public sealed class LessonActionTests : ScreenTest
{
    private const string Friends = "Interface/WindowRoot/WindowManager/MainWindow/Interface/BottomLeft/Tiles/Heroes";
    private const string Shop = "Interface/WindowRoot/WindowManager/MainWindow/Interface/BottomLeft/Tiles/Shop";

    private static int Gold => UserResourceModule.instance.GetResourceCount(ResourceType.gold);

    private static SceneItem Hand => SceneItem.FindNode<TutorialHandElement>()!.Owner;

    [Fact]
    public void The_hand_points_at_the_only_thing_that_can_be_pressed()
    {
        Game.Rest();
        var target = new { RelativePosition = new { Path = Friends }, Scale = new { x = 1, y = 1, z = 1 } };
        Teach(Step("pressed",
            Make(TutorialActionType.ShowHand, target), Make(TutorialActionType.ShowHighlight, target), Make(TutorialActionType.LimitedArea, target),
            Make(TutorialActionType.AddTemporaryTrigger, new { ObjectPath = Friends, Trigger = "pressed" })));
        Game.Rest();
        Assert.True(Vector2.Distance(ServedGame.PlaceOf(SceneItem.Find(Friends)!), ServedGame.PlaceOf(Hand)) < 40);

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
    public void A_target_that_goes_away_hides_the_hand_and_frees_the_player()
    {
        Game.Rest();
        var target = new { RelativePosition = new { Path = Friends }, Scale = new { x = 1, y = 1, z = 1 } };
        Teach(Step("never", Make(TutorialActionType.ShowHand, target), Make(TutorialActionType.LimitedArea, target)));
        Game.Step();
        var friends = SceneItem.Find(Friends)!;
        friends.SetActive(false);
        Game.Rest();
        Assert.Null(SceneItem.Find(Hand.Path + "/Picture"));
        Game.Click(ServedGame.PlaceOf(SceneItem.Find(Shop)!));
        Game.Until(() => !MainWindow.IsInstantiatedAndFocused());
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
        List<ITutorialStepData> Steps() =>
        [
            Step("window_focused_MainWindow", Make(TutorialActionType.LifetimeAction, new { lifetime = 100 })),
            Step("go", Make(TutorialActionType.AddTutorialRewards, new { RewardId = "first_match" })) with { CheckPoint = true },
            Step("on") with { CheckPoint = true },
            Step("end"),
        ];
        Teach([.. Steps()]);
        Tutorials.ReceiveTrigger("window_focused_MainWindow");
        Game.UntilShown<BankRewardWindow>();
        var given = Gold - before;
        Assert.True(given > 0);
        Tutorials.ReceiveTrigger("go");
        Game.Settle();
        Game.CheckAgreement();

        Game.Restart();
        Teach([.. Steps()]);
        Assert.True(Tutorials.IsTutorialActive);
        Tutorials.ReceiveTrigger("on");
        Tutorials.ReceiveTrigger("end");
        Game.Settle();
        Game.CheckAgreement();
        Assert.Equal(before + given, Gold);
    }

    private static ITutorialController Tutorials => Locator.GetService<ITutorialController>()!;

    private static ITutorialAction Make(TutorialActionType type, object attributes) =>
        Locator.GetService<ITutorialActionFabric>()!.CreateAction(new() { Type = type, Attributes = JsonSerializer.SerializeToElement(attributes) });

    private static TestStep Step(string end, params List<ITutorialAction> actions) => new(end, actions);

    /// <summary>Puts one lesson in place of all, and starts it.</summary>
    private static void Teach(params List<ITutorialStepData> steps)
    {
        var root = SceneItem.FindNode<TutorialRoot>()!;
        root.SetEditorTutorialGetter(() => new TutorialData
        {
            Id = "tried", Steps = steps, Conditions = [], StartTrigger = TutorialTriggers.StartGame, RewardId = "first_match", IsRepeatable = false, IsFinal = false,
            Unlock = new BinaryUnlock("", ""),
        });
        root.InitializeTutorial();
        root.SetEditorTutorialGetter(null);
    }

    private sealed record TestStep(string EndTrigger, List<ITutorialAction> Actions) : ITutorialStepData
    {
        public bool CheckPoint { get; init; }

        public bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers) => new TutorialStepData(EndTrigger, false, []).IsEndTriggerSatisfied(triggers);
    }
}
