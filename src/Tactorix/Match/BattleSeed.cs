namespace Tactorix.Match;

/// <summary>Seeds come as texts. Every device must make the same number of them.</summary>
public static class BattleSeed
{
    /// <summary>-1, which leaves all to chance, for no text.</summary>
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
