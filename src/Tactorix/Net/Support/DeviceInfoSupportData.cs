namespace Tactorix.Net.Support;

public enum EDeviceType
{
    Unknown = 0,
    Handheld = 1,
    Desktop = 2,
}

/// <summary>The player's device, as a support ticket describes it.</summary>
public record DeviceInfoSupportData(EDeviceType DeviceType, string AppVersion, string OS);

/// <param name="RAM">Megabytes.</param>
public sealed record HandheldInfo(string AppVersion, string OS, string PhoneModel, string RAM)
    : DeviceInfoSupportData(EDeviceType.Handheld, AppVersion, OS);

/// <param name="RAM">Megabytes; "-1" if the system doesn't report it.</param>
public sealed record DesktopInfo(string AppVersion, string OS, string RAM) : DeviceInfoSupportData(EDeviceType.Desktop, AppVersion, OS);

/// <summary>A support request as the player enters it, without the details that the game adds.</summary>
/// <remarks>Not used yet. For a support window that leaves the details to its sender.</remarks>
public sealed record SupportSendData(IReadOnlyList<string> Subject, string ContactInfo, string Message, string DeviceInfo);

public static class SupportUtils
{
    public static string GetDeviceInfoString(DeviceInfoSupportData data)
    {
        var end = Environment.NewLine;
        return $"OS: {data.OS}, App version: {data.AppVersion}{end}Device type: {data.DeviceType}, " + data switch
        {
            HandheldInfo phone => $"Phone model: {phone.PhoneModel}, RAM: {phone.RAM}MB{end}",
            DesktopInfo desktop => $"RAM: {desktop.RAM}{end}",
            _ => "",
        };
    }
}
