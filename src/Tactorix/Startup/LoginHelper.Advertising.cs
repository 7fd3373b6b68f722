namespace Tactorix.Startup;

// The platform's id for advertisers.
public static partial class LoginHelper
{
    /// <summary>Empty until the platform has answered.</summary>
    public static string Advertising_Id { get; private set; } = "";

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
