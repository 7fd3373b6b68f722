using System.Diagnostics;
using System.Runtime.InteropServices;
using Enginekit.Platform;
using Enginekit.Platform.Sdl;
using SkiaSharp;

namespace Tactorix.Desktop;

/// <summary>What all commands with a window share: reading their options, opening it, and saving what it shows.</summary>
internal static class GameWindow
{
    private static bool _leaving;

    /// <summary>Null after telling what is wrong and how the command is used.</summary>
    public static Options? Parse(IReadOnlyList<string> args, string usage)
    {
        try
        {
            return Options.Parse(args);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}. Use: {usage}");
            return null;
        }
    }

    /// <summary>Null after telling why the game can't keep its files there.</summary>
    public static OwnFolder? TakeFolder(string wanted)
    {
        try
        {
            return OwnFolder.Take(wanted);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The game can't keep its files in {wanted}: {e.Message}");
            return null;
        }
    }

    /// <summary>Starts the engine in a window for as long as <paramref name="run"/> takes, which gives the exit code.</summary>
    /// <param name="wrap">Puts another host between the window and the engine.</param>
    public static int Open(Options options, EngineSettings settings, Func<SdlHost, int> run, Func<IHost, IHost>? wrap = null)
    {
        if (!File.Exists(Path.Combine(settings.ContentFolder, "build.json")))
        {
            Console.Error.WriteLine($"There is no compiled content in {Path.GetFullPath(settings.ContentFolder)}. ./play makes it, or the content compiler: see the README.");
            return 1;
        }
        using var folder = settings.DataFolder.Length > 0 ? TakeFolder(settings.DataFolder) : null; // the gallery keeps nothing
        if (folder == null && settings.DataFolder.Length > 0)
            return 1;
        if (folder != null && folder.Path != settings.DataFolder)
        {
            Console.Error.WriteLine(
                $"Another window uses {settings.DataFolder}. This one has a player and settings of its own, in {folder.Path}.");
            settings = settings with { DataFolder = folder.Path };
        }
        Engine.ReadAhead(settings);
        SdlHost host;
        try
        {
            host = new("Tactorix", options.Size.Width, options.Size.Height);
        }
        catch (PlatformNotSupportedException e)
        {
            Console.Error.WriteLine($"{e.Message} With --frames N the game runs on a virtual one.");
            return 1;
        }
        if (options is { Frames: not null, KeepsTime: false })
            host.Hurry();
        Engine.Start(wrap?.Invoke(host) ?? host, settings);
        if (settings.QuietConsole)
            Console.WriteLine($"The log is written to {settings.LogFile}");
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Leave);
        try
        {
            return run(host);
        }
        finally
        {
            Engine.Shutdown();
        }
    }

    /// <summary>Ctrl+C or a closed terminal ends the game as its window does, so that it saves; Ctrl+C again ends it at once.</summary>
    private static void Leave(PosixSignalContext signal)
    {
        signal.Cancel = !_leaving || signal.Signal == PosixSignal.SIGHUP; // a closed terminal sends it twice
        _leaving = true;
        Engine.Quit();
    }

    /// <summary>Runs until the player leaves, or as long as the options say.</summary>
    /// <param name="begin">Runs after the first scene has been opened.</param>
    public static int Run(Options options, EngineSettings settings, Action? begin = null, Func<IHost, IHost>? wrap = null) =>
        Open(options, settings, host =>
        {
            begin?.Invoke();
            Engine.Step(1 / 60f);
            Log.Info($"First frame after {SinceStart().TotalSeconds:0.00} s.");
            if (options.Frames is { } frames)
                RunFrames(host, frames - 1);
            else
                Engine.Run();
            if (options.Shot is { } file)
                Save(host, file);
            return 0;
        }, wrap);

    /// <summary>Saves the last frame, which must not have been presented yet.</summary>
    public static void Save(SdlHost host, string file)
    {
        using var picture = Capture(host);
        Save(picture, file);
    }

    public static void Save(SKBitmap picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var pixmap = picture.PeekPixels();
        using var to = File.Create(file);
        pixmap.Encode(to, SKPngEncoderOptions.Default);
    }

    /// <summary>The last frame, which must not have been presented yet.</summary>
    public static SKBitmap Capture(SdlHost host)
    {
        var picture = new SKBitmap(new SKImageInfo(host.Width, host.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        host.Gpu.Capture(host.Width, host.Height, picture.GetPixelSpan());
        return picture;
    }

    /// <summary>Every frame lasts equally long here, so that the same number of frames gives the same picture.</summary>
    private static void RunFrames(SdlHost host, int count)
    {
        for (var i = 0; i < count; i++)
        {
            host.Present();
            if (!Engine.Step(1 / 60f))
                return;
        }
    }

    private static TimeSpan SinceStart()
    {
        using var self = Process.GetCurrentProcess();
        return TimeProvider.System.GetUtcNow() - self.StartTime;
    }
}
