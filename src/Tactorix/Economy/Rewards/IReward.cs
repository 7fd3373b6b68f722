using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Meta.Equipment;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

// TODO: a beginning: reward cards will ask for colours.

/// <summary>Something the player can receive.</summary>
public partial interface IReward
{
    RewardType RewardType { get; }

    int Quantity { get; }

    /// <summary>The monster whose souls it gives; -1 for other rewards.</summary>
    int MonsterId { get; }

    /// <summary><see cref="ResourceType.no"/> for other rewards.</summary>
    ResourceType ResourceType { get; }

    /// <summary>That of a monster or a chest.</summary>
    Rarity Rarity { get; }

    /// <summary>That of an item.</summary>
    ItemRarity ItemRarity { get; }

    /// <summary>Its picture, where one picture shows it.</summary>
    string GetSprite();

    /// <summary>What it gives. A random reward decides now.</summary>
    string GetID();

    /// <summary>Whether chance has a part in what it gives.</summary>
    bool IsRandomReward();

    /// <summary>Gives it to the player and notes it in the open action.</summary>
    void ApplyReward(ProfileUpdateData action);

    IReward Clone();

    /// <summary>Chooses its random contents anew.</summary>
    void Randomize();

    RewardSaveData GetSaveData();

    /// <summary>Whether the other one was described by the same type and id, whatever their quantities.</summary>
    bool IsSameSignature(IReward other);

    void SetQuantity(IRewardQuantity newQuantity);

    /// <summary>Adds what another reward gives of the same.</summary>
    void MergeReward(IReward reward);
}
