using System.Numerics;

namespace Enginekit;

/// <summary>The latest presses of the pointer, to tell a click that is meant from those of a player who is tapping on.</summary>
public static class Taps
{
    private const int Kept = 32;
    private const int FewestFrames = 6; // in slow frames, presses arrive late
    private const float Spot = 0.05f; // of the screen's height

    private static readonly List<(Vector2 Place, float Time, int Frame)> Presses = [];

    /// <summary>
    /// Whether the latest press belongs to a tapping that had begun by this frame: each press follows soon after the one before.
    /// </summary>
    /// <param name="longestPause">Seconds after which a press no longer belongs to those before.</param>
    /// <param name="onSpot">Only presses on the same spot belong together.</param>
    public static bool HaveGoneOnSince(int frame, float longestPause, bool onSpot)
    {
        for (var i = Presses.Count - 1; i >= 0; i--)
        {
            var press = Presses[i];
            if (press.Frame <= frame)
                return i < Presses.Count - 1 || Input.PrimaryHeld || Input.PrimaryUp; // what a key or the game does is no tap
            if (i == 0)
                break;
            var before = Presses[i - 1];
            if (press.Time - before.Time >= longestPause && press.Frame - before.Frame > FewestFrames)
                return false;
            if (onSpot && Vector2.Distance(press.Place, before.Place) > Spot * Screen.Height)
                return false;
        }
        return Presses.Count == Kept;
    }

    internal static void Add(Vector2 place)
    {
        if (Presses.Count == Kept)
            Presses.RemoveAt(0);
        Presses.Add((place, Time.RealNow, Time.Frame));
    }

    internal static void Reset() => Presses.Clear();
}
