/*
 * Runs an SDL window with an OpenGL 3.3 context as the game's host. The constructor opens video,
 * window, context and graphics in that order, since each needs the one before. In a frame, Poll
 * hands each waiting event to Take, which feeds the input queue, and then fills the caller's
 * snapshot from that queue; Present shows the picture, waits if it is early and returns the
 * seconds passed. Measure keeps the pixel size and refresh rate current, and both pointer places
 * and frame timing are worked out from them.
 */
using System.Diagnostics;
using System.Numerics;
using Enginekit.Platform.Lean;
using Enginekit.Platform.OpenGl;
using Enginekit.Platform.Raylib;
using SDL;
using static SDL.SDL3;

namespace Enginekit.Platform.Sdl;

/// <summary>A window with its input and clock. Sizes and places are pixels, however dense the screen's are.</summary>
public sealed unsafe class SdlHost : IHost
{
    /// <summary>
    /// Shared by all hosts: the first question opens video, and later ones get the same answer.
    /// </summary>
    private static readonly Lazy<bool> Video = new(OpenVideo);

    private readonly SDL_GLContextState* _context;
    private readonly Task<RaylibAudio?> _audio;
    private readonly Action _swap;
    private readonly InputQueue _input = new();
    private readonly HeapCare _heap = new();
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    /// <summary>
    /// Null once disposed, which turns a second Dispose into nothing.
    /// </summary>
    private SDL_Window* _window;
    /// <summary>
    /// Seconds on the clock at the end of the last Present; 0 means that there was none yet.
    /// </summary>
    private double _presented;
    private bool _hurries;

    /// <exception cref="PlatformNotSupportedException">There is no screen, or it can't draw.</exception>
    public SdlHost(string title, int width, int height)
    {
        if (!HasScreen())
            throw new PlatformNotSupportedException("No screen was found.");
        NativeHeap.KeepSmall();
        _audio = Task.Run(RaylibAudio.Open);
        // SDL reads these attributes when it creates the window and the context, so they must be
        // set before both.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        _window = SDL_CreateWindow(
            title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (_window == null || (_context = SDL_GL_CreateContext(_window)) == null)
            throw new PlatformNotSupportedException($"No window with OpenGL 3.3 could be opened: {SDL_GetError()}.");
        // This acts on the current context, which SDL_GL_CreateContext has just made current.
        SDL_GL_SetSwapInterval(1);
        // A window asked for below the usual minimum keeps its size: 320 by 200 stays possible,
        // while 1280 by 720 gets the limit of 640 by 400.
        SDL_SetWindowMinimumSize(_window, Math.Min(width, 640), Math.Min(height, 400));
        // SDL sends no text events until this is called.
        SDL_StartTextInput(_window);
        _swap = () => SDL_GL_SwapWindow(_window);
        // Looking up OpenGL functions needs the current context. Measure comes last because it
        // resizes Lean.
        Card = new(new(name => SDL_GL_GetProcAddress(name)));
        Lean = new(Card);
        Measure();
    }

