using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Rewards;

/// <summary>Which rewards there are.</summary>
internal sealed class KnownRewards
{
    private readonly Dictionary<RewardType, IReadOnlySet<string>?> _ids;

    private KnownRewards(ContentSet content)
    {
        var equipment = content.Columns<EquipStaticConfigData>("Equip");
        _ids = new()
        {
            [RewardType.resource] = Enum.GetNames<ResourceType>().Except([nameof(ResourceType.no)]).ToHashSet(),
            [RewardType.monster] = content.Monsters.SelectMany(part => part.id).ToHashSet(),
            [RewardType.chest] = content.Columns<RewardConfigData>("Rewards").reward_id.ToHashSet(),
            [RewardType.item] = content.Columns<ConsumableConfigData>("Items").id.ToHashSet(),
            [RewardType.equip] = equipment.id.Zip(equipment.inner_id, (id, grade) => $"{id}_{grade}").Concat(equipment.id).ToHashSet(),
            [RewardType.arena] = content.Columns<ArenaConfigData>("Arenas").id.ToHashSet(),
            [RewardType.avatar] = content.Columns<WarlordsConfigData>("Warlords").id.ToHashSet(),
            [RewardType.subscription] = content.Columns<SubscriptionsConfigData>("Subscriptions").id.ToHashSet(),
            [RewardType.quest_points] = new HashSet<string> { "daily", "weekly" },
            [RewardType.battle_pass] = new HashSet<string> { "points", "premium" },
            [RewardType.magic_equip] = null, // composed of several parts, which only the client reads
            [RewardType.rank] = null,
            [RewardType.gemfund] = null,
            [RewardType.trophy] = null,
        };
    }

    public static KnownRewards Of(ContentSet content) => content.Derived(set => new KnownRewards(set));

    /// <summary>Null for a reward that the game can give.</summary>
    public string? FindFault(string type, string id)
    {
        if (!Enum.TryParse<RewardType>(type, out var kind) || !_ids.TryGetValue(kind, out var ids) || kind.ToString() != type)
            return $"there is no type of reward \"{type}\"";
        var isDrawn = id.Contains(':') && kind is RewardType.monster or RewardType.item or RewardType.equip; // as in "rarity:epic"
        return ids?.Contains(id) == false && !isDrawn ? $"there is no {type} \"{id}\"" : null;
    }
}
