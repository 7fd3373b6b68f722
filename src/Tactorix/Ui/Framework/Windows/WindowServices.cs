using Tactorix.Net;
using Tactorix.Ui.Effects;
using Tactorix.Ui.Effects.Texts;

namespace Tactorix.Ui.Framework.Windows;

/// <summary>What the windows offer to features that know only an interface.</summary>
public static class WindowServices
{
    /// <summary>For the start of the program.</summary>
    public static void Register()
    {
        Locator.Register<INetworkErrorWindow>(new ErrorService());
        Locator.Register<IFlyTexts>(new FlyTexts());
    }

    /// <summary>Drops everything that is shown, for a restart of the game.</summary>
    public static void Restart()
    {
        if (SceneItem.FindNode<WindowManager>() == null)
            return; // a program without a picture
        WindowManager.HideAllWindows(force: true);
        WindowManager.instance.UnloadAllWindows();
        WindowSwitcher.ResetData();
        CloudsManager.HideClouds();
        CloudsManager.ChangeLockedState(false);
    }

    private sealed class ErrorService : INetworkErrorWindow
    {
        public bool IsShown => NetworkErrorWindow.IsInstantiatedAndShown();

        public void ShowError(MvlError error) => NetworkErrorWindow.Instance.ShowError(error);
    }
}
