using System.Diagnostics;
using System.Numerics;
using Enginekit.Platform.Headless;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Gallery.Lists;

namespace Tactorix.Desktop.Tests;

/// <summary>What it costs to scroll a list of the gallery from end to end, by wheel, drag and swing.</summary>
/// <param name="Reached">How far the ride has led, from 0 to 1.</param>
/// <param name="Bytes">Of all frames together.</param>
internal sealed record ListRide(float Reached, long Bytes, TimeSpan UsualFrame)
{
    /// <summary>
    /// The first ride there and back lets cards, letters and buffers come to be. The lighter of the next two counts, because the runtime
    /// itself may allocate when it replaces code.
    /// </summary>
    public static ListRide Take(ListScene scene, string contentFolder)
    {
        var hand = new ScriptedInput(new HeadlessHost());
        Enginekit.Engine.Start(hand, new() { ContentFolder = contentFolder });
        try
        {
            scene.Open(new(hand));
            Pass(hand, 5);
            Ride(scene, hand, 1);
            Ride(scene, hand, -1);
            var ride = Ride(scene, hand, 1);
            Ride(scene, hand, -1);
            var again = Ride(scene, hand, 1);
            return again.Bytes < ride.Bytes ? again : ride;
        }
        finally
        {
            Enginekit.Engine.Shutdown();
        }
    }

    private static ListRide Ride(ListScene scene, ScriptedInput hand, int direction)
    {
        var way = direction * (scene.View.CanMoveVertically ? new Vector2(0, 180) : new(-400, 0));
        for (var i = 0; i < 3; i++)
        {
            hand.Drag(scene.Middle, way, 6);
            for (var rest = 0; rest < 10; rest++)
                hand.Do(() => { });
            for (var turn = 0; turn < 20; turn++)
                hand.Wheel(scene.Middle, -direction * 20);
        }
        var (bytes, usual) = Pass(hand, 40);
        return new(scene.View.DragAmount.Length(), bytes, usual);
    }

    /// <summary>Until the hand rests, and so many frames more.</summary>
    private static (long Bytes, TimeSpan Usual) Pass(ScriptedInput hand, int more)
    {
        var times = new List<TimeSpan>(1000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        while (!hand.IsIdle || more-- > 0)
        {
            var start = Stopwatch.GetTimestamp();
            Enginekit.Engine.Step(1 / 60f);
            times.Add(Stopwatch.GetElapsedTime(start));
        }
        return (GC.GetAllocatedBytesForCurrentThread() - before, times.Order().ElementAt(times.Count / 2));
    }
}
