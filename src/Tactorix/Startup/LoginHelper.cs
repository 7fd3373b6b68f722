namespace Tactorix.Startup;

/// <summary>The portal that the game runs on, by the names that the server knows.</summary>
public enum PlayingArea
{
    NO = 0,
    STEAM = 1,
    GAMEROOM = 2,
    GOOGLEPLAY = 3,
    IOS = 4,
    KONGREGATE = 5,
    ARMOR = 6,
    FBCANVAS = 7,
    GAMESITE = 8,
    ENGINEKIT = 9,
}

// TODO: a beginning: accounts and logins are not there yet.

/// <summary>Who plays, and on what.</summary>
public static partial class LoginHelper
{
    /// <summary>The platform's id for advertisers; empty until the platform has answered.</summary>
    public static string Advertising_Id { get; private set; } = "";

    public static PlayingArea currentArea { get; set; } // TODO: requests must carry its name

    /// <summary>Asks the platform for <see cref="Advertising_Id"/> and goes on at once.</summary>
    public static void InitAdvertisingId()
    {
        try
        {
            DeviceServices.AdvertisingId.Request(AdvertisingIdentifierCallback);
        }
        catch (Exception error)
        {
            Log.Error($"LoginHelper.{nameof(InitAdvertisingId)}\n{error}");
        }
    }

    private static void AdvertisingIdentifierCallback(string advertisingId, bool trackingEnabled, string errorMsg)
    {
        Log.Info($"AdvertisingIdentifierCallback advertisingId = {advertisingId}, trackingEnabled {trackingEnabled}, errorMsg {errorMsg}");
        Advertising_Id = advertisingId;
    }
}
