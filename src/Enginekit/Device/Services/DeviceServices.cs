namespace Enginekit;

/// <summary>What a phone offers beside the screen. Each has a version that works on this machine alone; another one can be set before <see cref="Engine.Start"/>.</summary>
public static class DeviceServices
{
    public static IStore Store { get; set; } = new LocalStore();
    public static INotifications Notifications { get; set; } = new LocalNotifications();
    public static ISignIn SignIn { get; set; } = new NoSignIn();
    public static ISocialLogin SocialLogin { get; set; } = new NoSocialLogin();
    public static IAdvertisingId AdvertisingId { get; set; } = new NoAdvertisingId();
    public static ITracking Tracking { get; set; } = new NoTracking();
    public static IAttribution Attribution { get; set; } = new LoggedAttribution();
    public static IEventSink Events { get; set; } = new LoggedEvents();
    public static ICrashReports CrashReports { get; set; } = new LoggedCrashReports();

    /// <summary>Null: there is no web view, and the game shows such pages by means of its own.</summary>
    public static IWebViewHost? WebViews { get; set; }

    /// <summary>Answers in the next frame, as an outside service would at the earliest.</summary>
    internal static void Later(Action answer) => Loading.Begin(() =>
    {
        answer();
        return null;
    });
}
