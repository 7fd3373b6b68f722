using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Equipment;

/// <summary>What components are worth, what they are crafted into, and the orders in which stacks are listed.</summary>
public static class EquipUtils
{
    public static MonsterSlot.SlotType ParseIntToSlotType(int id) =>
        Enum.IsDefined((MonsterSlot.SlotType)id) ? (MonsterSlot.SlotType)id : MonsterSlot.SlotType.None;

    public static long GetCraftValue(IEnumerable<IEquipCraftInfo> items) => items.Sum(item => item.CraftValue * item.Count);

    public static long GetMinCraftValue(IEnumerable<EquipData> items) => GetCraftValue(items);

    /// <summary>The grade that the components reach together.</summary>
    public static CraftValueKey GetMinResultQuality(IEnumerable<IEquipCraftInfo> items) => GetMinResultQuality(GetCraftValue(items)).Key;

    /// <inheritdoc cref="CraftValuesDataHelper.GetCraftKey"/>
    public static (CraftValueKey Key, long Value) GetMinResultQuality(long craftValue, ItemRarity rarity = ItemRarity.No) =>
        CraftValuesDataHelper.GetCraftKey(craftValue, rarity);

    public static long GetNextRarityCraftValue(CraftValueKey craftValue) => CraftValuesDataHelper.GetNextRarityCraftValue(craftValue);

    public static long GetPreviousRarityCraftValue(CraftValueKey key) => CraftValuesDataHelper.GetPreviousRarityCraftValue(key);

    /// <summary>Draws one item of the grade that the components reach. Throws when that grade has none.</summary>
    public static EquipSaveData GetCraftResult(IEnumerable<IEquipCraftInfo> items)
    {
        var grade = GetMinResultQuality(items);
        var candidates = EquipDataHelper.GetAllItems(useLock: false)
            .FindAll(item => item.Rarity == grade.rarity && item.innerId == grade.inner_id);
        return candidates.Count > 0
            ? new(candidates[EngineRandom.Int(0, candidates.Count)].UID)
            : throw new ArgumentOutOfRangeException(nameof(items), $"No item has the grade {grade.rarity}_{grade.inner_id}");
    }

    /// <summary>The most frequent element; of equally frequent ones the first.</summary>
    public static T? TargetElement<T>(IEnumerable<T> elements, out int count)
    {
        var most = elements.GroupBy(element => element).MaxBy(group => group.Count());
        count = most?.Count() ?? 0;
        return most == null ? default : most.Key;
    }

    /// <summary>Unworn before worn, then the better grade, then by slot.</summary>
    public static int EquipSort(IEquipData d1, IEquipData d2) =>
        ByGrade(d1, d2) is not 0 and var order ? order : d1.SlotId.CompareTo(d2.SlotId);

    /// <summary>Unworn before worn, then the better grade, then the larger stack.</summary>
    public static int EquipSortForForge(IEquipData d1, IEquipData d2) =>
        ByGrade(d1, d2) is not 0 and var order ? order : d2.Count.CompareTo(d1.Count);

    /// <summary>What suits the monster's attack type comes first; else like <see cref="EquipSort"/>.</summary>
    public static int LockedEquipSort(MonsterData monsterData, IEquipData d1, IEquipData d2) =>
        d2.MonsterFitsAttackType(monsterData).CompareTo(d1.MonsterFitsAttackType(monsterData)) is not 0 and var order
            ? order
            : EquipSort(d1, d2);

    private static int ByGrade(IEquipData d1, IEquipData d2) =>
        (d1.IsEquipped, (int)d2.Rarity, d2.InnerId).CompareTo((d2.IsEquipped, (int)d1.Rarity, d1.InnerId));
}
