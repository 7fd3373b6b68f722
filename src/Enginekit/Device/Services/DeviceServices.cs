namespace Enginekit;

/// <summary>
/// The services of a phone's platform. Each has a default implementation that works offline; replace it before
/// <see cref="Engine.Start"/>.
/// </summary>
public static class DeviceServices
{
    static DeviceServices() => Reset();

    public static IStore Store { get; set; } = null!;
    public static INotifications Notifications { get; set; } = null!;
    public static ISignIn SignIn { get; set; } = null!;
    public static ISocialLogin SocialLogin { get; set; } = null!;
    public static IAdvertisingId AdvertisingId { get; set; } = null!;
    public static ITracking Tracking { get; set; } = null!;
    public static IAttribution Attribution { get; set; } = null!;
    public static IEventSink Events { get; set; } = null!;
    public static ICrashReports CrashReports { get; set; } = null!;

    /// <summary>Null: there is no web view, and the game shows such pages by means of its own.</summary>
    public static IWebViewHost? WebViews { get; set; }

    /// <summary>Runs the callback in the next frame, as an outside service would at the earliest.</summary>
    internal static void Later(Action answer) => Loading.Begin(() =>
    {
        answer();
        return null;
    });

    /// <summary>The local versions again, as new.</summary>
    internal static void Reset()
    {
        Store = new LocalStore();
        Notifications = new LocalNotifications();
        SignIn = new NoSignIn();
        SocialLogin = new NoSocialLogin();
        AdvertisingId = new NoAdvertisingId();
        Tracking = new NoTracking();
        Attribution = new LoggedAttribution();
        Events = new LoggedEvents();
        CrashReports = new LoggedCrashReports();
        WebViews = null;
    }
}
