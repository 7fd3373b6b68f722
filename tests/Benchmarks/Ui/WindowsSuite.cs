using System.Diagnostics;
using Tactorix.Assets.Progress;
using Tactorix.Tools.Harness;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Benchmarks.Ui;

/// <summary>
/// For how long opening a window blocks the game: from the call to the end of the first frame with the window. It begins as the game
/// does, with the loading screen's rehearsal.
/// </summary>
public sealed class WindowsSuite : Suite
{
    private const double OneFrame = 16_000; // microseconds
    private const float Frame = 1 / 60f;

    public override void Run()
    {
        using var game = new ServedGame();
        game.Start();
        game.Rest();
        Report("the first window of widgets opens", Open(InfoWindow.NAME, ShowNews), "us", OneFrame);
        Report("the first window of canvases opens", Open(LoadingResourcesWindow.NAME, LoadingResourcesWindow.ShowWindow), "us", OneFrame);
        Report("a loaded window opens, at worst", Enumerable.Range(0, 20).Max(_ => Open(InfoWindow.NAME, ShowNews)), "us", OneFrame);
    }

    private static void ShowNews() =>
        InfoWindow.ShowWindow(new InfoWindow.StateData
        {
            Title = "News",
            Message = "Tea is ready.",
            ButtonText = "All right",
            Icon = "i_book",
            IconScale = 1,
        });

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
