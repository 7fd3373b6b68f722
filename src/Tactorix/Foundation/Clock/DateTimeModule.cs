namespace Tactorix.Foundation.Clock;

/// <summary>
/// The server's time, on which every timer of the game runs. It is set from the server's responses and advances with the
/// machine's up-time, so changing the device's clock has no effect.
/// </summary>
public sealed partial class DateTimeModule
{
    public const string DefaultDateTimeFormat = "yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFFK";

    private static DateTime _serverNowTime = DateTime.MinValue;
    private static double _ticksServerTimeUpdated = GetTicksCount();
    private static TimeSpan _serverDiff;

    /// <summary>The source of the device's time; tests replace it.</summary>
    internal static TimeProvider Device { get; set; } = TimeProvider.System;

    /// <summary>The server's time. Invalid before the first <see cref="SyncServerTime"/>.</summary>
    public static DateTime ServerNow
    {
        get
        {
            var upTime = GetTicksCount();
            var passed = Math.Max(0, upTime - _ticksServerTimeUpdated); // another engine may count from another start
            _serverNowTime = _serverNowTime.AddMilliseconds(passed);
            _ticksServerTimeUpdated = upTime;
            return _serverNowTime;
        }
    }

#pragma warning disable RS0030 // the one place where local time enters
    /// <summary>The device's local clock.</summary>
    public static DateTime now => Device.GetLocalNow().DateTime;
#pragma warning restore RS0030

    /// <summary>Noon of the server's day, where a day begins at 18:00 of the day before.</summary>
    public static DateTime Server6ShiftToday => DateTime.SpecifyKind(ServerNow.AddHours(6).Date.AddHours(12), DateTimeKind.Utc);

    /// <summary>Called with the time in each response of the game server.</summary>
    public static void SyncServerTime(DateTime serverTime)
    {
        _serverNowTime = serverTime;
        _ticksServerTimeUpdated = GetTicksCount();
        _serverDiff = serverTime - now;
    }

    /// <summary>Converts a server time to the device's clock.</summary>
    public static DateTime ServerToLocal(DateTime serverTime) => serverTime - _serverDiff;

    /// <summary>Milliseconds that never decrease, counted from an arbitrary start.</summary>
    public static double GetTicksCount() => Time.UptimeMs;

    /// <summary>Whether the date is today on the server's clock.</summary>
    public static bool IsToday(DateTime dateTime) => dateTime.Date == ServerNow.Date;

    internal static void Reset()
    {
        _serverNowTime = DateTime.MinValue;
        _ticksServerTimeUpdated = GetTicksCount();
        _serverDiff = default;
        Device = TimeProvider.System;
    }
}
