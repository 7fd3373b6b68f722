/*
 * Teaches small lessons to a real TutorialController and checks which actions run, and when, as
 * triggers arrive. Teach builds the controller, Raise feeds it triggers, and the Deed actions
 * write "+name" to _done when executed and "-name" when disposed, so the expected lists read as a
 * timeline. Progress outlives the controller: calling Teach again with the same lessons plays a
 * restart of the game.
 */
using System.Text.Json;
using Tactorix.Config.Tutorials;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Tutorial;
using Tactorix.Meta.Tutorial.Actions;
using Tactorix.Meta.Tutorial.Engine;

namespace Tactorix.Tests.Meta;

public sealed class LessonTests : GameTest
{
    private readonly List<string> _done = [];
    private readonly Progress _progress = new();
    /// <summary>
    /// Set by Teach, which must therefore run before Raise.
    /// </summary>
    private TutorialController _controller = null!;

    /// <summary>
    /// An absent value fails even "!=", and values are compared with regard to case. Blanks around
    /// the comma do no harm, but blanks around "=" keep the condition from holding. The upper end
    /// of a range counts: 5 fits 2-5 and 6 does not. A range that cannot be read fails and is
    /// logged.
    /// </summary>
    [Theory]
    [InlineData("mode_id!=3", "mode_id=4", true)]
    [InlineData("mode_id!=3", "mode_id=3", false)]
    [InlineData("mode_id!=3", "", false)]
    [InlineData("mode_id = 3", "mode_id=3", false)]
    [InlineData("can_buy_slot=True", "can_buy_slot=true", false)]
    [InlineData("round...2-5", "round=5", true)]
    [InlineData("round...2-5", "round=6", false)]
    [InlineData("round<4", "round=4", false)]
    [InlineData("round>3 , mode_id=7", "round=4,mode_id=7", true)]
    [InlineData("round>3,mode_id=7", "round=4,mode_id=1", false)]
    [InlineData("round...x-5", "round=3", false, "cannot cast 3 or x-5")]
    [InlineData("round...4", "round=4", false, "cannot cast 4 or 4")]
    public void A_lesson_waits_for_the_values_that_it_names(string conditions, string values, bool holds, string logged = "")
    {
        // Dropping empty entries turns "" into an empty dictionary rather than a key without a
        // value.
        var given = values.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(value => value.Split('='))
            .ToDictionary(value => value[0], value => value[1]);
        Assert.Equal(
            holds,
            new TriggerConditionFactory().CreateListOfConditions(conditions).TrueForAll(condition => condition.CheckParameters(given)));
        if (logged.Length > 0)
            ExpectLogged(logged);
    }

    [Fact]
    public void The_first_lesson_that_fits_starts_and_others_wait_until_it_has_ended()
    {
        Teach(
            Lesson("choosy", "hub", [Step("x", Does("choosy"))], conditions: "round>1"),
            Lesson("once", "hub", [Step("a&b", Does("once 1")), Step("c", Does("once 2"))]),
            Lesson("often", "hub", [Step("c", Does("often"))], isRepeatable: true));
        // "choosy" is first but needs round>1, and Raise gives no values, so "once" starts. Its
        // end "a&b" is met by b and then A, in any order and case. The c between them is not
        // carried over, so "once 2" is still running.
        Raise("Hub", "hub", "hub", "b", "c", "A");
        Assert.Equal(["+once 1", "-once 1", "+once 2"], _done);
        Raise("a", "c"); // "a" came in the first step: the second has forgotten it
        Assert.True(_controller.IsTutorialCompleted("once"));
        // "once" is completed and does not start again, so the repeatable lesson gets both turns.
        Raise("hub", "c", "hub", "c");
        Assert.Equal(["-once 2", "+often", "-often", "+often", "-often"], _done[3..]);
        // With round = 2 the condition round>1 holds, and being first in the list "choosy" now
        // wins over "often".
        _controller.ReceiveTrigger("hub", new Dictionary<string, string> { ["round"] = "2" });
        Assert.Equal("+choosy", _done[^1]);
    }

