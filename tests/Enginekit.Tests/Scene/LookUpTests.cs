/*
 * Checks the ways to find things in a scene: items by name or path, components by type, methods by
 * name. The last test covers what remains of an object after its destruction. Bell derives from
 * Recorder and implements IRinging, so that one component can be found by its class, its base
 * class and an interface.
 */
namespace Enginekit.Tests;

public class LookUpTests : EngineTest
{
    [Fact]
    public void Names_and_paths_find_active_items_only()
    {
        // Three items are called "bar": one under an inactive parent, one inactive itself, and one
        // active all the way up. Only the last may be found.
        var off = new SceneItem("hud");
        new SceneItem("bar", off);
        off.SetActive(false);
        var on = new SceneItem("hud");
        new SceneItem("bar", on).SetActive(false);
        var bar = new SceneItem("bar", on);
        Assert.Same(bar, SceneItem.Find("bar"));
        Assert.Same(bar, SceneItem.Find("hud/bar"));
        Assert.Same(bar, SceneItem.Find("/hud/bar"));
        // The path is read from parent to child, so the reverse order finds nothing.
        Assert.Null(SceneItem.Find("bar/hud"));
        Assert.Same(on.Transform[0], on.Transform.Child("bar")); // a transform sees inactive children too
    }

    [Fact]
    public void Components_are_found_by_class_base_class_and_interface()
    {
        var parent = new SceneItem("parent");
        var bell = parent.Add<Bell>();
        var child = new SceneItem("child", parent);
        var other = child.Add<Recorder>();
        Assert.Same(bell, child.GetInParents<IRinging>());
        // The search starts at the item itself, so the child's own recorder comes before the
        // parent's bell, which is a Recorder too.
        Assert.Same(other, child.GetInParents<Recorder>());
        Assert.Same(bell, SceneItem.FindNode<Recorder>());
        child.SetActive(false);
        var all = new List<Recorder>();
        parent.GetAllInChildren(all, inactive: false);
        Assert.Equal([bell], all);
        // The list is added to, not cleared: the first bell is left from the call before.
        parent.GetAllInChildren(all, inactive: true);
        Assert.Equal([bell, bell, other], all);
    }

    [Fact]
    public void Messages_reach_all_components_with_the_method()
    {
        var parent = new SceneItem("parent");
        var bell = parent.Add<Bell>();
        parent.Add<Recorder>();
        var child = new SceneItem("child", parent).Add<Bell>();
        // Send reaches the item alone and Broadcast its children too. The bell counts 1 + 2 + 1 =
        // 4. The child counts 2, as it misses the Send and is inactive for the last Broadcast.
        parent.Send("Ring");
        parent.Broadcast("RingTimes", 2);
        parent.Broadcast("Nothing");
        child.Owner.SetActive(false);
        parent.Broadcast("Ring", "an argument that nobody takes");
        Assert.Equal(4, bell.Rings);
        Assert.Equal(2, child.Rings);
    }

    [Fact]
    public void A_destroyed_object_equals_null_and_says_its_name_when_used()
    {
        var item = new SceneItem("ghost");
        var bell = item.Add<Bell>();
        var byBell = new Dictionary<Bell, int> { [bell] = 1 };
        var place = item.Transform;
        SceneObject.DestroyNow(item);
        // Destroying again, at once or later, must do no harm.
        SceneObject.DestroyNow(item);
        SceneObject.Destroy(item);
        Assert.Equal(0, bell.Rings); // its own fields stay readable
        Assert.Contains("ghost", Assert.Throws<InvalidOperationException>(() => item.SetActive(true)).Message);
        Assert.Contains("ghost", Assert.Throws<InvalidOperationException>(() => bell.Transform).Message);
        Assert.Contains("ghost", Assert.Throws<InvalidOperationException>(() => place.Position).Message);
        // Needs a hash and an equality with itself that survive destruction, or dead keys could
        // not be removed from a dictionary.
        Assert.True(byBell.Remove(bell));
        Assert.True(item == null);
        Assert.True(bell == null);
        Assert.True(SceneObject.Gone(bell));
    }

    private interface IRinging;

    private sealed class Bell : Recorder, IRinging
    {
        public int Rings;

        /// <summary>
        /// Called only by name through Send and Broadcast, so a new name must be changed in those
        /// strings as well.
        /// </summary>
        private void Ring() => Rings++;

        private void RingTimes(int times) => Rings += times;
    }
}
