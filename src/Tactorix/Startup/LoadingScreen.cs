using System.Collections;
using Tactorix.Assets.Progress;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

// TODO: a beginning: without the picture, the hints and the bar of the whole start.

/// <summary>Lies over all windows while the game starts, and shows how far its packages have come. Programs without a picture have none.</summary>
public sealed class LoadingScreen : SceneNode
{
    private const string Template = "Blueprints/Main/LoadingScreen";

    private static LoadingScreen? _instance;

    // From the blueprint.
    private Spinner _spinner = null!;
    private LoadingAssetsProgress _loadingAssetsProgress = null!;

    public static bool IsShown => _instance != null;

    public static void Show()
    {
        Hide();
        if (SceneItem.FindNode<WindowManager>() == null)
            return;
        _instance = Blueprint.Clone(Resources.Load<LoadingScreen>(Template)!, Initializer.GetUIRoot(LayerName.LoadingLayer).Transform);
        _instance._spinner.StartAnim();
    }

    public static void ShowDownload()
    {
        if (_instance == null)
            return;
        _instance._spinner.Stop();
        _instance._loadingAssetsProgress.Show();
    }

    public static void Hide()
    {
        if (_instance != null)
            Destroy(_instance.Owner);
        _instance = null;
    }

    /// <summary>
    /// Opens a window of each toolkit behind the screen, for a frame. Code is compiled and shaders are made when they first run, which takes
    /// several frames' time: here nobody notices.
    /// </summary>
    public static IEnumerator Rehearse()
    {
        if (_instance == null)
            yield break;
        yield return null; // the screen itself comes first
        PatchUpdateWindow.ShowWindow(null);
        InfoWindow.ShowWindow(new InfoWindow.StateData { Title = "#patch_window_title", Message = "#loading_hint_1", ButtonText = "#warning_ok", Icon = "i_dmg", IconScale = 1 });
        yield return null;
        yield return null;
        foreach (var name in new[] { PatchUpdateWindow.NAME, InfoWindow.NAME })
        {
            WindowManager.HideWindow(name);
            WindowManager.TryUnloadWindow(name);
        }
    }
}
