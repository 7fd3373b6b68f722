using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Rewards;

/// <summary>Which rewards there are.</summary>
internal static class KnownRewards
{
    /// <summary>
    /// The ids of each type. Tables are read only for the types that are asked for: the first question comes while the server starts.
    /// </summary>
    private static readonly Dictionary<RewardType, Func<ContentSet, IEnumerable<string>>?> Ids = new()
    {
        [RewardType.resource] = _ => Enum.GetNames<ResourceType>().Except([nameof(ResourceType.no)]),
        [RewardType.monster] = content => content.Monsters.SelectMany(part => part.id),
        [RewardType.chest] = content => content.Columns<RewardConfigData>("Rewards").reward_id,
        [RewardType.item] = content => content.Columns<ConsumableConfigData>("Items").id,
        [RewardType.equip] = content => EquipmentIds(content.Columns<EquipStaticConfigData>("Equip")),
        [RewardType.arena] = content => content.Columns<ArenaConfigData>("Arenas").id,
        [RewardType.avatar] = content => content.Columns<WarlordsConfigData>("Warlords").id,
        [RewardType.subscription] = content => content.Columns<SubscriptionsConfigData>("Subscriptions").id,
        [RewardType.quest_points] = _ => ["daily", "weekly"],
        [RewardType.battle_pass] = _ => ["points", "premium"],
        [RewardType.magic_equip] = null, // composed of several parts, which only the client reads
        [RewardType.rank] = null,
        [RewardType.gemfund] = null,
        [RewardType.trophy] = null,
    };

    /// <summary>Null for a reward that the game can give.</summary>
    public static string? FindFault(ContentSet content, string type, string id)
    {
        if (!Enum.TryParse<RewardType>(type, out var kind) || !Ids.TryGetValue(kind, out var ids) || kind.ToString() != type)
            return $"there is no type of reward \"{type}\"";
        var isDrawn = id.Contains(':') && kind is RewardType.monster or RewardType.item or RewardType.equip; // as in "rarity:epic"
        return isDrawn || ids == null || ids(content).Contains(id) ? null : $"there is no {type} \"{id}\"";
    }

    /// <summary>With the grade and without it, which means the lowest.</summary>
    private static IEnumerable<string> EquipmentIds(EquipStaticConfigData table) =>
        table.id.Concat(table.id.Zip(table.inner_id, (id, grade) => $"{id}_{grade}"));
}
