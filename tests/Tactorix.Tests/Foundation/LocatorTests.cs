/*
 * Pins down how the static Locator hands out services by type, either from a ready instance or
 * from a factory that runs on demand. The tests register under the private IHorn and IDrum, look
 * the service up, then unregister or reset and look again. Locator.Update reports each change by
 * service type, and CachedService is checked to follow such changes.
 */
namespace Tactorix.Tests.Foundation;

public class LocatorTests : GameTest
{
    private interface IHorn;

    private interface IDrum;

    private sealed class Instrument : IHorn, IDrum;

    [Fact]
    public void A_maker_runs_once_at_the_first_look_up()
    {
        var made = 0;
        Locator.Register<IHorn>(() =>
        {
            made++;
            return new Instrument();
        });
        Assert.False(Locator.HasService<IHorn>());
        var horn = Locator.GetService<IHorn>();
        Locator.Register<IHorn>(() => new Instrument()); // the instance stays
        Assert.Same(horn, Locator.GetService<IHorn>());
        Assert.True(Locator.HasService<IHorn>());
        // Unregistering drops the instance but keeps the later factory, so the next look-up builds
        // a new Instrument. That factory does not count, hence made stays at 1.
        Locator.Unregister<IHorn>();
        Assert.NotSame(horn, Locator.GetService<IHorn>());
        Assert.Equal(1, made);
    }

    [Fact]
    public void A_factory_that_returns_null_leaves_the_service_missing()
    {
        var made = 0;
        // The factory gives null on its first run and would give an Instrument on its second, so a
        // second null shows that it is not run again.
        Locator.Register<IHorn>(() => made++ > 0 ? new Instrument() : null);
        Assert.Null(Locator.GetService<IHorn>());
        Assert.Null(Locator.GetService<IHorn>());
        Assert.True(Locator.HasService<IHorn>());
        Assert.Null(Locator.GetService<IDrum>());
    }

    [Fact]
    public void Each_change_is_told_once()
    {
        var told = new List<Type>();
        Locator.Register<IHorn>(new Instrument());
        Locator.Register<IHorn>(() => new Instrument());
        Locator.Register<IDrum>(() => new Instrument());
        Locator.Update += told.Add;
        Locator.Reset();
        Locator.Unregister<IDrum>();
        Locator.Update -= told.Add;
        // IHorn has both an instance and a factory, yet Reset tells it once. The later Unregister
        // tells IDrum a second time.
        Assert.Equal([typeof(IHorn), typeof(IDrum), typeof(IDrum)], told);
    }

    [Fact]
    public void A_cached_service_follows_registrations()
    {
        var cache = new CachedService<IHorn>();
        Assert.Null(cache.Value);
        IHorn first = new Instrument(), second = new Instrument();
        Locator.Register(first);
        Assert.Same(first, cache.Value);
        Locator.Register(second);
        Assert.Same(second, cache.Value);
        Locator.Reset();
        Assert.Null(cache.Value);
    }
}
