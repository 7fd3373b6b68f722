using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

// TODO: a beginning: what monsters need of their equipment. The forge adds its own operations.

/// <summary>The way to the player's equipment.</summary>
public interface IForgeModule : IService
{
    /// <summary>How many items of that uid are in the player's bag.</summary>
    int GetEquipCount(string uid);

    /// <summary>Puts one item of that uid back into the player's bag.</summary>
    void UnequipItem(string id);

    /// <summary>Takes one item of that uid out of the bag, or marks the magic item as worn. False when there is none.</summary>
    bool EquipItem(string valueUid);

    /// <summary>What an item is, whether the player has it or not.</summary>
    /// <param name="strict">Whether a uid without a grade finds nothing, instead of the lowest one.</param>
    IEquipDataProvider? GetEquipDataProvider(string uid, bool strict);
}

/// <summary>An item that the player owns.</summary>
public interface IEquipData
{
    int SlotId { get; }

    string UID { get; }

    IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; }

    /// <summary>Lays the item's bonuses onto a monster.</summary>
    void ApplyBoosts(MonsterData monster);
}
