/*
 * Yields the ranks from 1 to Count in order, each with its experience and one reward. A written
 * record is looked up by its rank and completed in place, so its own columns stay as they are.
 */
using System.Globalization;

namespace Tactorix.Content.Tables.Derivations;

/// <summary>Makes the account ranks along a curve. Ranks written by hand replace single columns.</summary>
internal sealed class Ranks : IDerivation
{
    private const string Source = "curve";
    private const int Count = 100;

    public IEnumerable<string> Tables => ["Ranks"];

    public IEnumerable<Record> Derive(string table, IReadOnlyList<Record> written, TableSources sources)
    {
        var byHand = sources.ByKey(written, "rank");
        for (var number = 1; number <= Count; number++)
        {
            var rank = byHand.GetValueOrDefault($"{number}") ?? new Record(new Reporting.Place("tables/Ranks.yaml"));
            // Rounded to tens: rank 1 needs 0, rank 2 needs 50, and rank 3 comes to about 174,
            // which becomes 170.
            var experience = Math.Round(50 * Math.Pow(number - 1, 1.8) / 10) * 10;
            rank.Derive("rank", $"{number}", Source);
            rank.Derive("exp", experience.ToString("0", CultureInfo.InvariantCulture), Source);
            // Every fifth rank is one to look forward to.
            rank.Derive("reward_type", "resource", Source);
            rank.Derive("reward_id", number % 5 == 0 ? "gems" : "gold", Source);
            // Rank 4 pays 100 + 80 = 180 gold, rank 5 pays 25 gems.
            rank.Derive("reward_qty", number % 5 == 0 ? "25" : $"{100 + (20 * number)}", Source);
            yield return rank;
        }
    }
}
