using Enginekit.Platform;
using Enginekit.Platform.Sdl;

namespace Enginekit.Tests.Graphics;

/// <summary>One small window for all tests of a class: opening one takes longer than they do. Engines come and go, it stays.</summary>
public sealed class SharedWindow : IHost
{
    public const int PixelsWide = 200, PixelsHigh = 100;

    private readonly SdlHost? _host = ScreenFact.Missing ? null : new("Test", PixelsWide, PixelsHigh);

    public IGpu Gpu => _host!.Gpu;
    public int Width => _host!.Width;
    public int Height => _host!.Height;
    public int RefreshRate => _host!.RefreshRate;
    public bool Focused => _host!.Focused;
    public bool Minimised => _host!.Minimised;
    public bool CloseWanted => false;
    public long UptimeMs => _host!.UptimeMs;
    public string Clipboard { get; set; } = "";

    public void Poll(InputSnapshot input) => _host!.Poll(input);
    public float Present() => _host!.Present();

    public void OpenUrl(string url)
    {
    }

    public void BringUp()
    {
    }

    void IDisposable.Dispose()
    {
    }

    /// <summary>Closes the window when the last test has run.</summary>
    internal void Close() => _host?.Dispose();
}

public sealed class WindowFixture : IDisposable
{
    public SharedWindow Window { get; } = new();

    public void Dispose() => Window.Close();
}
