using System.Numerics;
using System.Runtime.InteropServices;

namespace Tactorix.Content.Figures;

/// <summary>The line around a figure in black, on a small grid; a row for each number.</summary>
internal readonly struct Outline
{
    private const int Side = 64;

    private readonly ulong[] _rows;

    private Outline(ulong[] rows) => _rows = rows;

    public static Outline Of(Figure figure)
    {
        var sprites = figure.Parts.Where(p => p.Sprite != null).Select(p => p.Sprite!).ToList();
        var black = new ulong[Side];
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                if (sprites.Exists(s => s.Covers((new Vector2(x, y) + new Vector2(0.5f)) * figure.Size / Side)))
                    black[y] |= 1ul << x;
            }
        }
        return new([.. black.Select((row, y) => row & ~(row << 1 & row >> 1 & Row(black, y - 1) & Row(black, y + 1)))]);
    }

    /// <summary>How much of two lines runs the same way, from 0 to 1. Enemies are mirrored, so it counts either way round.</summary>
    public float SharedWith(Outline other) => Math.Max(Share(_rows, other._rows), Share(_rows, [.. other._rows.Select(Mirror)]));

    public byte[] Write() => MemoryMarshal.AsBytes<ulong>(_rows).ToArray();

    public static Outline Read(byte[] bytes) => new(MemoryMarshal.Cast<byte, ulong>(bytes).ToArray());

    private static float Share(ulong[] a, ulong[] b) =>
        (float)(Near(a, b) + Near(b, a)) / Math.Max(1, a.Concat(b).Sum(BitOperations.PopCount));

    /// <summary>Counts the places of a line that lie on or beside another.</summary>
    private static int Near(ulong[] line, ulong[] other)
    {
        var near = 0;
        for (var y = 0; y < Side; y++)
        {
            var close = Row(other, y - 1) | other[y] | Row(other, y + 1);
            near += BitOperations.PopCount(line[y] & (close | close << 1 | close >> 1));
        }
        return near;
    }

    private static ulong Row(ulong[] rows, int y) => y is >= 0 and < Side ? rows[y] : 0;

    private static ulong Mirror(ulong row)
    {
        ulong mirrored = 0;
        for (var x = 0; x < Side; x++)
            mirrored |= (row >> x & 1) << Side - 1 - x;
        return mirrored;
    }
}
