using Tactorix.Config.Texts;

namespace Tactorix.Assets.Progress;

/// <summary>How the device is connected.</summary>
public enum ConnectionType
{
    No,
    WiFi,
    MobileData,
}

/// <summary>Determines the device's connection type and its localised name.</summary>
public static class ConnectionTypeHelper
{
    public static ConnectionType GetCurrentConnectionType() => Device.Network switch
    {
        Reachability.CarrierNetwork => ConnectionType.MobileData,
        Reachability.LocalNetwork => ConnectionType.WiFi,
        _ => ConnectionType.No,
    };

    public static string GetLocalizeConnection(ConnectionType type) => Localization.Localize(type switch
    {
        ConnectionType.WiFi => "#connection_type_wifi",
        ConnectionType.MobileData => "#connection_type_mobile_data",
        _ => "#connection_type_not",
    });
}
