using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

/// <summary>Lists of stacks, and the numbers of an altar. Only ordinary items can be handled: magic ones cannot be copied.</summary>
public static partial class ForgeHelper
{
    /// <summary>A copy with the count 1 for every piece.</summary>
    public static List<IEquipData> GetUnpackedItems(IEnumerable<IEquipData> items) =>
        [.. items.SelectMany(stack => Enumerable.Range(0, stack.Count).Select(_ => stack.WithCount(1)))];

    /// <summary>One copy for every uid, with the sum of its counts. Empty stacks are left out.</summary>
    public static List<IEquipData> GetPackedItems(IEnumerable<IEquipData> items) =>
        [.. items
            .Where(stack => stack.Count > 0)
            .GroupBy(stack => stack.UID)
            .Select(same => same.First().WithCount(same.Sum(stack => stack.Count)))];

    /// <summary>Worn stacks first; then the lowest grade and the smallest stack.</summary>
    public static void SortEquipItemsFromLessToMore(List<IEquipData> equips)
    {
        // A stable sort, so that equal stacks don't change places whenever the list is shown again.
        var sorted = equips.Order(Comparer<IEquipData>.Create(EquipUtils.EquipSortForForge)).Reverse().ToList();
        equips.Clear();
        equips.AddRange(sorted);
    }

    public static bool ContainsEquip(IEquipData equipData, IEnumerable<IEquipData> items) => items.Any(stack => stack.UID == equipData.UID);

    /// <summary>Adds a stack to the one with its uid, or appends a copy. Returns the stack in the list.</summary>
    public static IEquipData MergeOneItem(List<IEquipData> items, IEquipData equipData)
    {
        if (items.Find(stack => stack.UID == equipData.UID) is { } same)
        {
            same.SetCount(same.Count + equipData.Count);
            return same;
        }
        items.Add(equipData.GetCopy());
        return items[^1];
    }

    /// <summary>
    /// The altar's value, and the values of the grade that it reaches and of the grades beside that. All are -1 for an empty altar.
    /// </summary>
    public static (long CraftValue, long Quality, long NextQuality, long PreviousQuality) CalculateEquipQuality(
        IReadOnlyList<IEquipData> altarItems)
    {
        if (altarItems.Count == 0)
            return (-1, -1, -1, -1);
        var value = EquipUtils.GetCraftValue(altarItems);
        var (grade, quality) = EquipUtils.GetMinResultQuality(value);
        return (value, quality, EquipUtils.GetNextRarityCraftValue(grade), EquipUtils.GetPreviousRarityCraftValue(grade));
    }

    /// <summary>
    /// Takes the cheapest equal pieces that together make one of the next grade out of a copy of the inventory. False when there are none.
    /// </summary>
    public static bool AddedItemsWhenAltarEmpty(
        IReadOnlyList<IEquipData> equipInventoryData, out List<IEquipData> inventory, out List<IEquipData> altar)
    {
        inventory = GetUnpackedItems(equipInventoryData);
        SortEquipItemsFromLessToMore(inventory);
        altar = [.. inventory.GroupBy(piece => piece.CraftValue).Select(TakeForNextGrade).FirstOrDefault(pieces => pieces.Count > 0) ?? []];
        foreach (var piece in altar)
            inventory.Remove(piece);
        return altar.Count > 0;
    }

    /// <summary>Empty when the pieces are too few, or already of the best grade.</summary>
    private static List<IEquipData> TakeForNextGrade(IGrouping<long, IEquipData> same)
    {
        var next = EquipUtils.GetNextRarityCraftValue(EquipUtils.GetMinResultQuality(same.Key).Key);
        var needed = Math.DivRem(next, same.Key, out var rest) + (rest > 0 ? 1 : 0);
        return needed > 1 && same.Count() >= needed ? [.. same.Take((int)needed)] : [];
    }

    internal static long Value(this IEquipData stack) => stack.CraftValue * stack.Count;

    internal static IEquipData WithCount(this IEquipData stack, long count)
    {
        var copy = stack.GetCopy();
        copy.SetCount((int)count);
        return copy;
    }

    internal static List<IEquipData> Copies(IEnumerable<IEquipData> stacks) => [.. stacks.Select(stack => stack.GetCopy())];
}
