namespace Tactorix.Meta.Settings;

/// <summary>The part of settings, support and notifications in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class SettingsServices
{
    /// <summary>What must work before anybody has logged in.</summary>
    public static void Register()
    {
    }

    public static void RegisterScreens()
    {
    }

    /// <summary>Everything is loaded.</summary>
    public static void AddRecharchNotifications()
    {
    }

    public static void Reset()
    {
    }
}
