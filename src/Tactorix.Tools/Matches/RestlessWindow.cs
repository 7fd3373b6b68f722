/*
 * Rolls the dice once a frame and applies the outcome to the host: a new size, or an absence that
 * a countdown over later calls ends. The caller has to step the engine by the duration it gets
 * back.
 */
using Enginekit.Platform.Headless;

namespace Tactorix.Tools.Matches;

/// <summary>Disturbs the window during play, at random times: it is resized or minimised, or the machine sleeps.</summary>
internal sealed class RestlessWindow(HeadlessHost host, int seed)
{
    private const float LongFrame = 1 / 3f;
    private const int SecondsBetween = 15;

    private static readonly (int, int)[] Sizes =
    [
        (1280, 720), (1920, 1080), (1280, 800), (1024, 768), (2560, 1080), (640, 360), (700, 900),
    ];

    private readonly Random _random = new(seed);
    private int _framesAway;

    public int Resizes { get; private set; }
    public int Pauses { get; private set; }

    /// <summary>Called before each frame. Returns that frame's duration.</summary>
    public float Stir(float frame)
    {
        // While the window is away, the roll below still happens, so it may be resized or its
        // absence may start anew.
        if (_framesAway > 0 && --_framesAway == 0)
        {
            host.Minimised = false;
            host.Focused = true;
            host.Pass(_random.Next(120));
            return LongFrame;
        }
        // The chance grows with the frame's length, so disturbances come about every 15 seconds at
        // any frame rate: at 0.05 s, one call in 300.
        if (_random.NextSingle() * SecondsBetween >= frame)
            return frame;
        if (_random.Next(3) > 0)
        {
            (host.Width, host.Height) = Sizes[_random.Next(Sizes.Length)];
            Resizes++;
        }
        else
        {
            host.Minimised = true;
            host.Focused = false;
            _framesAway = _random.Next(1, 200);
            Pauses++;
        }
        return frame;
    }
}