    [Fact]
    public void An_action_repeated_in_the_next_tutorial_step_continues_without_a_break()
    {
        Teach(Lesson("pause", "go", [Step("a", Holds()), Step("b", Holds()), Step("c", Does("free"))]));
        Raise("go", "a", "b", "c");
        // The second "+held" comes without a "-held" before it: an equal prolonged action of the
        // next step is executed before the old hold is let go. A single "-held" follows when the
        // step without it begins.
        Assert.Equal(["+held", "+held", "-held", "+free", "-free"], _done);
    }

    [Fact]
    public void A_failing_action_costs_only_itself()
    {
        Teach(Lesson(
            "torn", "go",
            [
                Step("a", Does("first"), Does("broken", () => throw new InvalidOperationException("torn")), Does("last")),
                Step("b", Does("next")),
            ]));
        Raise("go", "a");
        ExpectLogged(" tutorId torn curStepEndTrigger a");
        // There is no "+broken" because it throws, yet "last" still runs, "broken" is still
        // disposed and the next step begins.
        Assert.Equal(["+first", "+last", "-first", "-broken", "-last", "+next"], _done);
    }

    [Fact]
    public void An_action_that_ends_its_own_step_leaves_nothing_behind()
    {
        Teach(Lesson(
            "hasty", "go",
            [
                Step("a", Does("window", () => Raise("a")), Does("hand")) with { CheckPoint = true },
                Step("b", Does("next")) with { CheckPoint = true },
            ]));
        Raise("go");
        // "hand" is disposed without having been executed, and the saved step is that of "b": the
        // interrupted start of the first step must not overwrite it.
        Assert.Equal(["+window", "-window", "-hand", "+next"], _done);
        Assert.Equal(1, _progress.Steps["hasty"]);
    }

    [Fact]
    public void A_restart_goes_on_at_the_checkpoint_without_giving_its_present_again()
    {
        TutorialData[] lessons =
        [
            Lesson(
                "gift", "go",
                [
                    Step("a", Does("wait")) with { CheckPoint = true },
                    Step("b", Does("gift")) with { CheckPoint = true }, Step("c", Does("end")),
                ]),
        ];
        Teach(lessons);
        Raise("go", "a");
        _done.Clear();
        // A new controller with the old progress. The same lessons are reused because the saved
        // position is found by looking up the step among them.
        Teach(lessons);
        Assert.Equal(1, _progress.Steps["gift"]);
        Raise("go", "b");
        // "wait" from the earlier step runs again, but there is no "+gift": the checkpoint's own
        // action is disposed later without a second execution. "wait" then lasts until Reset.
        Assert.Equal(["+wait", "-gift", "+end"], _done);
        _controller.Reset();
        Assert.Equal(["-end", "-wait"], _done[3..]);
        // Position 9 lies beyond the three steps, so GetCurrentStep returns null and the lesson
        // must not become active.
        _progress.Steps["gift"] = 9; // the table has become shorter since
        Teach(lessons);
        Assert.False(_controller.IsTutorialActive);
    }

    [Fact]
    public void Every_type_of_action_can_be_written_read_and_copied()
    {
        // Actions only keep what they are given until they run.
        var fabric = new TutorialActionFabric(null!, null!, null!, null!, null!, null!, null!);
        foreach (var type in Enum.GetValues<TutorialActionType>())
        {
            // ChangeFightBattleType is given a MatchType to read; the other types are created from
            // an empty object.
            var attributes = JsonSerializer.Deserialize<JsonElement>(
                type == TutorialActionType.ChangeFightBattleType ? """{"MatchType":"Online"}""" : "{}");
            var action = fabric.CreateAction(new() { Type = type, Attributes = attributes });
            // The copy is made from what the action writes about itself, so an attribute lost in
            // reading or writing shows up in the comparison.
            var copy = fabric.CreateAction(action.CreateActionData());
            Assert.Equal(type, copy.CreateActionData().Type);
            Assert.Equal(action.GetType(), copy.GetType());
            Assert.Equal(action.CreateActionData().AttributesJson, copy.CreateActionData().AttributesJson);
        }
    }

