using System.Diagnostics;
using Tactorix.Tools.Harness;

namespace Benchmarks.Engine;

public sealed partial class EngineSuite
{
    private const int Minute = 60 * 60; // frames

    /// <summary>The hub with all friends on it: what its frames cost and allocate, and how much memory the program takes with it.</summary>
    private void RestOnHub()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix").FullName;
        using (var game = new ServedGame(folder))
        {
            game.Start();
            game.MeetAllFriends();
            game.Rest(20);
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

        using var program = Process.Start(new ProcessStartInfo("dotnet", ["exec", BuiltProgram("Tactorix.Desktop"), "--data", folder, "--frames", "600"]) { RedirectStandardOutput = true })!;
        var sizes = new List<long>();
        while (!program.WaitForExit(50))
        {
            program.Refresh();
            sizes.Add(program.WorkingSet64);
        }
        Report("the program on the hub, pictures included", sizes[sizes.Count * 3 / 4] / 1024.0 / 1024, "MB", 300);
        Directory.Delete(folder, recursive: true);
    }
}
