/*
 * Tests both kinds of singleton: a scene component and a plain object. Each is created on the
 * first use of Instance, and its Init leaves a trace that shows how often it ran.
 */
using Tactorix.Foundation.Services.Disposable;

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
        // The extra component is gone after one frame, and the first one stays the instance.
        Assert.True(second == null);
        Assert.Same(keeper, Keeper.Instance);
        Assert.Equal(1, keeper.Inits);
        SceneObject.DestroyNow(keeper.Owner);
        // Once its owner is destroyed, the old component is not returned again and a new one takes
        // its place.
        Assert.NotSame(keeper, Keeper.Instance);
    }

    [Fact]
    public void A_plain_instance_is_made_once_and_can_be_shown_as_an_interface()
    {
        var ledger = Ledger.Instance;
        Assert.Same(ledger, Ledger.Instance);
        Assert.Equal([1], ledger);
    }

    private sealed class Ledger : Singleton<IReadOnlyList<int>, Ledger>, IReadOnlyList<int>
    {
        private readonly List<int> _inits = [];

        public int Count => _inits.Count;

        public int this[int index] => _inits[index];

        /// <summary>
        /// Adds the next number on each run, so a second Init would turn the content from [1] into
        /// [1, 2].
        /// </summary>
        public override void Init() => _inits.Add(_inits.Count + 1);

        public override void Dispose() => _inits.Clear();

        public IEnumerator<int> GetEnumerator() => _inits.GetEnumerator();

        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }

    private sealed class Keeper : SingletonSceneNode<Keeper>
    {
        public int Inits { get; private set; }

        public override void Init() => Inits++;
    }
}
