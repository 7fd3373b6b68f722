/*
 * Compares three things in each row of Rewards: the length of the pool, the length of its chances,
 * and the number of rewards promised by reward_type. A by_chance chest promises no number and
 * needs only matching lengths.
 */
using System.Globalization;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks;

/// <summary>Finds chests that can't give as many rewards as they say.</summary>
internal sealed class RewardPools : IContentCheck
{
    private const string FromPool = "from_pool:";

    public void Run(ContentSet content, Report report)
    {
        foreach (var chest in content.Table("Rewards").Rows)
            Check(chest, report);
    }

    private static void Check(Row chest, Report report)
    {
        var (pool, chances) = (chest.Cell("rew_type").Entries, chest.Cell("rew_chance").Entries);
        if (chances.Length != pool.Length)
            report.Error(chest.Cell("rew_chance"), $"{chances.Length} chances for {pool.Length} rewards");
        var kind = chest["reward_type"];
        if (kind == "by_chance")
            return;
        // "from_pool:3" gives a count of 3. A missing or unreadable number ends the check, since
        // the comparisons below need the count.
        if (!kind.StartsWith(FromPool, StringComparison.Ordinal)
            || !int.TryParse(kind[FromPool.Length..], CultureInfo.InvariantCulture, out var count))
        {
            report.Error(chest.Cell("reward_type"), $"\"{kind}\" is not by_chance or from_pool: with a number");
            return;
        }
        var guaranteed = chest.Cell("guaranteed_type").Entries.Length;
        if (count < guaranteed)
            report.Error(chest.Cell("reward_type"), $"{guaranteed} rewards are guaranteed, but only {count} given");
        // With a count of 3 and 2 guaranteed, one reward must come from the pool, so at least one
        // chance must differ from "0". An empty pool is reported too, as TrueForAll is true for an
        // empty array.
        if (count > guaranteed && Array.TrueForAll(chances, chance => chance == "0"))
            report.Error(chest.Cell("reward_type"), $"{count} rewards are given, but only {guaranteed} guaranteed, and none has a chance");
    }
}
