using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>What all pieces of one item have in common.</summary>
public partial interface IEquipDataProvider
{
    /// <summary>The item without its grade.</summary>
    string Id { get; }

    /// <summary>The item's id, "_" and its grade.</summary>
    string UID { get; }

    /// <summary>Its picture; that of ordinary equipment is named like the item.</summary>
    string SpriteName => Id;

    int SlotId { get; }

    bool IsMagical { get; }

    bool IsEquipped { get; set; }

    IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; }

    IStatBoostProvider BoostProvider { get; }

    /// <summary>Whether the monster may wear the item.</summary>
    bool MonsterFits(MonsterData monster);

    /// <summary>Lays the item's bonuses onto a monster.</summary>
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
