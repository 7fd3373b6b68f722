namespace Tactorix.Content;

/// <summary>Helps with mistyped words.</summary>
public static class Words
{
    /// <summary>"; did you mean X?" when a known word is close, else nothing.</summary>
    public static string DidYouMean(string word, IEnumerable<string> known)
    {
        var best = known.Select(candidate => (candidate, cost: Distance(word, candidate) - (SameStart(word, candidate) / 2.0)))
            .OrderBy(pair => pair.cost).FirstOrDefault();
        return best.candidate != null && best.cost <= 1 + (word.Length / 4) ? $"; did you mean {best.candidate}?" : "";
    }

    /// <summary>People err at the end of words rather than at the beginning.</summary>
    private static int SameStart(string a, string b) =>
        a.Zip(b).TakeWhile(pair => char.ToLowerInvariant(pair.First) == char.ToLowerInvariant(pair.Second)).Count();

    /// <summary>The number of letters to add, drop or change.</summary>
    private static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = corner + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
