namespace Tactorix.Match;

/// <summary>Seeds are sent as texts. Every device must turn them into the same number.</summary>
public static class BattleSeed
{
    /// <summary>-1, a random seed, for an empty text.</summary>
    public static int FromText(string? seed)
    {
        if (string.IsNullOrEmpty(seed))
            return -1;
        var (even, odd) = (5381, 5381);
        for (var i = 0; i < seed.Length && seed[i] != 0; i++)
        {
            if (i % 2 == 0)
                even = unchecked(even * 33) ^ seed[i];
            else
                odd = unchecked(odd * 33) ^ seed[i];
        }
        return unchecked(even + (odd * 1566083941));
    }
}
