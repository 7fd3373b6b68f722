using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

/// <summary>An altar that is being filled to an exact value.</summary>
/// <param name="neededGrade">The value to reach.</param>
public sealed class AltarRefill(long neededGrade)
{
    public long NeededGrade { get; } = neededGrade;

    /// <summary>The value that is still missing.</summary>
    public long Reminder { get; set; } = neededGrade;

    public List<IEquipData> AddedToAltar { get; set; } = [];

    /// <summary>Stacks of the inventory that were taken, whole or in part.</summary>
    public List<IEquipData> RemovedFromInventory { get; } = [];

    /// <summary>The pieces of those stacks that are returned.</summary>
    public List<IEquipData> AddedToInventory { get; set; } = [];
}

// The moves by which an altar is brought to an exact value. Each takes its stack out of the inventory and lowers the missing value.
public static partial class ForgeHelper
{
    /// <summary>Makes room: the stack of the least value stays in the inventory after all.</summary>
    public static void RemoveWorstItem(AltarRefill refill)
    {
        var worst = refill.AddedToAltar.MinBy(Value)!;
        refill.AddedToAltar.Remove(worst);
        refill.RemovedFromInventory.RemoveAll(stack => stack.UID == worst.UID);
        refill.AddedToInventory.RemoveAll(stack => stack.UID == worst.UID);
        refill.Reminder += worst.Value();
    }

    public static void AddedFullItemToUpGrade(IEquipData inventoryItem, AltarRefill refill)
    {
        refill.RemovedFromInventory.Add(inventoryItem);
        refill.AddedToAltar.Add(inventoryItem.GetCopy());
        refill.Reminder -= inventoryItem.Value();
    }

    /// <summary>For a missing value that is a multiple of the stack's craft value.</summary>
    public static void AddedPartItemToUpGrade(IEquipData inventoryItem, AltarRefill refill) =>
        Finish(inventoryItem, refill.Reminder / inventoryItem.CraftValue, refill);

    /// <summary>
    /// For a stack that cannot meet the missing value exactly. False, with nothing changed, when giving back doesn't help either.
    /// </summary>
    public static bool TryDoSomethingToAchieveGrade(IEquipData inventoryItem, AltarRefill refill) =>
        TryMergeItems(inventoryItem, refill) || TryRemoveItems(inventoryItem, refill);

    /// <summary>Adds enough pieces to cover the missing value, and gives the excess back from the cheapest stacks on.</summary>
    public static bool TryMergeItems(IEquipData inventoryItem, AltarRefill refill)
    {
        if (refill.AddedToAltar is [] or [{ Count: < 2 }])
            return false;
        var pieces = (refill.Reminder + inventoryItem.CraftValue - 1) / inventoryItem.CraftValue;
        var excess = pieces * inventoryItem.CraftValue - refill.Reminder;
        var altar = Copies(refill.AddedToAltar).Append(inventoryItem.WithCount(pieces)).OrderBy(Value).ToList();
        var back = Copies(refill.AddedToInventory);
        back.Add(inventoryItem.WithCount(inventoryItem.Count - pieces));
        foreach (var stack in altar)
        {
            excess -= GiveBack(stack, excess, back);
            if (stack.Count > 0)
                break;
        }
        if (excess != 0)
            return false;
        refill.RemovedFromInventory.Add(inventoryItem);
        refill.AddedToAltar = altar.FindAll(stack => stack.Count > 0);
        refill.AddedToInventory = GetPackedItems(back);
        refill.Reminder = 0;
        return true;
    }

    /// <summary>Adds one piece more than fits, and gives the excess back from the altar's last stack on.</summary>
    public static bool TryRemoveItems(IEquipData inventoryItem, AltarRefill refill)
    {
        var fitting = refill.Reminder / inventoryItem.CraftValue;
        if (fitting == 0)
            return false;
        var excess = inventoryItem.CraftValue * (fitting + 1) - refill.Reminder;
        var altar = Copies(refill.AddedToAltar);
        var back = Copies(refill.AddedToInventory);
        for (var i = altar.Count - 1; i >= 0 && excess > 0; i--)
            excess -= GiveBack(altar[i], excess, back);
        if (excess != 0)
            return false;
        refill.AddedToAltar = altar.FindAll(stack => stack.Count > 0);
        refill.AddedToInventory = back;
        Finish(inventoryItem, fitting + 1, refill);
        return true;
    }

    /// <summary>A fresh start for the grade beside the last one: null above the best, and an empty altar below the first.</summary>
    public static AltarRefill? ChangeGradeAndClearResources(AltarRefill refill, bool isDownGrade)
    {
        var grade = EquipUtils.GetMinResultQuality(refill.NeededGrade).Key;
        var beside = isDownGrade ? EquipUtils.GetPreviousRarityCraftValue(grade) : EquipUtils.GetNextRarityCraftValue(grade);
        if (beside != refill.NeededGrade)
            return new(beside);
        return isDownGrade ? new(0) : null;
    }

    private static void Finish(IEquipData inventoryItem, long pieces, AltarRefill refill)
    {
        refill.RemovedFromInventory.Add(inventoryItem);
        refill.AddedToAltar.Add(inventoryItem.WithCount(pieces));
        refill.AddedToInventory.Add(inventoryItem.WithCount(inventoryItem.Count - pieces));
        refill.Reminder = 0;
    }

    /// <summary>Moves as many pieces of an altar stack as are worth no more than the excess. Returns their value.</summary>
    private static long GiveBack(IEquipData altarItem, long excess, List<IEquipData> addedToInventory)
    {
        var given = altarItem.WithCount(Math.Min(altarItem.Count, excess / altarItem.CraftValue));
        altarItem.SetCount(altarItem.Count - given.Count);
        if (given.Count > 0)
            MergeOneItem(addedToInventory, given);
        return given.Value();
    }
}
