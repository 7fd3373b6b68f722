using System.Numerics;

namespace Enginekit.Platform.Headless;

/// <summary>A host without window, for tests, tools and the server. Its clock is the sum of the frames; input is injected.</summary>
public sealed class HeadlessHost : IHost
{
    private readonly InputSnapshot _next = new();
    private double _uptime;

    public HeadlessGpu Gpu { get; } = new();
    public int Width { get; set; } = 1280;
    public int Height { get; set; } = 720;
    public int RefreshRate => 60;

    /// <summary>Pixels that a notch covers: at the left edge, or at the right one once the device is turned.</summary>
    public int Notch { get; set; }

    public bool IsTurned { get; set; }
    public Rect SafeArea => new(IsTurned ? 0 : Notch, 0, Width - Notch, Height);
    public bool Focused { get; set; } = true;
    public bool Minimised { get; set; }
    public bool CloseWanted { get; set; }
    public long UptimeMs => (long)_uptime;
    public string Clipboard { get; set; } = "";
    public IAudioOut? Audio { get; set; }

    /// <summary>The addresses passed to <see cref="OpenUrl"/>.</summary>
    public List<string> OpenedUrls { get; } = [];

    public void Press(Vector2 at)
    {
        _next.Pointer = at;
        _next.PrimaryDown = _next.PrimaryHeld = true;
    }

    public void MovePointer(Vector2 to) => _next.Pointer = to;

    public void Release()
    {
        _next.PrimaryUp = true;
        _next.PrimaryHeld = false;
    }

    public void Scroll(Vector2 by) => _next.Scroll += by;
    public void PressKey(int key) => _next.KeysDown.Add(key);
    public void Type(string text) => _next.Typed += text;

    /// <summary>Called for each frame; call it to let time pass without one, as while the machine sleeps.</summary>
    public void Pass(double seconds) => _uptime += seconds * 1000;

    public void Poll(InputSnapshot input)
    {
        input.Clear();
        input.Pointer = _next.Pointer;
        input.PrimaryDown = _next.PrimaryDown;
        input.PrimaryUp = _next.PrimaryUp;
        input.PrimaryHeld = _next.PrimaryHeld;
        input.Scroll = _next.Scroll;
        input.Typed = _next.Typed;
        input.KeysDown.AddRange(_next.KeysDown);
        input.Touches.AddRange(_next.Touches);
        _next.Clear();
    }

    public float Present() => 1f / RefreshRate;

    public void OpenUrl(string url) => OpenedUrls.Add(url);

    public void BringUp()
    {
        Minimised = false;
        Focused = true;
    }

    IGpu IHost.Gpu => Gpu;

    public void Dispose()
    {
    }
}
