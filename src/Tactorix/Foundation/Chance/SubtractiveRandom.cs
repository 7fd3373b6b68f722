namespace Tactorix.Foundation.Chance;

/// <summary>
/// A seeded random generator, Knuth's subtractive method. Implemented here because its numbers must never change: the same
/// seed gives the same sequence on every machine and with every framework.
/// </summary>
public sealed class SubtractiveRandom
{
    private const int Big = int.MaxValue;
    private const int SeedBase = 161803398;

    private readonly int[] _table = new int[56]; // entry 0 stays unused
    private int _next;
    private int _nextLag = 21;

    public SubtractiveRandom(int seed)
    {
        var last = SeedBase - (seed == int.MinValue ? Big : Math.Abs(seed));
        var fill = 1;
        _table[55] = last;
        for (var i = 1; i < 55; i++)
        {
            var at = 21 * i % 55;
            _table[at] = fill;
            fill = Wrap(last - fill);
            last = _table[at];
        }
        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i < 56; i++)
                _table[i] = Wrap(unchecked(_table[i] - _table[1 + (i + 30) % 55]));
        }
    }

    private SubtractiveRandom(SubtractiveRandom source)
    {
        source._table.CopyTo(_table, 0);
        _next = source._next;
        _nextLag = source._nextLag;
    }

    /// <summary>An independent copy that continues with the same sequence.</summary>
    public SubtractiveRandom Copy() => new(this);

    /// <summary>A whole number from 0 to below 2147483647.</summary>
    public int Next()
    {
        _next = _next == 55 ? 1 : _next + 1;
        _nextLag = _nextLag == 55 ? 1 : _nextLag + 1;
        var value = unchecked(_table[_next] - _table[_nextLag]);
        if (value == Big)
            value--;
        return _table[_next] = Wrap(value);
    }

    /// <summary>A whole number from <paramref name="min"/> to below <paramref name="max"/>; equal bounds give that number.</summary>
    public int Next(int min, int max)
    {
        if (min > max)
            throw new ArgumentOutOfRangeException(nameof(min), $"{min} is above {max}");
        var range = (long)max - min;
        return (int)((long)((range <= Big ? NextDouble() : NextWide()) * range) + min);
    }

    /// <summary>A fraction from 0 to below 1.</summary>
    public double NextDouble() => Next() * (1.0 / Big);

    // One draw has 31 bits, too few for a range that needs 32: a second one gives the sign.
    private double NextWide()
    {
        var value = Next();
        if (Next() % 2 == 0)
            value = -value;
        return (value + (double)(Big - 1)) / (2.0 * Big - 1);
    }

    private static int Wrap(int value) => value < 0 ? value + Big : value;
}
