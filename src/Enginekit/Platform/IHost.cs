namespace Enginekit.Platform;

/// <summary>The window, its input and its clock. The engine has one host.</summary>
public interface IHost : IDisposable
{
    IGpu Gpu { get; }

    int Width { get; }
    int Height { get; }
    int RefreshRate { get; }

    /// <summary>The part of the screen that no notch covers, in pixels: all of a window.</summary>
    Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>The device is held the other way round.</summary>
    bool IsTurned => false;

    bool Focused { get; }
    bool Minimised { get; }

    /// <summary>The player has asked to close the window since the last <see cref="Poll"/>.</summary>
    bool CloseWanted { get; }

    /// <summary>Monotonic milliseconds.</summary>
    long UptimeMs { get; }

    string Clipboard { get; set; }

    /// <summary>Null without a sound card.</summary>
    IAudioOut? Audio => null;

    /// <summary>Called with each frame's real seconds; a host without a clock of its own adds them up.</summary>
    void Pass(double seconds)
    {
    }

    /// <summary>Takes in window events and fills the snapshot with the input since the last call.</summary>
    void Poll(InputSnapshot input);

    /// <summary>Shows the frame and waits for the screen. Returns the real seconds since the last call.</summary>
    float Present();

    void OpenUrl(string url);

    /// <summary>Shows the window above all others, also when it is minimised.</summary>
    void BringUp();
}
