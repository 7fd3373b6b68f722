/*
 * Sets the variables through libc as the module loads, because on Unix
 * Environment.SetEnvironmentVariable changes only .NET's own copy, which native libraries such as
 * SDL do not read.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Enginekit.Tests.Platform;

/// <summary>Opens the windows of this process on its own screen.</summary>
internal static partial class OwnScreenHere
{
    [ModuleInitializer]
    internal static void Use()
    {
        if (OwnScreen.Name is not { } name)
            return;
        _ = setenv("DISPLAY", name, 1);
        _ = setenv("SDL_VIDEO_DRIVER", "x11", 1);
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);
}
