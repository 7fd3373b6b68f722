/*
 * Gives features the server's clock through instance interfaces, each forwarding to the static
 * ServerNow, so all of them share one time and one sync.
 */
namespace Tactorix.Foundation.Clock;

// Each feature reads the time through an interface of its own.
public sealed partial class DateTimeModule : IDateTimeModule, IActivitiesDateTimeModule, IRateUsDateTimeService,
    IAssetBundlesManagerDateTimeModule, IJourneyDateTimeModule, IRankUpDateTimeModule
{
    public string DateTimeFormat => DefaultDateTimeFormat;

    /// <summary>
    /// Explicit because a static property can't implement an interface member; the name on the
    /// right is that static one, so nothing recurses.
    /// </summary>
    DateTime IDateTimeModule.ServerNow => ServerNow;

    DateTime IActivitiesDateTimeModule.ServerNow => ServerNow;

    DateTime IRateUsDateTimeService.ServerNow => ServerNow;

    DateTime IAssetBundlesManagerDateTimeModule.ServerNow => ServerNow;

    DateTime IJourneyDateTimeModule.ServerNow => ServerNow;

    DateTime IRankUpDateTimeModule.ServerNow => ServerNow;
}

/// <summary>The time for the mini-events.</summary>
public interface IDateTimeModule
{
    DateTime ServerNow { get; }
}

public interface IActivitiesDateTimeModule
{
    DateTime ServerNow { get; }
}

public interface IRateUsDateTimeService
{
    DateTime ServerNow { get; }
}

public interface IAssetBundlesManagerDateTimeModule
{
    DateTime ServerNow { get; }

    /// <summary>
    /// Whole seconds are written without a fraction, and a UTC time ends in "Z".
    /// </summary>
    string DateTimeFormat { get; }
}

public interface IJourneyDateTimeModule
{
    DateTime ServerNow { get; }

    /// <inheritdoc cref="DateTimeModule.GetTimeSpanString"/>
    string GetTimeSpanStr(TimeSpan leftTime, bool fullString);
}

public interface IRankUpDateTimeModule
{
    /// <summary>
    /// Until the first SyncServerTime this counts up from DateTime.MinValue, so real dates seem far
    /// ahead.
    /// </summary>
    DateTime ServerNow { get; }
}
