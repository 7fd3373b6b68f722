/*
 * Joins the rarity patterns with the lists of monsters to look up a starting might by monster id,
 * with 0 for an unknown id.
 */
using System.Globalization;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Updates;

/// <summary>How mighty each monster is before its first promotion: its rarity decides.</summary>
internal sealed class StartMight
{
    private readonly Dictionary<string, JsonNode> _byMonster = [];

    private StartMight(ContentSet content)
    {
        var rarities = content.Columns<MonsterRarityPatternConfigData>("RarityPatterns");
        var mights = rarities.rarity.Zip(rarities.start_might)
            .ToDictionary(row => row.First, row => decimal.Parse(row.Second, CultureInfo.InvariantCulture));
        // If several lists have the same id, the first one wins. A rarity without a pattern gives
        // 0.
        foreach (var monsters in content.Monsters)
            foreach (var (id, rarity) in monsters.id.Zip(monsters.rarity))
                _byMonster.TryAdd(id, mights.GetValueOrDefault(rarity));
    }

    /// <summary>
    /// Callers get a clone, since the shared node could be put into only one JSON tree.
    /// </summary>
    public static JsonNode Of(ContentSet content, string monster) =>
        content.Derived(set => new StartMight(set))._byMonster.TryGetValue(monster, out var might) ? might.DeepClone() : 0;
}
