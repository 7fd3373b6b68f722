/*
 * Checks that small building blocks used during a fight run without allocating, and times a batch
 * of random draws. Each group prepares its objects first and hands only the repeated work to
 * Allocates or Takes. Many of the measured expressions add to one shared sum, which gives their
 * results a use. Only the last group needs a running engine, which it starts and stops itself.
 */
using Enginekit.Platform.Headless;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Chance;
using Tactorix.Foundation.Clock;
using Tactorix.Foundation.Collections;
using Tactorix.Foundation.Services;
using Tactorix.Foundation.Util;

namespace Benchmarks.Foundation;

/// <summary>What runs in each frame or step of a fight must not allocate.</summary>
public sealed class FoundationSuite : Suite
{
    /// <summary>
    /// One shared delegate, so that handing over a listener creates no object that would count.
    /// </summary>
    private static readonly Action Nothing = () => { };

    private readonly ZeroList<int> _numbers = [.. Enumerable.Range(0, 20)];
    /// <summary>
    /// Nothing assigns this, so it has to work from its default value. If it were readonly, a
    /// getter that stores what it finds would write to a copy of the struct.
    /// </summary>
    private CachedService<IDateTimeProvider> _clock;
    private int _sum;

    public override void Run()
    {
        Lists();
        Promises();
        Chance();
        Services();
        FrameHost();
    }

    private void Lists()
    {
        Allocates("nested walks over a ZeroList", () =>
        {
            foreach (var outer in _numbers)
            {
                foreach (var inner in _numbers)
                    _sum += outer * inner;
            }
        });
        Allocates("a list from the pool and back", () =>
        {
            var list = ListPool<int>.Get();
            list.Add(1);
            ListPool<int>.Release(list);
        });
    }

    private void Promises()
    {
        var waiting = new Stack<Deferred>();
        // Making promises allocates, so they are made beforehand. Each measured call pops one, and
        // Pop throws on an empty stack: 2000 is the most calls that Allocates may make here.
        for (var i = 0; i < 2000; i++)
        {
            var deferred = new Deferred();
            deferred.Done(Nothing).Done(Nothing).Always(Nothing);
            waiting.Push(deferred);
        }
        Allocates("settling a promise with three listeners", () => waiting.Pop().Resolve());
        var settled = new Deferred().Resolve();
        Allocates("listening to a settled promise", () => settled.Done(Nothing));
    }

    private void Chance()
    {
        var seeded = new SubtractiveRandom(42);
        Allocates("draws from a seeded generator", () => _sum += seeded.Next(0, 100) + (int)seeded.NextDouble());
        Allocates("draws from the shared generator", () => _sum += Common.GetRandomInt(0, 100) + (Common.IsChance(0.5f) ? 1 : 0));
        Allocates("a pick by weight", () => _sum += _numbers.GetRandomByWeight(static number => number));
        Takes("1000 seeded draws", () =>
        {
            for (var i = 0; i < 1000; i++)
                _sum += seeded.Next(0, 100);
        }, 20);
    }

    private void Services()
    {
        // Has to come before the measurement, whose lookups expect a registered clock.
        Locator.Register<IDateTimeProvider>(new DateTimeModuleAdapter());
        Allocates("looking up a service and the server's time", () =>
            _sum += Locator.Require<IDateTimeProvider>().Now.Second + _clock.Value!.Now.Second);
        Allocates("a condition text worked out before", () => _sum += (int)RPN.Calculate("(1&0)|1"));
    }

    private void FrameHost()
    {
        Enginekit.Engine.Start(new HeadlessHost(), new EngineSettings());
        new SceneItem("Host").Add<Initializer>();
        new SceneItem("Dispatcher").Add<MainThreadDispatcher>();
        Allocates("a frame of host and dispatcher with work queued", () =>
        {
            // One piece of work is queued for each step, so that no frame is measured idle.
            Initializer.OnNextUpdate(Nothing);
            Enginekit.Engine.Step(1 / 60f);
        });
        Enginekit.Engine.Shutdown();
    }
}
