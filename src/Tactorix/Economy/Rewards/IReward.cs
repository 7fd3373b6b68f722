using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>Something the player can receive.</summary>
public partial interface IReward
{
    RewardType RewardType { get; }

    int Quantity { get; }

    /// <summary>The monster whose souls it gives; -1 for other rewards.</summary>
    int MonsterId { get; }

    /// <summary>What it gives. A random reward decides now.</summary>
    string GetID();

    IReward Clone();

    /// <summary>Whether the other one was described by the same type and id, whatever their quantities.</summary>
    bool IsSameSignature(IReward other);

    void SetQuantity(IRewardQuantity newQuantity);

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
