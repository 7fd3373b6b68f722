namespace Tactorix.Startup;

/// <summary>Information about the running program, which the game treats like a phone's app.</summary>
public static class ApplicationExt
{
    /// <summary>The screen of the phones that the widest layouts were drawn for.</summary>
    private const float IosXAspectRatio = 2.1563f;

    /// <summary>Chips of these makers draw blurred backgrounds fast enough.</summary>
    private static readonly string[] SupportedGpuVendorsForBlur = ["qualcomm", "nvidia"];

    public static bool IsMobilePlatform => true;

    public static bool IsMobilePlatformBehavior => IsMobilePlatform;

    public static bool IsPlaying => true;

    /// <summary>Where the game keeps its own files.</summary>
    public static string persistentDataPath { get; private set; } = "";

    /// <summary>The folder of the compiled content.</summary>
    public static string dataPath { get; private set; } = "";

    /// <summary>Whether the screen has a notch.</summary>
    public static bool IsIphoneXOrNewer => false;

    /// <summary>Stores the folders, so that other threads can read them. The engine keeps running in the background by itself.</summary>
    public static void Init() => (persistentDataPath, dataPath) = (Folders.Persistent, Folders.Data);

    public static int GetSDKLevel() => Device.SdkLevel;

    public static bool IsWeakDevice() => GetSDKLevel() < 21 || !IsSupportedGpuVendor(Device.GpuVendor);

    public static bool IsSupportedGpuVendor(string? vendor) =>
        vendor != null && SupportedGpuVendorsForBlur.Any(name => vendor.Contains(name, StringComparison.OrdinalIgnoreCase));

    public static float GetAspectRatio() => (float)Screen.Width / Screen.Height;

    /// <summary>Whether the screen is so wide that layouts use the room at its sides.</summary>
    public static bool MustResizeForAspectRatio() => GetAspectRatio() >= 1.8f;

    public static float GetResizeCoefRelativeToIosX() => GetAspectRatio() / IosXAspectRatio;
}
