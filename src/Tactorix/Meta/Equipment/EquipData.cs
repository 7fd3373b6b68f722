/*
 * Pairs an item's table row with what differs between stacks: how many there are and whether the
 * item is worn. Questions about fit, locks, boosts and might go straight to the row, so copies of
 * a stack answer them alike. Only the count and the worn mark can change after construction, and
 * both take part in equality.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>A stack of one ordinary item. It is a snapshot: changing it changes nothing that the player owns.</summary>
public sealed class EquipData(EquipStaticData staticData, bool isEquipped, int count) : IEquipData, IEquatable<EquipData>
{
    public EquipData(EquipData other)
        : this(other.StaticData, other.IsEquipped, other.Count)
    {
    }

    public EquipStaticData StaticData { get; } = staticData;
    public bool IsEquipped { get; set; } = isEquipped;
    public int Count { get; private set; } = count;

    public string Id => StaticData.Id;
    public string UID => StaticData.UID;
    public int InnerId => StaticData.innerId;
    public int SlotId => StaticData.SlotId;
    public ItemRarity Rarity => StaticData.Rarity;
    public string SpriteName => StaticData.SpriteName;
    public long CraftValue => StaticData.CraftValue;
    public bool IsMagical => false;
    public IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades => StaticData.ItemStatUpgrades;

    public static bool operator ==(EquipData? left, EquipData? right) => Equals(left, right);

    public static bool operator !=(EquipData? left, EquipData? right) => !Equals(left, right);

    /// <summary>
    /// Copies of a stack hand out the same row object. EquipMightCacheHelper keys its gains by
    /// reference, so a gain computed for one copy serves the others.
    /// </summary>
    public IEquipDataProvider ToEquipDataProvider() => StaticData;

    public void ApplyBoosts(MonsterData monster) => StaticData.ApplyBoosts(monster);

    public int MightGain(IEquipMightOwner owner) => StaticData.MightGain(owner);

    public bool MonsterFits(MonsterData monster) => StaticData.MonsterFits(monster);

    public bool MonsterFitsAttackType(MonsterData monster) => StaticData.MonsterFitsAttackType(monster);

    public bool MonsterFitsLevel(MonsterData monster) => StaticData.MonsterFitsLevel(monster);

    public bool MonsterUnattainableItem(MonsterData monster) => StaticData.MonsterUnattainableItem(monster);

    public string GetLvlLock(MonsterData monster) => StaticData.GetLvlLock(monster);

    public IEquipData GetCopy() => new EquipData(this);

    /// <summary>
    /// Zero and negative counts are stored as they come; CreateBestSetUtils skips stacks whose
    /// count isn't above 0.
    /// </summary>
    public void SetCount(int count) => Count = count;

    public void SefDefaultCount() => Count = 1;

    public void IncreaseCount() => Count++;

    public bool Equals(EquipData? other) => other is not null && UID == other.UID && Count == other.Count && IsEquipped == other.IsEquipped;

    public override bool Equals(object? obj) => Equals(obj as EquipData);

    /// <summary>
    /// The count is part of the hash, so it must not change while the stack is a key in a hash
    /// table. The worn mark can stay out, as equal stacks still hash alike.
    /// </summary>
    public override int GetHashCode() => (UID.GetHashCode(StringComparison.Ordinal) * 397) ^ (Count + 1);

    public override string ToString() => $"{UID} x{Count}";
}

/// <summary>The outcome of a craft's draw.</summary>
/// <param name="id">The item's uid.</param>
public sealed record EquipSaveData(string id);
