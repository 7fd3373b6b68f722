namespace Enginekit;

public enum TrackingStatus
{
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

/// <summary>The player's answer to the tracking prompt.</summary>
public interface ITracking
{
    /// <summary>Null on platforms that don't ask.</summary>
    TrackingStatus? Status { get; }

    /// <summary>Shows the tracking prompt if the platform has one, and runs the callback after any answer.</summary>
    void RequestAuthorization(Action done) => done();
}

public interface IAdvertisingId
{
    /// <summary>The callback receives the id, whether tracking is allowed, and an error message.</summary>
    void Request(Action<string, bool, string> done);
}

internal sealed class NoTracking : ITracking
{
    public TrackingStatus? Status => null;
}

internal sealed class NoAdvertisingId : IAdvertisingId
{
    public void Request(Action<string, bool, string> done) => DeviceServices.Later(() => done("", false, ""));
}
