using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Something the player can receive.</summary>
public partial interface IReward
{
    RewardType RewardType { get; }

    /// <summary>Chooses its random contents anew.</summary>
    void Randomize();

    /// <summary>Gives it to the player and notes it in the open action.</summary>
    void ApplyReward(ProfileUpdateData action);
}

/// <summary>A named bundle of rewards: a row of the table "Rewards".</summary>
public partial interface IRewardContainer
{
    string Id { get; }
}
