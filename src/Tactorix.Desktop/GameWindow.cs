using System.Diagnostics;
using Enginekit.Platform;
using Enginekit.Platform.Raylib;
using SkiaSharp;

namespace Tactorix.Desktop;

/// <summary>Opens the window, runs the engine in it, and ends as the options say.</summary>
internal static class GameWindow
{
    /// <summary>Gives the program's exit code.</summary>
    /// <param name="begin">Runs after the first scene has been opened.</param>
    /// <param name="wrap">Puts another host between the window and the engine.</param>
    public static int Run(Options options, EngineSettings settings, Action? begin = null, Func<IHost, IHost>? wrap = null)
    {
        RaylibHost host;
        try
        {
            host = new("Tactorix", options.Size.Width, options.Size.Height);
        }
        catch (PlatformNotSupportedException e)
        {
            Console.Error.WriteLine($"{e.Message} With --frames N the game runs on a virtual one.");
            return 1;
        }
        Engine.Start(wrap?.Invoke(host) ?? host, settings);
        try
        {
            begin?.Invoke();
            Engine.Step(1 / 60f);
            var start = DateTime.UnixEpoch + (Process.GetCurrentProcess().StartTime.ToUniversalTime() - DateTime.UnixEpoch);
            Log.Info($"First frame after {TimeProvider.System.GetUtcNow().UtcDateTime.Subtract(start).TotalSeconds:0.00} s.");
            if (options.Frames is { } frames)
                RunFrames(host, frames - 1);
            else
                Engine.Run();
            if (options.Shot is { } file)
                Save(host, file);
        }
        finally
        {
            Engine.Shutdown();
        }
        return 0;
    }

    /// <summary>Every frame lasts equally long here, so that the same number of frames gives the same picture.</summary>
    private static void RunFrames(RaylibHost host, int count)
    {
        for (var i = 0; i < count; i++)
        {
            host.Present();
            if (!Engine.Step(1 / 60f))
                return;
        }
    }

    private static unsafe void Save(RaylibHost host, string file)
    {
        var info = new SKImageInfo(host.Width, host.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        var pixels = new byte[info.BytesSize];
        host.Gpu.Capture(host.Width, host.Height, pixels);
        fixed (byte* at = pixels)
        {
            using var pixmap = new SKPixmap(info, (nint)at);
            using var to = File.Create(file);
            pixmap.Encode(to, SKPngEncoderOptions.Default);
        }
    }
}
