using System.Runtime.CompilerServices;

namespace Enginekit.Platform.Lean;

/// <summary>Finds the tiles that look different from the last frame, by a checksum of all that is seen in each.</summary>
internal sealed class TileChanges
{
    private const int Side = TileSet.Side;

    private ulong[] _now = new ulong[Side * Side], _before = new ulong[Side * Side];
    private bool _knowsBefore;

    public static ulong Mix(ulong sum, ulong value)
    {
        sum = (sum ^ value) * 0x9E3779B97F4A7C15;
        return sum ^ sum >> 29;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static ulong Mix(ulong sum, ReadOnlySpan<ulong> values)
    {
        foreach (var value in values)
            sum = Mix(sum, value);
        return sum;
    }

    /// <summary>Call it when the window no longer shows the last frame.</summary>
    public void Forget() => _knowsBefore = false;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Note(int row, UInt128 columns, ulong seen)
    {
        for (; columns != 0; columns &= columns - 1)
        {
            ref var sum = ref _now[row * Side + (int)UInt128.TrailingZeroCount(columns)];
            sum = Mix(sum, seen);
        }
    }

    /// <summary>Ends a frame.</summary>
    public void FindUnchanged(TileRange window, TileSet into)
    {
        FindEqual(window, this, into);
        (_now, _before, _knowsBefore) = (_before, _now, true);
        Array.Clear(_now);
    }

    /// <summary>Finds the tiles that look as in another's last frame.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void FindEqual(TileRange window, TileChanges other, TileSet into)
    {
        into.Clear();
        for (var row = 0; row < window.Top && other._knowsBefore; row++)
        {
            for (var column = 0; column < window.Right; column++)
            {
                if (_now[row * Side + column] == other._before[row * Side + column])
                    into[row] |= UInt128.One << column;
            }
        }
    }
}
