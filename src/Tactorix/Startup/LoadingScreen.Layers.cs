using System.Collections;
using Tactorix.Assets.Progress;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

// The start shows its questions in ordinary windows, so the loading screen moves behind them while they are open.
public sealed partial class LoadingScreen
{
    private bool _hasRehearsed;

    /// <summary>
    /// Opens a window of each toolkit behind the screen, once. Code and shaders are compiled when they first run, which takes
    /// several frames' time: here it isn't noticed.
    /// </summary>
    public static IEnumerator Rehearse()
    {
        var screen = instance;
        if (screen._hasRehearsed)
            yield break;
        screen._hasRehearsed = true;
        yield return null; // the screen itself comes first
        SetBehindWindows(false);
        PatchUpdateWindow.ShowWindow(null);
        InfoWindow.ShowWindow(new InfoWindow.StateData
        {
            Title = "#patch_window_title",
            Message = "#loading_hint_1",
            ButtonText = "#warning_ok",
            Icon = "i_dmg",
            IconScale = 1,
        });
        yield return null;
        yield return null;
        foreach (var name in new[] { PatchUpdateWindow.NAME, InfoWindow.NAME })
        {
            WindowManager.HideWindow(name);
            WindowManager.TryUnloadWindow(name);
        }
        yield return null;
        SetBehindWindows(true);
    }

    protected override void OnEnabled() => SetBehindWindows(true);

    private static void SetBehindWindows(bool isBehind) =>
        Initializer.GetUIRoot(
            LayerName.LoadingLayer).Camera!.Order = Initializer.GetUIRoot(LayerName.WindowLayer).Camera!.Order + (isBehind ? -1 : 1);
}
