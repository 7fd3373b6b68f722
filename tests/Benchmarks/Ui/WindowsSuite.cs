using System.Diagnostics;
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Ui.Framework.Windows;

namespace Benchmarks.Ui;

/// <summary>How long the game stands still when a window comes: from the call to the end of the frame that first shows it.</summary>
public sealed class WindowsSuite : Suite
{
    private const double OneFrame = 16_000; // microseconds
    private const float Frame = 1 / 60f;

    public override void Run()
    {
        Assembly.Load("Tactorix");
        Enginekit.Engine.Start(new HeadlessHost(), new() { ContentFolder = Path.Combine("build", "content") });
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!);
        Enginekit.Engine.Step(Frame);

        WindowManager.instance.PreloadWindow(InfoWindow.NAME);
        Step(10);
        Report("a loaded window, the first time", Open(), "us", OneFrame);
        Report("a loaded window, from then on", Enumerable.Range(0, 20).Min(_ => Open()), "us", 1000);
        Enginekit.Engine.Shutdown();
    }

    private static double Open()
    {
        var start = Stopwatch.GetTimestamp();
        InfoWindow.ShowWindow(new InfoWindow.StateData { Title = "News", Message = "Tea is ready.", ButtonText = "All right", Icon = "i_book", IconScale = 1 });
        Step(1);
        var taken = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        Step(30);
        InfoWindow.HideActiveInfoWindow();
        Step(30);
        return taken;
    }

    private static void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            Enginekit.Engine.Step(Frame);
    }
}
