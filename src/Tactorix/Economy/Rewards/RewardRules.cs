namespace Tactorix.Economy.Rewards;

/// <summary>How a random reward says what it may give: "from:locked;rarity:epic".</summary>
internal static class RewardRules
{
    /// <summary>Of equal words the last one counts.</summary>
    public static Dictionary<string, string> Read(string rewardId)
    {
        var rules = new Dictionary<string, string>();
        foreach (var rule in rewardId.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = rule.Split(':');
            rules[parts[0]] = parts.Length > 1 ? parts[1] : "";
        }
        return rules;
    }
}
