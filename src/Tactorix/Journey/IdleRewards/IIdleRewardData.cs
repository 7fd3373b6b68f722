using Tactorix.Economy.Rewards;

namespace Tactorix.Journey.IdleRewards;

public enum IdleRewardStatus
{
    /// <summary>Not one of the current rewards.</summary>
    None = 0,
    NotEnoughTime = 1,
    Available = 2,
    Claimed = 3,
}

/// <summary>One of the current rewards for time played.</summary>
public interface IIdleRewardData
{
    IIdleRewardStaticData StaticData { get; }

    IReward Reward { get; }
}

/// <summary>The table row of a reward for time played.</summary>
public interface IIdleRewardStaticData
{
    int ID { get; }

    /// <summary>Of the rows of one order, one is drawn each day.</summary>
    int Order { get; }

    bool IsUnlocked { get; }

    /// <summary>Seconds since the last claim or draw.</summary>
    int RequiredPlaytime { get; }

    IReward Reward { get; }

    string CustomImage { get; }

    string AmountImage { get; }

    bool IsDisabled { get; }
}

public sealed class IdleRewardData(IIdleRewardStaticData staticData, IIdleRewardUserData userData) : IIdleRewardData
{
    public IIdleRewardStaticData StaticData { get; } = staticData;

    public IReward Reward => userData.GetReward(StaticData);
}
