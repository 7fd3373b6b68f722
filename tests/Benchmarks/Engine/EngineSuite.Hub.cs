using System.Diagnostics;
using System.Reflection;
using Enginekit.Platform.Headless;

namespace Benchmarks.Engine;

public sealed partial class EngineSuite
{
    private const int Minute = 60 * 60; // frames

    /// <summary>The game's hub: what its frames cost and allocate, and how much memory the program takes with it.</summary>
    private void RestOnHub()
    {
        Assembly.Load("Tactorix"); // its scene names components of the game
        Enginekit.Engine.Start(new HeadlessHost(), new() { ContentFolder = "build/content", Scenes = ["MockUpHub"] });
        for (var i = 0; i < 120; i++)
            Enginekit.Engine.Step(FrameTime);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Minute; i++)
            Enginekit.Engine.Step(FrameTime);
        Report("a minute on the hub: memory for each frame", (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Minute, "bytes", 0.1); // a list may grow once
        Takes("a frame of the hub", static () => Enginekit.Engine.Step(FrameTime), 1000);
        Enginekit.Engine.Shutdown();

        using var program = Process.Start(new ProcessStartInfo("dotnet", ["exec", BuiltProgram("Tactorix.Tools"), "preview", "MockUpHub", "--frames", "120"]) { RedirectStandardOutput = true })!;
        var sizes = new List<long>();
        while (!program.WaitForExit(50))
        {
            program.Refresh();
            sizes.Add(program.WorkingSet64);
        }
        Report("the program on the hub, pictures included", sizes[sizes.Count * 3 / 4] / 1024.0 / 1024, "MB", 300);
    }
}
