namespace Tactorix.Journey;

/// <summary>The kinds of reward that the campaign knows.</summary>
public enum AbstractRewardType
{
    Rank = 1,
    Resource = 2,
    Item = 3,
    Monster = 4,
    Equip = 5,
    Chest = 6,
    Experience = 7,

    /// <summary>Hosts, arenas, points: all that has no kind of its own here.</summary>
    Other = 8,
}

/// <summary>The resources that the campaign knows.</summary>
public enum AbstractResource
{
    No = 0,
    Gold = 1,
    Gems = 2,
    Elixir = 3,
    Exp = 4,
    GoldDust = 5,
}

/// <summary>A reward as the campaign sees it.</summary>
public interface IRewardInfo
{
    int RewardCount { get; }

    AbstractRewardType RewardAbstractType { get; }

    /// <summary>Adds the other reward's count to this one's.</summary>
    void AddQuantity(IRewardInfo rewardInfo);
}

public interface IResourceReward : IRewardInfo
{
    AbstractResource AbstractResource { get; }
}
