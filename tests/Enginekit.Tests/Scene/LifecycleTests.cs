/*
 * Checks which callbacks a node gets, and in which order, when items are created, switched, moved
 * and destroyed. Make builds an item with a Recorder, whose calls from all items land in one
 * static list. Recorder.Take returns that list as a line and empties it, so an assertion sees only
 * what happened since the last Take. Some tests set a recorder's On hook to change the tree, or
 * throw, in the middle of a callback.
 */
namespace Enginekit.Tests;

public class LifecycleTests : EngineTest
{
    /// <summary>
    /// The list is static and may still hold calls from an earlier test.
    /// </summary>
    public LifecycleTests() => Recorder.Take();

    private static SceneItem Make(string name, SceneItem? parent = null)
    {
        var item = new SceneItem(name, parent);
        item.Add<Recorder>();
        return item;
    }

    [Fact]
    public void A_node_lives_through_its_callbacks_in_order()
    {
        var item = Make("a");
        Assert.Equal("a:created a:enabled", Recorder.Take());
        Frames(1);
        // Creation and enabling happen within Add, while the start waits for the first frame. It
        // comes once: switching the item off and on again below brings no second "started".
        Assert.Equal("a:started a:frame a:late", Recorder.Take());
        item.SetActive(false);
        Frames(1);
        Assert.Equal("a:disabled", Recorder.Take());
        item.SetActive(true);
        Assert.Equal("a:enabled", Recorder.Take());
        SceneObject.Destroy(item);
        // Destroy only marks the item. It still gets its frame and late callbacks, and equals null
        // after that frame.
        Assert.True(item != null);
        Frames(1);
        Assert.Equal("a:frame a:late a:disabled a:destroyed", Recorder.Take());
        Assert.True(item == null);
    }

    [Fact]
    public void A_tree_is_created_whole_before_it_is_enabled()
    {
        var top = new SceneItem("top");
        top.SetActive(false);
        top.Add<Recorder>();
        Make("child", top);
        // Below an inactive item even "created" is held back. Switching the top on then creates
        // the whole tree before enabling any of it, so an enabled callback can rely on the other
        // nodes.
        Assert.Equal("", Recorder.Take());
        top.SetActive(true);
        Assert.Equal("top:created child:created top:enabled child:enabled", Recorder.Take());
        SceneObject.DestroyNow(top);
        Assert.Equal("top:disabled child:disabled top:destroyed child:destroyed", Recorder.Take());
    }

    [Fact]
    public void A_node_that_never_ran_is_not_told_of_its_end()
    {
        var item = new SceneItem("a");
        item.SetActive(false);
        item.Add<Recorder>();
        // The node never became active, so it was never told of its creation either.
        SceneObject.DestroyNow(item);
        Assert.Equal("", Recorder.Take());
    }

    [Fact]
    public void Moving_an_item_below_an_inactive_parent_disables_it()
    {
        var holder = new SceneItem("holder");
        holder.SetActive(false);
        var item = Make("a");
        Recorder.Take();
        item.Transform.SetParent(holder.Transform, keepWorld: false);
        Assert.Equal("a:disabled", Recorder.Take());
        // The item's own switch stays on; only the parent holds it down. That is why leaving the
        // parent enables it again.
        Assert.True(item.ActiveSelf);
        item.Transform.SetParent(null, keepWorld: false);
        Assert.Equal("a:enabled", Recorder.Take());
    }

    [Fact]
    public void A_child_that_leaves_a_dying_item_survives()
    {
        var parent = Make("parent");
        var child = Make("child", parent);
        SceneObject.Destroy(parent);
        // Which children die is settled when the destruction is carried out, not when it is asked
        // for, so a child can still leave in between.
        child.Transform.Parent = null;
        Frames(1);
        Assert.True(parent == null);
        Assert.True(child != null);
    }

    [Fact]
    public void A_child_destroyed_while_its_parent_is_switched_off_hears_all_in_order()
    {
        var parent = Make("parent");
        var child = Make("child", parent);
        // The hook gets every callback and passes null for all but "disabled", so DestroyNow must
        // accept null. The child dies while the parent's switching is under way and must still
        // hear "disabled" just once.
        parent.Get<Recorder>()!.On = call => SceneObject.DestroyNow(call == "disabled" ? child : null);
        Recorder.Take();
        parent.SetActive(false);
        Assert.Equal("parent:disabled child:disabled child:destroyed", Recorder.Take());
    }

    [Fact]
    public void A_dying_item_can_save_its_children_but_not_itself()
    {
        var parent = Make("parent");
        var child = Make("child", parent);
        parent.Get<Recorder>()!.On = call =>
        {
            if (call == "disabled")
                parent.SetActive(true);
            else if (call == "destroyed")
                child.Transform.Parent = null;
        };
        Recorder.Take();
        SceneObject.DestroyNow(parent);
        // The child was disabled along with its parent. Once it leaves in "destroyed" it has no
        // inactive parent any more, hence its "enabled" at the end.
        Assert.Equal("parent:disabled child:disabled parent:destroyed child:enabled", Recorder.Take());
        Assert.True(parent == null);
        Assert.True(child != null);
    }

    [Fact]
    public void A_failing_callback_stops_nothing_else()
    {
        var bad = Make("bad").Get<Recorder>()!;
        Make("good");
        bad.On = call => throw new InvalidOperationException($"no {call}");
        Recorder.Take();
        Frames(1);
        Assert.Equal("bad:started good:started bad:frame good:frame bad:late good:late", Recorder.Take());
        // One error each for started, frame and late. Recorder notes a call before it runs the
        // hook, so the failed ones are listed too.
        Assert.Equal(3, Errors.Count);
        Errors.Clear();
        // With the hook still set, later callbacks of this node would throw again.
        bad.On = null;
    }

    [Fact]
    public void An_item_created_during_a_frame_starts_in_the_next_one()
    {
        var maker = Make("a").Get<Recorder>()!;
        maker.On = call =>
        {
            if (call == "frame")
            {
                // Cleared first, so that later frames make no further item.
                maker.On = null;
                Make("b");
            }
        };
        Recorder.Take();
        Frames(1);
        // "b" is created and enabled on the spot, but gets neither a start nor a late callback in
        // the frame that made it.
        Assert.Equal("a:started a:frame b:created b:enabled a:late", Recorder.Take());
        Frames(1);
        Assert.Equal("b:started a:frame b:frame a:late b:late", Recorder.Take());
    }

    [Fact]
    public void A_start_waits_until_the_item_is_shown()
    {
        var item = Make("a");
        item.SetActive(false);
        Frames(1);
        // Switched off before its first frame, so no "started" yet. The node's own Enabled holds
        // the start back in the same way below.
        Assert.Equal("a:created a:enabled a:disabled", Recorder.Take());
        item.SetActive(true);
        item.Get<Recorder>()!.Enabled = false;
        Frames(1);
        item.Get<Recorder>()!.Enabled = true;
        Frames(1);
        Assert.Equal("a:enabled a:disabled a:enabled a:started a:frame a:late", Recorder.Take());
    }

    [Fact]
    public void Late_frame_callbacks_marked_as_last_run_last()
    {
        // Created before "a", so creation order alone would put its late callback first.
        new SceneItem("last").Add<LastRecorder>();
        Make("a");
        Recorder.Take();
        Frames(1);
        Assert.EndsWith("a:late last:late", Recorder.Take());
    }

    [RunLast]
    private sealed class LastRecorder : Recorder;
}
