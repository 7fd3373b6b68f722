using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

// Plus and minus refill the altar from all items, cheapest first, so that it is worth exactly the next or previous grade.
public sealed partial class ForgeComponentController
{
    /// <summary>Null when the inventory cannot raise the altar.</summary>
    private GenerateSave? FindHigherGrade()
    {
        if (_inventory.Count == 0)
            return null;
        if (_altar.Count > 0)
            return Refill(isDownGrade: false);
        return ForgeHelper.AddedItemsWhenAltarEmpty(_inventory, out var rest, out var pair)
            ? new(ForgeHelper.GetPackedItems(pair), ForgeHelper.GetPackedItems(rest))
            : null;
    }

    /// <summary>
    /// While the grade's value cannot be met, or only by a single piece, the next grade is tried. Null when nothing would change.
    /// </summary>
    private GenerateSave? Refill(bool isDownGrade)
    {
        var before = ForgeHelper.CalculateEquipQuality(_altar);
        var stacks = ForgeHelper.GetPackedItems([.. _inventory, .. _altar]);
        ForgeHelper.SortEquipItemsFromLessToMore(stacks);
        var refill = new AltarRefill(isDownGrade ? before.PreviousQuality : before.NextQuality);
        var next = 0;
        while (refill.Reminder != 0)
        {
            if (next == stacks.Count)
                return null;
            if (TryAdd(stacks[next++], refill) && refill is not { Reminder: 0, AddedToAltar: [{ Count: 1 }] })
                continue;
            if (ForgeHelper.ChangeGradeAndClearResources(refill, isDownGrade) is not { } other)
                return null;
            refill = other;
            next = 0;
        }
        return ForgeHelper.CalculateEquipQuality(refill.AddedToAltar).CraftValue == before.CraftValue
            ? null
            : new(
                refill.AddedToAltar,
                ForgeHelper.GetPackedItems([.. stacks.Except(refill.RemovedFromInventory), .. refill.AddedToInventory]));
    }

    private bool TryAdd(IEquipData stack, AltarRefill refill)
    {
        if (altarPresenter.IsMaximumAltarItems(refill.AddedToAltar))
            ForgeHelper.RemoveWorstItem(refill);
        if (stack.Value() <= refill.Reminder)
            ForgeHelper.AddedFullItemToUpGrade(stack, refill);
        else if (refill.Reminder % stack.CraftValue == 0)
            ForgeHelper.AddedPartItemToUpGrade(stack, refill);
        else
            return ForgeHelper.TryDoSomethingToAchieveGrade(stack, refill);
        return true;
    }
}
