using System.Diagnostics;
using System.Reflection;
using Enginekit.Platform.Headless;
using Tactorix.Assets;
using Tactorix.Assets.Progress;
using Tactorix.Foundation.Async;
using Tactorix.Meta.Hub;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Benchmarks.Ui;

/// <summary>
/// How long the game stands still when a window comes: from the call to the end of the frame that first shows it. It begins as the game
/// does, with the loading screen's rehearsal.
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
        LoadingScreen.Show();
        Initializer.instance.RunRoutine(LoadingScreen.Rehearse());
        Step(10);
        LoadingScreen.Hide();
        AssetServices.Register();
        ShowHub();
        Report("the first window of widgets opens", Open(InfoWindow.NAME, ShowNews), "us", OneFrame);
        Report("the first window of canvases opens", Open(LoadingResourcesWindow.NAME, LoadingResourcesWindow.ShowWindow), "us", OneFrame);
        Report("a loaded window opens, at worst", Enumerable.Range(0, 20).Max(_ => Open(InfoWindow.NAME, ShowNews)), "us", OneFrame);
        Enginekit.Engine.Shutdown();
    }

    private static void ShowHub()
    {
        var hub = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/MockUpHub/Interface")!);
        hub.Name = HubWindow.NAME;
        hub.Add<HubWindow>();
        hub.SetActive(false);
        var loader = SceneItem.FindNode<WindowLoader>()!;
        loader.PreloadWindows = [hub];
        loader.InitRequests();
        WindowManager.ShowWindow(HubWindow.NAME, showFade: false);
        Step(10);
    }

    private static void ShowNews() =>
        InfoWindow.ShowWindow(new InfoWindow.StateData { Title = "News", Message = "Tea is ready.", ButtonText = "All right", Icon = "i_book", IconScale = 1 });

    private static double Open(string window, Action show)
    {
        WindowManager.instance.PreloadWindow(window);
        Step(1);
        var start = Stopwatch.GetTimestamp();
        show();
        Step(1);
        var taken = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        Step(30);
        WindowManager.HideWindow(window);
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
