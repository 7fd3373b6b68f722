using Tactorix.Net;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Ui.Framework;

/// <summary>The interface's part in the start of the game, and in a restart.</summary>
public static class UiServices
{
    /// <summary>False in a program without a picture.</summary>
    public static bool HasScreens => SceneItem.FindNode<WindowManager>() != null;

    /// <summary>For each start of the game.</summary>
    public static void Register()
    {
        WindowManager.SetWidnowsBlocked(false);
        Locator.Register<INetworkErrorWindow>(new ErrorService());
        Locator.Register<IFlyTexts>(new FlyTexts());
    }

    /// <summary>
    /// Removes everything that is shown, for a restart of the game. Until the next <see cref="Register"/> no window can be shown.
    /// </summary>
    public static void Restart()
    {
        if (!HasScreens)
            return;
        WindowManager.SetWidnowsBlocked(); // rejected callers would return to the hub, whose player is not loaded yet
        FadeManager.ClearQueue();
        WindowManager.HideAllWindows(force: true);
        WindowManager.instance.UnloadAllWindows();
        WindowSwitcher.ResetData();
        CloudsManager.HideClouds();
        CloudsManager.ChangeLockedState(false);

        // A restart has removed the code that would release these locks.
        Buttons.ButtonListener.SetAllButtonsInteractive(true);
        CanvasButtons.ButtonEventListener.AllButtonsInteractive = true;
        CanvasButtons.RaycastMask.ClearMask();
        AndroidBackButtonGlobalListener.Reset();
    }

    private sealed class ErrorService : INetworkErrorWindow
    {
        public bool IsShown => NetworkErrorWindow.IsInstantiatedAndShown();

        public void ShowError(MvlError error) => NetworkErrorWindow.Instance.ShowError(error);
    }
}
