namespace Tactorix.Tests.Foundation;

public class SingletonTests : GameTest
{
    [Fact]
    public void A_component_has_one_instance_that_stays()
    {
        var keeper = Keeper.Instance;
        Assert.Equal(typeof(Keeper).FullName, keeper.Name);
        var second = Place<Keeper>();
        Frames(1);
        Assert.True(second == null);
        Assert.Same(keeper, Keeper.Instance);
        Assert.Equal(1, keeper.Inits);
        SceneObject.DestroyNow(keeper.Owner);
        Assert.NotSame(keeper, Keeper.Instance);
    }

    private sealed class Keeper : SingletonSceneNode<Keeper>
    {
        public int Inits { get; private set; }

        public override void Init() => Inits++;
    }
}
