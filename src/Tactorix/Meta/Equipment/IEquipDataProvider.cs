using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>The monsters that an item is made for.</summary>
public enum AttackType
{
    no = 0,
    melee = 1,
    range = 2,
}

/// <summary>What all pieces of one item have in common, be it ordinary or magic.</summary>
public interface IEquipDataProvider
{
    /// <summary>The item without its grade.</summary>
    string Id { get; }

    /// <summary>The name by which profiles and rewards know the item: its id with its grade.</summary>
    string UID { get; }

    string SpriteName { get; }

    int SlotId { get; }

    ItemRarity Rarity { get; }

    AttackType AttackType { get; }

    bool IsMelee { get; }

    bool IsMagical { get; }

    bool IsEquipped { get; set; }

    IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; }

    IStatBoostProvider BoostProvider { get; }

    string GetTitle();

    /// <summary>The might that this item alone would add.</summary>
    int MightGain(IEquipMightOwner owner);

    /// <summary>Whether the monster may wear the item, by promotion and by attack type.</summary>
    bool MonsterFits(MonsterData monster);

    bool MonsterFitsAttackType(MonsterData monster);

    bool MonsterFitsLevel(MonsterData monster);

    /// <summary>The sentence that names the promotion the monster needs.</summary>
    string GetLockDescr(MonsterData monster);

    /// <summary>Adds the item's bonuses to a monster.</summary>
    void ApplyBoosts(MonsterData monster);

    void RemoveBoosts(MonsterData monster);

    IEquipData ConvertToEquipData();
}

/// <summary>The table of ordinary equipment.</summary>
public interface IEquipTable
{
    /// <summary>Null for an unknown item.</summary>
    /// <param name="strict">Without it an id alone means the item's lowest grade.</param>
    IEquipDataProvider? GetItem(string uid, bool strict);

    /// <summary>The sets that need the item, at any grade.</summary>
    IReadOnlyList<ItemSetData> GetSets(string itemId);
}
