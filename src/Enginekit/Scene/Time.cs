using System.Diagnostics;

namespace Enginekit;

/// <summary>The frame's clock. No value changes within a frame.</summary>
public static class Time
{
    private static double _now, _realNow;
    private static float _scaleNow = 1;

    /// <summary>Scaled seconds since the start.</summary>
    public static float Now => (float)_now;
    public static float Delta { get; private set; }
    public static float RealNow => (float)_realNow;
    public static float RealDelta { get; private set; }

    /// <summary>How fast scaled time runs; counts from the next frame.</summary>
    public static float Scale { get; set; } = 1;

    public static int Frame { get; private set; }

    /// <summary>Monotonic milliseconds that go on while the game is paused or minimised.</summary>
    public static long UptimeMs => Uptime();

    /// <summary>The source of <see cref="UptimeMs"/>. The host may replace it.</summary>
    internal static Func<long> Uptime { get; set; } = SystemUptime;

    /// <summary>
    /// The most that one frame adds to scaled time, so that the game continues where it was after the machine has slept.
    /// Real time is not limited.
    /// </summary>
    internal static float LongestFrame { get; set; } = float.PositiveInfinity;

    internal static double Exact => _now;
    internal static double ExactReal => _realNow;

    internal static void Advance(float dt)
    {
        _scaleNow = MathF.Max(0, Scale);
        Frame++;
        RealDelta = dt;
        Delta = MathF.Min(dt, LongestFrame) * _scaleNow;
        _realNow += RealDelta;
        _now += Delta;
    }

    internal static void Reset()
    {
        _now = 0;
        _realNow = 0;
        _scaleNow = 1;
        Scale = 1;
        Frame = 0;
        Delta = 0;
        RealDelta = 0;
        Uptime = SystemUptime;
        LongestFrame = float.PositiveInfinity;
    }

    private static long SystemUptime() => Stopwatch.GetTimestamp() / (Stopwatch.Frequency / 1000);
}
