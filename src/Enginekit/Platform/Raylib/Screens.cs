using System.Runtime.InteropServices;

namespace Enginekit.Platform.Raylib;

/// <summary>Asks for a screen before a window is opened: without one the window library takes the whole program down with it.</summary>
internal static partial class Screens
{
    private static nint _open;

    public static bool Any()
    {
        try
        {
            // Kept open: a virtual screen starts anew when its last user leaves, and the window would meet it half way.
            return !OperatingSystem.IsLinux() || _open != 0 || (_open = XOpenDisplay(null)) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);
}
