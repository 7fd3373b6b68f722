/*
 * Follows objects through the pools of InstantiateHelper: creation, return with Push, reuse and
 * destruction. The constructor writes two small blueprints into the content folder before each
 * test, and the nested classes refer to them by name through DefaultBlueprint, except Lost, whose
 * blueprint isn't written. Destruction is checked after a further frame, because Push doesn't
 * finish it at once.
 */
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Tests.Ui.Framework;

public class PoolTests : GameTest
{
    public PoolTests()
    {
        // The flag is inactive and half size in its blueprint, so the tests can tell what creation
        // and reuse set. Its child Cloth shows that the parent's layer is handed down.
        Write("Flag", "<item name='Flag' scale='0.5' active='false'><node type='Pennant'/><item name='Cloth'/></item>");
        Write("Bare", "<item name='Bare'/>");
    }

    [Fact]
    public void Objects_are_made_a_frame_at_a_time_and_used_again()
    {
        var parent = new SceneItem("Parent") { Layer = 5 };
        var first = BlueprintCreator.CreateDefault<Pennant>(parent, "one", usePool: true)!;
        Assert.Same(parent.Transform, first.Transform.Parent);
        Assert.Equal("one", first.Name);
        Assert.Equal(5, first.Transform[0].Owner.Layer);
        Assert.True(first.Owner.ActiveInHierarchy);
        InstantiateHelper.instance.ForceLoading(); // the rest of three would come with the next frames
        // A changed scale must not survive the pool: every flag taken below has 0.5 again.
        first.Transform.LocalScale = new(7);
        InstantiateHelper.Push(first);
        Assert.False(first.Owner.ActiveInHierarchy);
        var taken = Enumerable.Range(0, 3).Select(_ => InstantiateHelper.GetObject<Pennant>()!).ToList();
        // The returned flag comes out last, after the two that loading added, so the pool hands
        // out its oldest objects first.
        Assert.Same(first, taken[^1]);
        Assert.All(taken, flag => Assert.Equal(0.5f, flag.Transform.LocalScale.X));
        taken.Add(InstantiateHelper.GetObject<Pennant>()!); // an empty pool makes one more
        taken.ForEach(InstantiateHelper.Push);
        Frames(1);
        // Four flags were returned to a pool of three. The list still holds four references, but
        // the destroyed one compares equal to null.
        Assert.Equal(3, taken.Count(flag => flag != null)); // and doesn't keep it
    }

    [Fact]
    public void The_pool_adds_a_missing_component_and_removes_it_on_return()
    {
        // The blueprint has no node of this type, so the component is added when the object is
        // taken. On return only the component goes and the item stays.
        var bare = InstantiateHelper.GetObject<Bare>()!;
        var item = bare.Owner;
        InstantiateHelper.Push(bare);
        Frames(1);
        // The variable still holds a reference; it is the comparison with == that reports a
        // destroyed component as null, so Assert.Null wouldn't do here.
        Assert.True(bare == null);
        Assert.True(item != null);
        Assert.True(item.Get<Bare>() == null);
    }

    [Fact]
    public void Objects_that_cannot_be_created_are_reported()
    {
        Assert.Null(BlueprintCreator.CreateDefault<Lost>(new SceneItem("Parent"), usePool: true));
        ExpectLogged("go is null for path Lost");
        Assert.Throws<ArgumentException>(InstantiateHelper.GetObject<Panel>);
        Assert.Throws<ArgumentException>(InstantiateHelper.InstantiateObject<Panel>);
        var stranger = Place<Panel>();
        // An object that no pool knows is logged and destroyed, not kept.
        InstantiateHelper.Push(stranger);
        ExpectLogged("Not found pool for object Panel");
        Frames(1);
        Assert.True(stranger == null);
    }

    [Fact]
    public void The_game_may_begin_once_the_first_pools_are_full()
    {
        InstantiateHelper.instance.Initialize(Tactorix.Startup.StartPools.All);
        // The limit of 60 frames makes a pool that never fills fail the test instead of hanging
        // it.
        for (var i = 0; i < 60 && !InstantiateHelper.isReady; i++)
            Frames(1);
        Assert.True(InstantiateHelper.isReady);
        AllowLogged("go is null for path"); // there are no figures here
    }

    private void Write(string name, string xml)
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, name + ".xml"), xml);
    }

    [DefaultBlueprint("Flag"), PoolSize(3)]
    private sealed class Pennant : SceneNode;

    [DefaultBlueprint("Bare")]
    private sealed class Bare : SceneNode;

    [DefaultBlueprint("Lost")]
    private sealed class Lost : SceneNode;
}
