using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Enginekit.Tests.Platform;

/// <summary>A virtual screen for this project's windows alone: other windows would take the clicks, and a person's mouse must be left alone.</summary>
internal static partial class OwnScreen
{
    /// <summary>Null where there is none, or nothing to click on it with.</summary>
    public static string? Name { get; private set; }

    /// <summary>Starts a tool of the X system on this screen.</summary>
    public static Process Start(string tool, params IEnumerable<string> words) =>
        Process.Start(new ProcessStartInfo(tool, words) { RedirectStandardInput = true, RedirectStandardOutput = true, Environment = { ["DISPLAY"] = Name, ["LC_ALL"] = "C.UTF-8" } })!;

    [ModuleInitializer]
    internal static void Open()
    {
        if (!OperatingSystem.IsLinux() || !Has("Xvfb") || !Has("xdotool") || !Has("xclip"))
            return;
        using var screen = Start("Xvfb", "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp -terminate".Split(' ')); // it ends with its last user
        if (screen.StandardOutput.ReadLine() is not { } number)
            return;
        _ = XOpenDisplay(Name = ":" + number); // that is this process
        _ = setenv("DISPLAY", Name, 1);
        _ = setenv("SDL_VIDEO_DRIVER", "x11", 1);
    }

    private static bool Has(string tool) => Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)));

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);
}

/// <summary>A test that works a real window with real events.</summary>
public sealed class OwnScreenFact : FactAttribute
{
    public OwnScreenFact()
    {
        if (OwnScreen.Name == null)
            Skip = "Needs Xvfb, xdotool and xclip: run ./test on Linux.";
    }
}
