using System.Globalization;

namespace Tactorix.Economy.Rewards;

/// <summary>Chooses among the candidates of a container.</summary>
public interface IRewardSelector
{
    /// <summary>Returns clones of the chosen rewards.</summary>
    /// <param name="occasion">Where the choice is promised: then it is always the same.</param>
    List<IReward> SelectRewards(IReadOnlyList<RewardItem> rewardItems, string? occasion = null);
}

/// <summary>Rolls for each candidate on its own.</summary>
public sealed class ByChanceSelector : IRewardSelector
{
    public List<IReward> SelectRewards(IReadOnlyList<RewardItem> rewardItems, string? occasion = null) =>
        [.. rewardItems
            .Where((item, i) => (occasion == null ? EngineRandom.Float(0, 1) : PromisedDraw.Roll($"{occasion} {i}")) < item.chance)
            .Select(item => item.reward.Clone())];
}

/// <summary>Draws a number of times by weight; a candidate can come more than once.</summary>
public sealed class FromPoolSelector(int count) : IRewardSelector
{
    public List<IReward> SelectRewards(IReadOnlyList<RewardItem> rewardItems, string? occasion = null) =>
        [.. Enumerable.Range(0, Math.Max(0, count)).Select(draw => Choose(rewardItems, occasion, draw).reward.Clone())];

    private static RewardItem Choose(IReadOnlyList<RewardItem> items, string? occasion, int draw) => occasion == null
        ? items.GetRandomByWeight(item => item.chance)
        : items[PromisedDraw.Choose([.. Enumerable.Range(0, items.Count)], $"{occasion} draw {draw}", i => $"{i}", i => items[i].chance)];
}

public static class SelectorFabric
{
    /// <summary>Reads "by_chance" and "from_pool:5". The guaranteed rewards count towards the five.</summary>
    public static IRewardSelector CreateSelector(string selectorSignature, int guaranteedCount)
    {
        var parts = selectorSignature.Split(':');
        var count = parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 0;
        return parts[0] switch
        {
            "from_pool" => new FromPoolSelector(count - guaranteedCount),
            "by_chance" => new ByChanceSelector(),
            var name => throw new NotSupportedException($"Selector {name} not supported!"),
        };
    }
}
