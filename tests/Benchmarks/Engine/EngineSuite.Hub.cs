using Tactorix.Tools.Harness;

namespace Benchmarks.Engine;

public sealed partial class EngineSuite
{
    private const int Minute = 60 * 60; // frames

    /// <summary>Measures what the frames of the hub with all friends cost and allocate.</summary>
    private void RestOnHub()
    {
        using var game = new ServedGame();
        game.Start();
        game.MeetAllFriends();
        game.Rest(30);
        var allocating = 0;
        for (var i = 0; i < Minute; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Enginekit.Engine.Step(FrameTime);
            allocating += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        Report("a minute on the hub: frames that allocate", allocating, "frames", 10); // a ping, or a list that grows once
        Takes("a frame of the hub with 60 friends", static () => Enginekit.Engine.Step(FrameTime), 1000);
    }
}