    private static TutorialData Lesson(string id, string start, List<TestStep> steps, string conditions = "", bool isRepeatable = false) =>
        new()
        {
            Id = id, Steps = steps, Conditions = new TriggerConditionFactory().CreateListOfConditions(conditions),
            StartTrigger = start, RewardId = "", IsRepeatable = isRepeatable, IsFinal = false, Unlock = new BinaryUnlock("", ""),
        };

    private static TestStep Step(string end, params List<ITutorialAction> actions) => new(end, actions);

    private void Teach(params TutorialData[] lessons) =>
        Locator.Register<ITutorialController>(_controller = new(
            lessons, _progress, new TutorialActionsExecutor(), new TutorialFlowController(), new TestUtilTutorialSkipProvider()));

    private void Raise(params string[] triggers) => Array.ForEach(triggers, trigger => _controller.ReceiveTrigger(trigger));

    private Deed Does(string name, Action? also = null) => new(_done, name, also);

    private Holding Holds() => new(_done);

    private sealed record TestStep(string EndTrigger, List<ITutorialAction> Actions) : ITutorialStepData
    {
        public bool CheckPoint { get; init; }

        /// <summary>
        /// Borrows the matching of the real TutorialStepData, so rules such as "a&amp;b" are tested
        /// and not imitated.
        /// </summary>
        public bool IsEndTriggerSatisfied(IReadOnlyList<string> triggers) =>
            new TutorialStepData(EndTrigger, false, []).IsEndTriggerSatisfied(triggers);
    }

    private class Deed(List<string> done, string name, Action? also = null) : ITutorialAction
    {
        public virtual bool IsProlongedAction => false;

        public void Execute()
        {
            // The name "broken" is left out because its extra action throws after this line and a
            // "+" would claim success.
            if (name != "broken")
                done.Add("+" + name);
            // Runs after the entry is written, so whatever it raises is listed behind it.
            also?.Invoke();
        }

        public void Dispose() => done.Add("-" + name);

        public TutorialActionData CreateActionData() => new();
    }

    private sealed class Holding(List<string> done) : Deed(done, "held")
    {
        public override bool IsProlongedAction => true;

        /// <summary>
        /// Instances of Holding are equal to one another, which lets the hold of one step be
        /// recognised in the next; the constant hash code keeps to that.
        /// </summary>
        public override bool Equals(object? obj) => obj is Holding;

        public override int GetHashCode() => 1;
    }

    private sealed class Progress : ITutorialProgressSaver
    {
        private readonly HashSet<string> _completed = [];

        public Dictionary<string, int> Steps { get; } = [];

        public void SaveCompleteTutorial(ITutorialData tutorial) => _completed.Add(tutorial.Id);

        /// <summary>
        /// Stores the position and not the step, so it can point past the end once a lesson has
        /// become shorter.
        /// </summary>
        public void SaveTutorialStep(ITutorialData tutorial, ITutorialStepData step) =>
            Steps[tutorial.Id] = tutorial.Steps.ToList().IndexOf(step);

        public bool IsTutorialStarted(ITutorialData tutorial) => Steps.ContainsKey(tutorial.Id);

        public bool IsTutorialCompleted(ITutorialData tutorial) => _completed.Contains(tutorial.Id);

        public ITutorialStepData? GetCurrentStep(ITutorialData tutorial) =>
            Steps.TryGetValue(tutorial.Id, out var position) ? tutorial.Steps.ElementAtOrDefault(position) : null;

        public bool AllTutorialsCompleted() => false;
    }
}