    public IGpu Gpu => Lean;
    /// <summary>
    /// Blocks until the audio task has ended.
    /// </summary>
    public IAudioOut? Audio => _audio.Result;
    public int Width { get; private set; }
    public int Height { get; private set; }
    public int RefreshRate { get; private set; }
    public bool Focused => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
    public bool Minimised => Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);
    public bool CloseWanted { get; private set; }
    public long UptimeMs => _clock.ElapsedMilliseconds;

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    internal GlCard Card { get; }

    internal LeanGpu Lean { get; }

    public static bool HasScreen() => Video.Value;

    public void Pass(double seconds)
    {
        if (_heap.IsDue(seconds, isBusy: _input.IsHeld))
            Tidy();
    }

    public void Poll(InputSnapshot input)
    {
        if (_audio.IsCompleted)
            _audio.Result?.Update();
        // The wish lasts for one poll only: it is true just when the events taken below contain
        // it.
        CloseWanted = false;
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Take(next);
        _input.Fill(input);
    }

    public float Present()
    {
        if (!Minimised) // some systems would make us wait until the window is seen again
            Card.Show(_swap);
        // A limit only for screens that don't make us wait themselves.
        var early = _presented + 0.8 / RefreshRate - _clock.Elapsed.TotalSeconds;
        // At 60 Hz a frame should last at least 0.8 / 60 s, or 13.3 ms. If the swap is back after
        // 2 ms, this waits the other 11.3 ms; if the screen has made us wait 16.7 ms, the value is
        // negative and nothing happens.
        if (early > 0 && !_hurries)
            SDL_DelayNS((ulong)(early * 1e9));
        var now = _clock.Elapsed.TotalSeconds;
        var passed = _presented == 0 ? 1.0 / RefreshRate : now - _presented; // loading the first scene is no time of the game's
        _presented = now;
        return (float)passed;
    }

    /// <summary>Stops waiting between frames, for runs without a viewer.</summary>
    public void Hurry()
    {
        // There are two waits to switch off: the delay in Present by this flag, and the swap's own
        // by the interval.
        _hurries = true;
        SDL_GL_SetSwapInterval(0);
    }

    /// <summary>As if the player had pulled at the window's edge.</summary>
    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(_window, width, height);
        // A window manager may resize later than asked; waiting for it lets Measure read the new
        // size.
        SDL_SyncWindow(_window);
        Measure();
    }

    public void OpenUrl(string url)
    {
        if (!SDL_OpenURL(url))
            Log.Warning($"No browser could be opened: {SDL_GetError()}");
    }

    public void BringUp()
    {
        if (Minimised)
            SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }

    public void Dispose()
    {
        if (_window == null)
            return;
        // The property waits for audio that is still opening, so it can't come up after the host
        // has gone.
        Audio?.Dispose();
        // Freeing graphics resources needs the context, and the context belongs to the window,
        // hence this order.
        Lean.Dispose();
        SDL_GL_DestroyContext(_context); // and with it all that the card holds
        SDL_DestroyWindow(_window);
        _window = null;
    }

    /// <summary>Lets go of garbage, and of pictures that aren't seen. The game does so by itself when there is enough of it.</summary>
    internal void Tidy()
    {
        _heap.Collect();
        Lean.Pages.DropSpare();
    }

    /// <summary>Stays open: a virtual screen restarts when its last user leaves, and the next window could meet it half way.</summary>
    private static bool OpenVideo()
    {
        // Hints are set ahead of SDL_Init, as some are read only while it runs.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"); // the click that brings the window to the front counts, too
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        SDL_SetHint(SDL_HINT_ENABLE_SCREEN_KEYBOARD, "0"); // we always listen for text
        X11Clicks.CountOnce();
        // SDL can start successfully with a driver that shows no window; these count as having no
        // screen.
        return SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) && SDL_GetCurrentVideoDriver() is not ("offscreen" or "dummy" or "evdev");
    }

    private bool Is(SDL_WindowFlags flag) => (SDL_GetWindowFlags(_window) & flag) != 0;

    private void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _input.Move(Pixel(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _input.Press(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _input.Release(Pixel(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                _input.Scroll(new(-e.wheel.x, e.wheel.y));
                break;
            // The two commands are tested before plain keys. Otherwise Ctrl and V would arrive as
            // the key V and paste nothing.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when SdlKeys.IsPaste(e.key):
                _input.Type(Clipboard);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when SdlKeys.IsSelectAll(e.key):
                _input.PressKey(Key.SelectAll);
                break;
            // Unknown keys are dropped. A held key comes again only if SdlKeys.Repeats allows it:
            // Left goes on moving, Escape counts once.
            case SDL_EventType.SDL_EVENT_KEY_DOWN
                when SdlKeys.Of(e.key.key) is not Key.None and var key && (!e.key.repeat || SdlKeys.Repeats(key)):
                _input.PressKey(key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _input.Type(PtrToStringUTF8(e.text.text) ?? "");
                break;
            // A move to another display can change the refresh rate even when the size stays.
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                Measure();
                break;
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                CloseWanted = true;
                break;
        }
    }

    private Vector2 Pixel(float x, float y)
    {
        // Events come in window units from the top left. With a density of 1.5 and a height of
        // 900, (200, 100) becomes (300, 750) from the bottom left.
        var density = SDL_GetWindowPixelDensity(_window);
        return new(x * density, Height - y * density);
    }

    private void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        // A size of zero is ignored, so the last usable one stays. The properties are set inside
        // the call, together with Lean's size.
        if ((Width, Height) != (width, height) && width > 0 && height > 0)
            Lean.Resize(Width = width, Height = height);
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        // Rounded to whole hertz, so 59.94 gives 60. An unknown mode or a rate below 1 also gives
        // 60, and Present can divide by it.
        RefreshRate = mode != null && mode->refresh_rate >= 1 ? (int)MathF.Round(mode->refresh_rate) : 60;
    }
}
