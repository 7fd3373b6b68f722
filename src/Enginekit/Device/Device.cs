using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Enginekit;

/// <summary>The platforms that the game is made for, under the names that servers and tables use.</summary>
public enum PlatformKind
{
    Unknown = 0,
    Android = 1,
    Ios = 2,
    Windows = 3,
    Linux = 4,
    Mac = 5,
}

public enum Reachability
{
    None = 0,
    CarrierNetwork = 1,
    LocalNetwork = 2,
}

/// <summary>What the game asks about the machine it runs on.</summary>
public static partial class Device
{
    private static string? _uniqueId;

    /// <summary>We play the part of an Android device: payments, headers and package kinds follow it.</summary>
    public static PlatformKind Platform => PlatformKind.Android;

    public static int SdkLevel => 30;

    /// <summary>Made once and kept with the program's own files, with a copy in the preferences: the player's guests hang on it.</summary>
    public static string UniqueId => _uniqueId ??= KeptId();

    public static string Model => Environment.MachineName;
    public static string OsText => RuntimeInformation.OSDescription;
    public static string GpuVendor => Engine.Settings.GpuVendor;
    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>The languages that the user has set, the favourite one first, as "en" or "pt-BR".</summary>
    public static IReadOnlyList<string> Languages { get; internal set; } = ["en"];

    /// <summary>How the user writes numbers and prices. While the engine runs, <see cref="CultureInfo.CurrentCulture"/> is English.</summary>
    public static CultureInfo Culture { get; internal set; } = CultureInfo.GetCultureInfo("en-US");

    public static bool HasFocus => Engine.Host.Focused;
    public static Reachability Network => Reachability.LocalNetwork;

    public static string Clipboard
    {
        get => Engine.Host.Clipboard;
        set => Engine.Host.Clipboard = value;
    }

    /// <summary>Asks the system not to darken the screen; a desktop does as its user has set.</summary>
    public static bool KeepAwake { get; set; }

    /// <summary>
    /// Takes over the language and culture of whoever has started the program. Call it before the engine starts. Without it they are
    /// English, so that scripts see the same on every machine.
    /// </summary>
    public static void FollowUser()
    {
        if (CultureInfo.InstalledUICulture.Name is { Length: > 0 } language) // a machine without a setting says nothing
            Languages = [language];
        Culture = CultureInfo.CurrentCulture;
    }

    /// <summary>Whether <see cref="OpenUrl"/> opens this address.</summary>
    public static bool IsWebPage(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);

    /// <summary>Opens a page in the user's browser. Other addresses than http and https are refused.</summary>
    public static void OpenUrl(string url)
    {
        if (IsWebPage(url))
            Engine.Host.OpenUrl(new Uri(url).AbsoluteUri);
        else
            Log.Warning($"This address is not opened: {url}");
    }

    internal static void Reset() => _uniqueId = null;

    private static string KeptId()
    {
        const string file = "device-id.txt", copy = "DEVICE_ID";
        var id = KeptFile.Read(file)?.Trim();
        if (!IsId(id))
        {
            if (id != null)
                KeptFile.SetAside(file, "The preferences have a copy; if they are damaged, too, put a backup of the file in its place.");
            id = Preferences.GetString(copy);
            if (!IsId(id))
                id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
            KeptFile.Write(file, id);
        }
        if (Preferences.GetString(copy) != id)
        {
            Preferences.SetString(copy, id);
            Preferences.Save();
        }
        return id;

        static bool IsId([NotNullWhen(true)] string? text) => text is { Length: 32 } && text.All(char.IsAsciiHexDigit);
    }
}
