namespace Tactorix.Economy.Rewards;

/// <summary>Something the player can receive.</summary>
public partial interface IReward
{
    RewardType RewardType { get; }

    /// <summary>Chooses its random contents anew.</summary>
    void Randomize();
}

/// <summary>A named bundle of rewards: a row of the table "Rewards".</summary>
public partial interface IRewardContainer
{
    string Id { get; }
}
