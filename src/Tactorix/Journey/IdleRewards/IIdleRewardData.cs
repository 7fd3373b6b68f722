using Tactorix.Economy.Rewards;

namespace Tactorix.Journey.IdleRewards;

// TODO: incomplete; the remaining members of the row come with the playtime rewards.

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

    int Order { get; }

    int RequiredPlaytime { get; }
}
