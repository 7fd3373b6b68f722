using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>A stack of items as a component of a craft.</summary>
public interface IEquipCraftInfo
{
    string UID { get; }

    int SlotId { get; }

    /// <summary>The value of one piece.</summary>
    long CraftValue { get; }

    int Count { get; }

    bool IsEquipped { get; }
}

/// <summary>A stack of items that the player owns. A magic item is a stack of one that cannot be copied or counted up.</summary>
public interface IEquipData : IEquipCraftInfo
{
    new bool IsEquipped { get; set; }

    string Id { get; }

    /// <summary>The grade within the rarity; the star of a magic item.</summary>
    int InnerId { get; }

    ItemRarity Rarity { get; }

    string SpriteName { get; }

    bool IsMagical { get; }

    IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; }

    IEquipDataProvider ToEquipDataProvider();

    /// <summary>Adds the item's bonuses to a monster.</summary>
    void ApplyBoosts(MonsterData monster);

    int MightGain(IEquipMightOwner owner);

    bool MonsterFits(MonsterData monster);

    bool MonsterFitsAttackType(MonsterData monster);

    bool MonsterFitsLevel(MonsterData monster);

    /// <summary>Whether no promotion will ever let the monster wear it.</summary>
    bool MonsterUnattainableItem(MonsterData monster);

    /// <summary>The promotion that the monster needs, as text.</summary>
    string GetLvlLock(MonsterData monster);

    IEquipData GetCopy();

    void SetCount(int count);

    /// <summary>Sets the count to 1.</summary>
    void SefDefaultCount();

    void IncreaseCount();
}
