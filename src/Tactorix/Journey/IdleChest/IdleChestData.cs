using Tactorix.Config.Presets;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.IdleChest;

/// <summary>What the idle chest yields from one cell of the campaign on.</summary>
public interface IIdleChestData
{
    int Id { get; }

    int Sector { get; }

    int Island { get; }

    /// <summary>The cell's number within its sector.</summary>
    int Level { get; }

    /// <summary>Shared by all random monsters.</summary>
    float SoulsPerMinute { get; }

    /// <summary>Relative spread of each monster's quantity.</summary>
    float Scatter { get; }

    IReadOnlyList<IIdleChestReward> Rewards { get; }

    /// <summary>First the monsters, then the equipment.</summary>
    IReadOnlyList<IIdleChestRandomReward> RandomRewards { get; }

    /// <summary>Seconds until the chest is full.</summary>
    int MaxRewardTime { get; }
}

public interface IIdleChestReward
{
    /// <summary>Seconds of filling before it is paid at all.</summary>
    int AfterTime { get; }

    AbstractRewardType RewardType { get; }

    string InnerId { get; }

    /// <summary>Per minute.</summary>
    decimal Quantity { get; }
}

public interface IIdleChestRandomReward
{
    AbstractRewardType RewardType { get; }

    /// <summary>Reward ids, from the lowest rarity or grade up.</summary>
    IReadOnlyList<string> InnerId { get; }

    /// <summary>The rarity or grade, counted from 1, over the slot's number times 100.</summary>
    PresetInfo InnerIdPresetData { get; }

    /// <summary>The number of slots over the seconds of filling.</summary>
    PresetInfo CountPresetData { get; }
}

public sealed record IdleChestReward(int AfterTime, AbstractRewardType RewardType, string InnerId, decimal Quantity) : IIdleChestReward;

public sealed record IdleChestRandomReward(
    AbstractRewardType RewardType, IReadOnlyList<string> InnerId, PresetInfo InnerIdPresetData, PresetInfo CountPresetData)
    : IIdleChestRandomReward;

/// <inheritdoc cref="IIdleChestData"/>
public sealed record IdleChestData(
    int Id, int Island, int Sector, int Level, int MaxRewardTime, float SoulsPerMinute, float Scatter,
    IReadOnlyList<IIdleChestReward> Rewards, IReadOnlyList<IIdleChestRandomReward> RandomRewards) : IIdleChestData
{
    public static IdleChestData Read(IdleChestConfigLoadData table, int row) => new(
        Int(table.id[row]), Int(table.island[row]), Int(table.sector[row]), Int(table.level[row]), Int(table.max_reward_time[row]),
        (float)Cells.Decimal(table.souls_per_minute[row]), Percent(table.scatter_percent[row]), ReadFixedRewards(table, row),
        [
            new IdleChestRandomReward(
                AbstractRewardType.Monster, [.. table.monster_rarities[row].Split(',').Select(rarity => "rarity:" + rarity)],
                new(table.monster_rarity_curve[row]), new(table.monster_slots_curve[row])),
            new IdleChestRandomReward(
                AbstractRewardType.Equip, table.equip_grades[row].Split(','),
                new(table.equip_grade_curve[row]), new(table.equip_slots_curve[row])),
        ]);

    private static List<IIdleChestReward> ReadFixedRewards(IdleChestConfigLoadData table, int row)
    {
        var ids = table.reward_id[row].Split(',');
        var quantities = table.reward_qty_per_min[row].Split(',');
        var times = table.reward_after_time[row].Split(',');
        return [.. table.reward_type[row].Split(',')
            .Select((type, i) => new IdleChestReward(Int(times[i]), KindOf(type), ids[i], Cells.Decimal(quantities[i])))];
    }

    private static AbstractRewardType KindOf(string type) =>
        InterprojectUtils.ConvertToAbstractRewardType(RewardUtils.ParseRewardType(type)) is not AbstractRewardType.Other and var kind
            ? kind
            : throw new FormatException($"The idle chest can't hold '{type}'");
}
