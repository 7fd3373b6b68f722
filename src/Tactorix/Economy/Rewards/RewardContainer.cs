using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

public enum ContainerType
{
    RewardContainer = 0,
    RegularChest = 1,
    Multichest = 2,
}

/// <summary>A named bundle of rewards: a row of the table "Rewards".</summary>
public interface IRewardContainer
{
    string Id { get; }

    Rarity Rarity { get; }

    ChestVisualInfo VisualInfo { get; }

    ContainerType ContainerType { get; }

    /// <summary>What may be in it.</summary>
    IReadOnlyList<RewardItem> RewardItems { get; }

    /// <summary>What is always in it.</summary>
    IReadOnlyList<IReward> GetGuaranteedRewards();

    /// <summary>Opens it: new rewards each time.</summary>
    List<IReward> GetRewards();
}

public sealed record ChestVisualInfo(string spriteName, string animationName);

/// <param name="chance">A probability, or the weight among the others.</param>
public sealed record RewardItem(float chance, IReward reward);

internal class RewardContainer : IRewardContainer
{
    private readonly List<IReward> _guaranteed;
    private readonly Func<IReadOnlyList<RewardItem>, IEnumerable<IReward>> _select;

    public RewardContainer(RewardConfigData table, string type, int i)
    {
        Id = table.reward_id[i];
        Rarity = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);
        VisualInfo = new(table.chest_image[i], table.chest_animation[i]);
        ContainerType = type switch
        {
            "" => ContainerType.RewardContainer,
            "chest" => ContainerType.RegularChest,
            "multichest" => ContainerType.Multichest,
            _ => throw new NotSupportedException($"Container type {type} not supported!"),
        };
        var rewards = RewardUtils.ParseRewards(table.rew_type[i], table.rew_id[i], table.rew_qty[i]);
        var chances = MyUtil.StringToStringList(table.rew_chance[i]).ConvertAll(Chance);
        if (rewards.Count != chances.Count)
            throw new FormatException($"Rewards count {rewards.Count} != {chances.Count} chance count!");
        RewardItems = [.. rewards.Select((reward, k) => new RewardItem(chances[k], reward))];
        _guaranteed = RewardUtils.ParseRewards(table.guaranteed_type[i], table.guaranteed_id[i], table.guaranteed_qty[i]);
        _select = Selector(table.reward_type[i], _guaranteed.Count);
    }

    public string Id { get; }
    public Rarity Rarity { get; }
    public ChestVisualInfo VisualInfo { get; }
    public ContainerType ContainerType { get; }
    public IReadOnlyList<RewardItem> RewardItems { get; }

    public IReadOnlyList<IReward> GetGuaranteedRewards() => _guaranteed;

    public List<IReward> GetRewards()
    {
        var rewards = Arrange([.. _guaranteed.Select(reward => reward.Clone())], [.. _select(RewardItems).Select(reward => reward.Clone())]);
        rewards.ForEach(reward => reward.Randomize());
        return rewards;
    }

    /// <summary>Puts the certain and the drawn rewards into the order in which they come.</summary>
    protected virtual List<IReward> Arrange(List<IReward> guaranteed, List<IReward> drawn) => [.. guaranteed, .. drawn];

    /// <summary>"by_chance" decides for each one alone; "from_pool:5" draws until there are five with those that are always in it.</summary>
    private static Func<IReadOnlyList<RewardItem>, IEnumerable<IReward>> Selector(string signature, int guaranteed)
    {
        if (signature == "by_chance")
            return items => items.Where(item => EngineRandom.Float(0, 1) < item.chance).Select(item => item.reward);
        if (signature.Split(':') is not ["from_pool", var count])
            throw new NotSupportedException($"Selector {signature} not supported!");
        var draws = Math.Max(0, int.Parse(count, CultureInfo.InvariantCulture) - guaranteed);
        return items => Enumerable.Range(0, items.Count == 0 ? 0 : draws).Select(_ => items.GetRandomByWeight(item => item.chance).reward);
    }

    private static float Chance(string text) => text.EndsWith('%') ? MyUtil.SafeParseFloat(text[..^1], 0) / 100 : MyUtil.SafeParseFloat(text, 0);
}
