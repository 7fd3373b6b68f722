using System.Diagnostics;
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Ui.Framework.Windows;

namespace Benchmarks.Ui;

/// <summary>
/// How long the game stands still when a window comes: from the call to the end of the frame that first shows it. The first opening of a
/// process, which compiles the code, is left out: it belongs to the loading screen.
/// </summary>
public sealed class WindowsSuite : Suite
{
    private const double OneFrame = 16_000; // microseconds
    private const float Frame = 1 / 60f;

    public override void Run()
    {
        Assembly.Load("Tactorix");
        Enginekit.Engine.Start(new HeadlessHost(), new() { ContentFolder = Path.Combine("build", "content") });
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!);
        ShowHub();
        WindowManager.instance.PreloadWindow(InfoWindow.NAME);
        Step(10);
        Open();
        Report("a loaded window opens, at worst", Enumerable.Range(0, 20).Max(_ => Open()), "us", OneFrame);
        Enginekit.Engine.Shutdown();
    }

    private static void ShowHub()
    {
        var hub = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Hub/Interface")!);
        hub.Name = HubWindow.NAME;
        hub.Add<HubWindow>();
        hub.SetActive(false);
        var loader = SceneItem.FindNode<WindowLoader>()!;
        loader.PreloadWindows = [hub];
        loader.InitRequests();
        WindowManager.ShowWindow(HubWindow.NAME, showFade: false);
        Step(10);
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

public sealed class HubWindow : WindowScriptCore<HubWindow>;
