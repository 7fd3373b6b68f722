using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Enginekit.Tests.Platform;

/// <summary>
/// A virtual screen for this project's windows alone: other windows would take the clicks, and a person's mouse must be left alone.
/// </summary>
internal static partial class OwnScreen
{
    private static readonly Lazy<string?> _name = new(Open);
    private static nint _display;

    /// <summary>Null where there is none, or nothing to click on it with.</summary>
    public static string? Name => _name.Value;

    /// <summary>Starts a program with a window, or a tool of the X system, on this screen.</summary>
    public static Process Start(string program, params IEnumerable<string> words) => Start(program, Name, words);

    /// <summary>Keeps a click from the window until <see cref="LetThrough"/>, as a window manager does that looks at each one first.</summary>
    public static void HoldClicks(nint window)
    {
        const int left = 1, anyKeys = 1 << 15, presses = 1 << 2, held = 0, free = 1;
        _ = XGrabButton(_display, left, anyKeys, window, 0, presses, held, free, 0, 0);
        _ = XSync(_display, 0);
    }

    public static void LetThrough()
    {
        const int replayPointer = 2;
        _ = XAllowEvents(_display, replayPointer, 0);
        _ = XSync(_display, 0);
    }

    private static string? Open()
    {
        if (!OperatingSystem.IsLinux() || !Has("Xvfb") || !Has("xdotool") || !Has("xclip"))
            return null;
        // The screen ends with its last user.
        using var screen = Start("Xvfb", display: null, "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp -terminate".Split(' '));
        if (screen.StandardOutput.ReadLine() is not { } number)
            return null;
        _display = XOpenDisplay(":" + number); // that is this process
        return ":" + number;
    }

    private static Process Start(string program, string? display, IEnumerable<string> words) =>
        Process.Start(new ProcessStartInfo(program, words)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            Environment = { ["DISPLAY"] = display, ["SDL_VIDEO_DRIVER"] = "x11", ["LC_ALL"] = "C.UTF-8" },
        })!;

    private static bool Has(string tool) =>
        Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, tool)));

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6")]
    private static partial int XGrabButton(
        nint display, uint button, uint modifiers, nint window, int ownerEvents, uint events, int pointerMode, int keyboardMode, nint confineTo,
        nint cursor);

    [LibraryImport("libX11.so.6")]
    private static partial int XAllowEvents(nint display, int mode, nint time);

    [LibraryImport("libX11.so.6")]
    private static partial int XSync(nint display, int discard);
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
