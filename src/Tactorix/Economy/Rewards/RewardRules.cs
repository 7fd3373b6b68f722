namespace Tactorix.Economy.Rewards;

/// <summary>The parameters of a random reward: "from:locked;rarity:epic".</summary>
internal static class RewardRules
{
    /// <summary>In the order in which they are written. A key without a colon has an empty value.</summary>
    public static IEnumerable<(string Key, string Value)> Entries(string rewardId) => rewardId
        .Split(';', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => entry.Split(':'))
        .Select(parts => (parts[0], parts.Length > 1 ? parts[1] : ""));

    /// <summary>Of equal keys the last one counts.</summary>
    public static Dictionary<string, string> Read(string rewardId)
    {
        var rules = new Dictionary<string, string>();
        foreach (var (key, value) in Entries(rewardId))
            rules[key] = value;
        return rules;
    }

    /// <summary>Whether the id of an item or a piece of equipment leaves the choice to chance.</summary>
    public static bool AreParameters(string rewardId) => rewardId.Length == 0 || rewardId.Contains(':');
}
