/*
 * Checks in which order the nodes of a behaviour tree are called and which status each tick gives,
 * with and without logging. Step makes a leaf that notes its name in the shared _calls list and
 * plays back given results. Ticks gives the tree a Pointer and ticks it several times, handing
 * each status to the next tick, which is how a running node is taken up again. The logging tests
 * do these steps by hand, because Debugger.AddLogging takes both the root and the pointer by
 * reference.
 */
using Tactorix.Foundation.BehaviourTree;
using Parallel = Tactorix.Foundation.BehaviourTree.Parallel;
using Sequence = Tactorix.Foundation.BehaviourTree.Sequence;

namespace Tactorix.Tests.Foundation;

public class BehaviourTreeTests : GameTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void A_sequence_goes_on_where_it_was()
    {
        // Step b needs three ticks. Meanwhile a is not called again, and c has its turn in the
        // same tick in which b succeeds.
        Status[] second = [Status.Running, Status.Running, Status.Success];
        var tree = new Sequence { Step("a"), Step("b", second), Step("c") };
        Assert.Equal([Status.Running, Status.Running, Status.Success], Ticks(tree, 3));
        Assert.Equal(["a", "b", "b", "b", "c"], _calls);
    }

    [Fact]
    public void A_branch_that_fails_late_starts_anew_next_time()
    {
        // The second tick goes on at b, which fails, and moves to c at once. In the fourth tick
        // the steps repeat their last results: the sequence begins again at a, b fails immediately
        // and c succeeds.
        var tree = new Selector
        {
            new Sequence { Step("a"), Step("b", Status.Running, Status.Failure) }, Step("c", Status.Running, Status.Success),
        };
        Assert.Equal([Status.Running, Status.Running, Status.Success, Status.Success], Ticks(tree, 4));
        Assert.Equal(["a", "b", "b", "c", "c", "a", "b", "c"], _calls);
    }

    [Fact]
    public void Side_by_side_the_first_success_wins()
    {
        // The failure of a does not end the first tick, as b and c are still running. In the
        // second tick b succeeds and c is no longer called.
        var tree = new Parallel { Step("a", Status.Failure), Step("b", Status.Running, Status.Success), Step("c", Status.Running) };
        Assert.Equal([Status.Running, Status.Success], Ticks(tree, 2));
        Assert.Equal(["a", "b", "c", "a", "b"], _calls);
    }

    [Fact]
    public void Decorators_chain()
    {
        // Each success of the step keeps the While running, and the Invertor lets Running through.
        // The failure in the fourth tick ends the loop, and the inverted result is Failure.
        Status[] three = [Status.Success, Status.Success, Status.Success, Status.Failure];
        var tree = new Invertor() + new While() + Step("a", three);
        Assert.Equal([Status.Running, Status.Running, Status.Running, Status.Failure], Ticks(tree, 4));
    }

    [Fact]
    public void A_trace_is_written_when_something_changes()
    {
        List<string> lines = [];
        Log.Received += (text, _, _) => lines.Add(text);
        Node root = new Selector("door") { new Condition(() => false), new BAction(() => { }) };
        var pointer = new Pointer();
        Behave.InjectPointer(root, pointer);
        // Root and pointer may both be replaced here, so the ticks below must use the variables as
        // they are after the call.
        Debugger.AddLogging(ref root, ref pointer, new LogEnginekit());
        Behave.Tick(root, pointer, Status.Success);
        // The second tick has the same outcome as the first and adds no line, so the list holds a
        // single text.
        Behave.Tick(root, pointer, Status.Success);
        var indent = new string(' ', 11);
        Assert.Equal(
            [$"<color=green>Selector</color> 'door'\n{indent}<color=brown>Condition</color>\n{indent}<color=green>BAction</color>"], lines);
    }

    [Fact]
    public void A_traced_tree_goes_on_like_the_plain_one()
    {
        // The inner sequence must keep its own place: the second tick repeats a, goes on to b and
        // only then leaves for c.
        Node root = new Sequence { new Sequence { Step("a", Status.Running, Status.Success), Step("b") }, Step("c") };
        var pointer = new Pointer();
        Debugger.AddLogging(ref root, ref pointer, new LogEnginekit());
        Assert.Equal(Status.Running, Behave.Tick(root, pointer, Status.Success));
        Assert.Equal(Status.Success, Behave.Tick(root, pointer, Status.Running));
        Assert.Equal(["a", "a", "b", "c"], _calls);
    }

    [Fact]
    public void A_trace_can_be_added_while_a_node_runs()
    {
        Node root = new Sequence { Step("a", Status.Running, Status.Success), Step("b", Status.Running, Status.Success), Step("c") };
        var pointer = new Pointer();
        Behave.InjectPointer(root, pointer);
        // The tree is in the middle of step a when logging is added. The status is kept in last,
        // so that the next tick continues a; starting anew would show up as additional calls.
        var last = Behave.Tick(root, pointer, Status.Success);
        Debugger.AddLogging(ref root, ref pointer, new LogEnginekit());
        last = Behave.Tick(root, pointer, last);
        Assert.Equal(Status.Success, Behave.Tick(root, pointer, last));
        Assert.Equal(["a", "a", "b", "b", "c"], _calls);
    }

    /// <summary>
    /// The first tick gets the default Status, because the list of results is still empty.
    /// </summary>
    private static List<Status> Ticks(Node tree, int count)
    {
        var pointer = new Pointer();
        Behave.InjectPointer(tree, pointer);
        List<Status> results = [];
        for (var i = 0; i < count; i++)
            results.Add(Behave.Tick(tree, pointer, results.LastOrDefault()));
        return results;
    }

    /// <summary>Gives these results in turn, then the last one for ever.</summary>
    private BFunction Step(string name, params Status[] results)
    {
        // The counter belongs to the step and not to a run of the tree, so a branch that starts
        // anew does not start the results anew.
        var run = 0;
        return new(() =>
        {
            _calls.Add(name);
            // A step without results succeeds at every call.
            return results.Length == 0 ? Status.Success : results[Math.Min(run++, results.Length - 1)];
        });
    }
}
