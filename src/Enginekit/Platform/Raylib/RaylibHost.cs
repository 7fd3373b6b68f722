/*
 * Runs a raylib window as the game's host, with its input, clock, audio and drawing. The
 * constructor opens the window and leaves a drawing open. From then on each Present ends that
 * drawing, begins the next and returns the seconds since the last one. Poll copies raylib's
 * present input state into a snapshot, so it belongs between two calls of Present. Audio opens on
 * another thread meanwhile, and Dispose closes everything in an order that keeps the window until
 * last.
 */
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using Window = Raylib_cs.Raylib;

namespace Enginekit.Platform.Raylib;

/// <summary>A window with its input and clock.</summary>
public sealed class RaylibHost : IHost
{
    /// <summary>
    /// GetKeyPressed hands out only first presses, so Poll asks for the repeats of these keys by
    /// name.
    /// </summary>
    private static readonly KeyboardKey[] Repeating = [KeyboardKey.Backspace, KeyboardKey.Delete, KeyboardKey.Left, KeyboardKey.Right, KeyboardKey.Up, KeyboardKey.Down];

    private readonly RaylibGpu _gpu;
    private readonly Task<RaylibAudio?> _audio;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly char[] _typed = new char[64];
    private double _presented;

    /// <exception cref="PlatformNotSupportedException">There is no screen, or it can't draw.</exception>
    public RaylibHost(string title, int width, int height)
    {
        if (!Screens.Any())
            throw new PlatformNotSupportedException("No screen was found.");
        Window.SetTraceLogLevel(TraceLogLevel.Warning);
        // Opening runs beside the window's creation. Poll looks at IsCompleted first and so never
        // waits for it, while the Audio property blocks until it is done.
        _audio = Task.Run(RaylibAudio.Open);
        // The game goes on in the background: a minimised window must still run to hear of its pause.
        Window.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        Window.InitWindow(width, height, title);
        if (!Window.IsWindowReady())
            throw new PlatformNotSupportedException("No window could be opened.");
        Window.SetExitKey(KeyboardKey.Null); // Escape is the game's "back"
        Window.SetWindowMinSize(640, 400);
        // A rate of zero or less means that the monitor didn't tell; 60 keeps the divisions by
        // RefreshRate sound.
        RefreshRate = Window.GetMonitorRefreshRate(Window.GetCurrentMonitor()) is > 0 and var rate ? rate : 60;
        Window.SetTargetFPS(RefreshRate * 5 / 4); // a limit only for screens that don't make us wait themselves
        _gpu = new();
        // Present starts by ending a drawing, so one must be open before its first call.
        Window.BeginDrawing();
    }

    public IGpu Gpu => _gpu;
    public IAudioOut? Audio => _audio.Result;
    public int Width => Window.GetRenderWidth();
    public int Height => Window.GetRenderHeight();
    public int RefreshRate { get; }
    public bool Focused => Window.IsWindowFocused();
    public bool Minimised => Window.IsWindowMinimized();
    public bool CloseWanted => Window.WindowShouldClose();
    public long UptimeMs => _clock.ElapsedMilliseconds;

    public string Clipboard
    {
        get => Window.GetClipboardText_() ?? "";
        set => Window.SetClipboardText(value);
    }

    public void Poll(InputSnapshot input)
    {
        if (_audio.IsCompleted)
            _audio.Result?.Update();
        input.Clear();
        // Turns window units into pixels. With 2560 pixels across 1280 units and a height of 1440,
        // a mouse at (100, 50) becomes (200, 1340), since y is counted from the bottom. Max keeps
        // a window without size from dividing by zero.
        var scale = new Vector2((float)Width / Math.Max(1, Window.GetScreenWidth()), (float)Height / Math.Max(1, Window.GetScreenHeight()));
        var pointer = Window.GetMousePosition() * scale;
        input.Pointer = new(pointer.X, Height - pointer.Y);
        input.PrimaryDown = Window.IsMouseButtonPressed(MouseButton.Left);
        input.PrimaryUp = Window.IsMouseButtonReleased(MouseButton.Left);
        input.PrimaryHeld = Window.IsMouseButtonDown(MouseButton.Left);
        input.Scroll = Window.GetMouseWheelMoveV();
        for (var key = Window.GetKeyPressed(); key != 0; key = Window.GetKeyPressed())
            input.KeysDown.Add(key);
        foreach (var key in Repeating)
        {
            if (Window.IsKeyPressedRepeat(key))
                input.KeysDown.Add((int)key);
        }
        input.Typed = Typed();
    }

    public float Present()
    {
        // This shows the picture, waits for the frame limit and gathers the window's events, which
        // the next Poll then reads.
        Window.EndDrawing();
        Window.BeginDrawing();
        _gpu.BeginFrame(Width, Height);
        var now = _clock.Elapsed.TotalSeconds;
        var passed = _presented == 0 ? 1.0 / RefreshRate : now - _presented; // loading the first scene is no time of the game's
        _presented = now;
        return (float)passed;
    }

    /// <summary>Stops waiting between frames: for runs that nobody watches.</summary>
    public void Hurry() => Window.SetTargetFPS(0);

    /// <summary>As if the player had pulled at the window's edge.</summary>
    public void Resize(int width, int height) => Window.SetWindowSize(width, height);

    public void OpenUrl(string url) => Process.Start(new ProcessStartInfo(url) { UseShellExecute = true })?.Dispose();

    public void Dispose()
    {
        // A closed window is no longer ready, so a second call does nothing.
        if (!Window.IsWindowReady())
            return;
        Audio?.Dispose();
        // Graphics resources need the window's OpenGL context, so they go before it does.
        _gpu.Dispose();
        Window.CloseWindow();
    }

    private static bool IsPasting() => Window.IsKeyPressed(KeyboardKey.V)
        && (Window.IsKeyDown(KeyboardKey.LeftControl) || Window.IsKeyDown(KeyboardKey.RightControl) || Window.IsKeyDown(KeyboardKey.LeftSuper));

    /// <summary>What is pasted counts as typed.</summary>
    private string Typed()
    {
        var count = 0;
        for (var c = Window.GetCharPressed(); c != 0; c = Window.GetCharPressed())
        {
            // A character takes up to two chars, so room for two is asked. When the buffer is full
            // the loop still empties the queue, and the rest is dropped.
            if (count + 2 <= _typed.Length)
                count += new System.Text.Rune(c).EncodeToUtf16(_typed.AsSpan(count));
        }
        var typed = count == 0 ? "" : new string(_typed, 0, count);
        return IsPasting() ? typed + Clipboard : typed;
    }
}
