using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Events;
using Tactorix.Journey;
using Tactorix.Meta.Equipment;

namespace Tactorix.Economy.Rewards;

/// <summary>Something the player can receive. <see cref="RewardFactory"/> makes them.</summary>
public interface IReward : IMiniEventReward, IResourceReward
{
    /// <summary><see cref="ResourceType.no"/> for other rewards.</summary>
    ResourceType ResourceType { get; }

    /// <summary>The monster whose souls it gives; -1 for other rewards.</summary>
    int MonsterId { get; }

    /// <summary>The slot of a piece of equipment; -1 for other rewards, and where any slot will do.</summary>
    int ItemSlot { get; }

    /// <summary>The rarity of a monster.</summary>
    Rarity Rarity { get; }

    /// <summary>The rarity of an item. Random equipment returns the rarity that its parameters ask for.</summary>
    ItemRarity ItemRarity { get; }

    /// <summary>The grade of a piece of equipment within its rarity; -1 as for <see cref="ItemSlot"/>.</summary>
    int ItemInnerId { get; }

    int Quantity { get; }

    /// <summary>The name of its small picture; may be empty.</summary>
    string GetIcon();

    /// <summary>The name of its large picture; may be empty.</summary>
    string GetSprite();

    Color GetRewardColor();

    Color GetRewardParticlesColor();

    string GetName();

    string GetDescription();

    /// <summary>What it gives. Resolves a random reward.</summary>
    string GetID();

    /// <summary>Whether chance has a part in what it gives.</summary>
    bool IsRandomReward();

    /// <summary>An independent copy that keeps whatever has been rolled. Call <see cref="Randomize"/> on it for a new roll.</summary>
    IReward Clone();

    /// <summary>Rolls its quantity and its random contents again.</summary>
    void Randomize();

    /// <summary>
    /// For a reward that is shown before it is received: from now on chance chooses by player and occasion, so that it gives the same
    /// after a restart. So do the contents of a chest.
    /// </summary>
    /// <param name="occasion">Where and when it is shown.</param>
    /// <returns>The same object.</returns>
    IReward PromisedFor(string occasion);

    /// <param name="useRandom">Whether a random reward is saved with its parameters instead of the resolved id.</param>
    RewardSaveData GetSaveData(bool useRandom = false);

    /// <summary>Whether the other one was described by the same type and id, whatever their quantities.</summary>
    bool IsSameSignature(IReward? other);

    void SetQuantity(IRewardQuantity newQuantity);

    /// <summary>Adds the quantity of another reward. Throws unless both give the same thing.</summary>
    void MergeReward(IReward reward);

    /// <summary>Resolves a random reward to an id that was chosen elsewhere, if its parameters allow that id.</summary>
    void ApplyRandomizedID(string id);
}
