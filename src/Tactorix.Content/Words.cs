namespace Tactorix.Content;

/// <summary>Helps with mistyped words.</summary>
public static class Words
{
    /// <summary>"; did you mean X?" when a known word is close, else nothing.</summary>
    public static string DidYouMean(string word, IEnumerable<string> known)
    {
        var best = known.Select(candidate => (candidate, steps: Distance(word, candidate))).OrderBy(pair => pair.steps).FirstOrDefault();
        return best.candidate != null && best.steps <= 1 + word.Length / 4 ? $"; did you mean {best.candidate}?" : "";
    }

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
