namespace Tactorix.Startup;

// The platform's id for advertisers.
public static partial class LoginHelper
{
    /// <summary>Empty until the platform has returned it.</summary>
    public static string Advertising_Id { get; private set; } = "";

    /// <summary>Requests <see cref="Advertising_Id"/> from the platform, without waiting for it.</summary>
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
