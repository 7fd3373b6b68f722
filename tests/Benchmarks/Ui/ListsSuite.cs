/*
 * Lets ListRide take each of two list scenes through its ride with the built content, and reports
 * the bytes of all frames and the time of a usual one.
 */
using Tactorix.Desktop.Tests;
using Tactorix.Tools.Gallery.Lists;

namespace Benchmarks.Ui;

/// <summary>Scrolls through a thousand rewards.</summary>
public sealed class ListsSuite : Suite
{
    public override void Run()
    {
        Ride("carousel", new Carousels(), goalMilliseconds: 1);
        Ride("list", new SliderLists(), goalMilliseconds: 4);
    }

    private void Ride(string name, ListScene scene, double goalMilliseconds)
    {
        var ride = ListRide.Take(scene, Path.Combine("build", "content"));
        // The goal of 0 bytes means that a single allocation in any frame misses it.
        Report($"{name} of 1,000, end to end: all frames", ride.Bytes, "bytes", 0);
        Report($"{name} of 1,000: a frame", ride.UsualFrame.TotalMilliseconds, "ms", goalMilliseconds);
    }
}
