/*
 * Answers the hub's navigation interfaces by forwarding to WindowSwitcher and the MainWindow
 * instance.
 */
using Tactorix.Journey;
using Tactorix.Meta.Hub.Home;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub;

/// <inheritdoc cref="IMainScreens"/>
internal sealed class MainScreens : IMainScreens, IMainWindow
{
    public IPromise GoToMainWindow(bool showFade, bool showClouds) => WindowSwitcher.GoToMainWindow(showFade, showClouds);

    /// <summary>
    /// Without a journey module the player lands in the main window instead, with a fade and no
    /// clouds, so the caller still gets a promise.
    /// </summary>
    public IPromise GoToJourney(bool fromMainWindow) =>
        Locator.HasService<IJourneyModule>()
            ? WindowSwitcher.GoToJourney(fromMainWindow)
            : GoToMainWindow(showFade: true, showClouds: false);

    public void ShowGameModeWindow(Action? showAction) => MainWindow.instance.ShowGameModeWindow(showAction);

    public void PrepareForFight()
    {
        // A main window that was never created has nothing to prepare.
        if (MainWindow.IsInstantiated())
            MainWindow.instance.PrepareForFight();
    }
}
