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

/// <summary>What the game asks about the machine it runs on.</summary>
public static partial class Device
{
    /// <summary>We play the part of an Android device: payments, headers and package kinds follow it.</summary>
    public static PlatformKind Platform => PlatformKind.Android;

    /// <summary>The languages that the user has set, the favourite one first, as "en" or "pt-BR".</summary>
    public static IReadOnlyList<string> Languages { get; internal set; } = [System.Globalization.CultureInfo.InstalledUICulture.Name];
}
