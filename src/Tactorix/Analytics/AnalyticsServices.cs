namespace Tactorix.Analytics;

/// <summary>The part of statistics and error reports in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class AnalyticsServices
{
    /// <summary>What must work before anybody has logged in.</summary>
    public static void Register()
    {
    }

    /// <summary>The client has its login id.</summary>
    public static void StartSessions()
    {
    }

    /// <summary>Before the profile is loaded: the modules report to these.</summary>
    public static void CreateStatistics()
    {
    }

    /// <summary>A frame after the profile has come.</summary>
    public static void InitAttribution()
    {
    }

    public static void SendGameLoadTime(float seconds)
    {
    }

    /// <summary>The loading screen has gone.</summary>
    public static void SendFirstOpen()
    {
    }

    public static void Reset()
    {
    }
}
