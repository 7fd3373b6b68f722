using Tactorix.Events;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Settings;

/// <summary>
/// Sets up settings, support and notifications at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.
/// </summary>
public static class SettingsServices
{
    /// <summary>Registers what must work before a player has logged in.</summary>
    public static void Register()
    {
        Locator.Register<INotificationManager>(NotificationManager.instance);
        Locator.Register<IJourneyNotificationManager>(NotificationManager.instance);
    }

    public static void RegisterScreens()
    {
        var loading = new LoadingWindow.Service();
        Locator.Register<ILoadingWindow>(loading);
        Locator.Register<ILoadingVisualization>(loading);
    }

    /// <summary>Runs when everything is loaded.</summary>
    public static void AddRecharchNotifications() => NotificationManager.instance.AddRecharchNotifications();

    public static void Reset() => (Locator.GetService<INotificationManager>() as NotificationManager).Live()?.ForgetFeatures();
}
