namespace Enginekit;

public enum TrackingStatus
{
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

/// <summary>Whether the player lets himself be followed across programs.</summary>
public interface ITracking
{
    /// <summary>Null on platforms that don't ask.</summary>
    TrackingStatus? Status { get; }

    /// <summary>Asks the player for permission, where the platform does that, and calls back after any answer.</summary>
    void RequestAuthorization(Action done) => done();
}

public interface IAdvertisingId
{
    /// <summary>Gives the id, whether it may be used for tracking, and what went wrong.</summary>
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
