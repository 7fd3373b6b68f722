using Tactorix.Battle.Data.Monsters;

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

    /// <summary>What is always in it: the table's own objects, which must be cloned before they are changed or applied.</summary>
    IReadOnlyList<IReward> GetGuaranteedRewards();

    /// <summary>Opens it: new, resolved rewards each time.</summary>
    /// <param name="occasion">Where it is promised: then they are of the same kinds each time, too.</param>
    List<IReward> GetRewards(string? occasion = null);

    string GetName();
}

public sealed record ChestVisualInfo(string spriteName, string animationName);

/// <param name="chance">A probability, or the weight among the others.</param>
public sealed record RewardItem(float chance, IReward reward);
