using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

// The automatic altar: stacks from the cheapest on, until together they are worth a grade above each of them.
public sealed partial class ForgeComponentController
{
    private const int MostStacksConsidered = 80;

    /// <summary>Null when the inventory doesn't reach such a grade.</summary>
    private GenerateSave? TryAutoAddToAltar()
    {
        var groups = new SortedDictionary<long, ItemsCollection>();
        foreach (var stack in _inventory.Take(MostStacksConsidered))
        {
            groups.TryAdd(stack.CraftValue, new());
            groups[stack.CraftValue].PushNewItem(stack);
        }
        if (ChooseSlots(groups) is not { } slots)
            return null;
        RemoveNotEffectedItems(slots);
        var altar = slots
            .GroupBy(slot => slot.OneCraftValue)
            .SelectMany(same => groups[same.Key].PopItems(same.Sum(slot => slot.CountItems))).ToList();
        return new(altar, _inventory.Skip(MostStacksConsidered).Concat(groups.Values.SelectMany(group => group.Items)));
    }

    /// <summary>The slots ascend by value. Of outdated grades as much is taken as fits; of current ones no more than is needed.</summary>
    private List<MathSlot>? ChooseSlots(SortedDictionary<long, ItemsCollection> groups)
    {
        var current = model.GetUserData.GetCurrentActualGrade(model.GetUserData.Constants.ActualGradeAutoEquip);
        var currentValue = CraftValuesDataHelper.GetCraftValues(current.rarity, current.innerId).craftValue;
        var slots = new List<MathSlot>();
        foreach (var (value, group) in groups)
        {
            var goal = EquipUtils.GetNextRarityCraftValue(EquipUtils.GetMinResultQuality(value).Key);
            if (goal <= value)
                return null; // nothing is better than the best grade
            if (value < currentValue)
                group.FillMaxSlots(slots, altarPresenter.GetMaximumAltarItems());
            else
                group.FillMaxValue(slots, goal, altarPresenter.GetMaximumAltarItems());
            if (ItemsCollection.GetSumValueSlots(slots) >= goal)
                return slots;
        }
        return null;
    }

    /// <summary>Drops, from the cheapest slot on, what the reached grade doesn't need.</summary>
    private static void RemoveNotEffectedItems(List<MathSlot> slots)
    {
        var total = ItemsCollection.GetSumValueSlots(slots);
        var excess = total - EquipUtils.GetMinResultQuality(total).Value;
        var lastRemoved = 0L;
        var index = 0;
        while (index < slots.Count && excess > 0 && !IsMinCountItems(slots))
        {
            var slot = slots[index];
            if (slot.SumCraftValue <= excess)
            {
                slots.RemoveAt(index);
                lastRemoved = slot.SumCraftValue;
                excess -= lastRemoved;
            }
            else if (slot.CountItems >= 2)
            {
                slots.RemoveAt(index);
                ItemsCollection.Insert(slots, slot with { CountItems = slot.CountItems - (int)(excess / slot.OneCraftValue) });
                return;
            }
            else if (slot.SumCraftValue == lastRemoved)
            {
                index++;
            }
            else
            {
                return;
            }
        }
    }

    private static bool IsMinCountItems(List<MathSlot> slots) => slots.Count <= 2 && slots.TrueForAll(slot => slot.CountItems < 2);

    /// <summary>A stack that may go onto the altar, reduced to its numbers.</summary>
    private readonly record struct MathSlot(long OneCraftValue, int CountItems)
    {
        public long SumCraftValue => OneCraftValue * CountItems;
    }

    /// <summary>Copies of the stacks of one craft value: the largest first, and of equal ones the later.</summary>
    private sealed class ItemsCollection
    {
        private readonly List<IEquipData> _items = [];

        public IReadOnlyList<IEquipData> Items => _items;

        public static long GetSumValueSlots(List<MathSlot> slots) => slots.Sum(slot => slot.SumCraftValue);

        public static void Insert(List<MathSlot> slots, MathSlot slot) =>
            slots.Insert(slots.FindLastIndex(other => other.SumCraftValue <= slot.SumCraftValue) + 1, slot);

        public void PushNewItem(IEquipData item) =>
            _items.Insert(_items.FindLastIndex(other => other.Count > item.Count) + 1, item.GetCopy());

        /// <summary>Takes so many pieces out, from the largest stack on.</summary>
        public List<IEquipData> PopItems(int count)
        {
            var taken = new List<IEquipData>();
            while (count > 0)
            {
                var first = _items[0];
                _items.RemoveAt(0);
                taken.Add(first.WithCount(Math.Min(count, first.Count)));
                if (first.Count > count)
                    PushNewItem(first.WithCount(first.Count - count));
                count -= first.Count;
            }
            return taken;
        }

        /// <summary>Adds stacks for as long as there is room, or a cheaper slot to push out.</summary>
        public void FillMaxSlots(List<MathSlot> slots, int maxSlots)
        {
            foreach (var stack in _items)
            {
                if (slots.Count >= maxSlots && slots[0].SumCraftValue >= stack.Value())
                    return;
                AddSlot(slots, stack, maxSlots);
            }
        }

        /// <summary>Adds stacks until one of them, with what the slots held before, is enough.</summary>
        public void FillMaxValue(List<MathSlot> slots, long maxValue, int maxSlots)
        {
            var start = GetSumValueSlots(slots);
            foreach (var stack in _items)
            {
                var pushedOut = slots.Count >= maxSlots ? slots[0].SumCraftValue : 0;
                AddSlot(slots, stack, maxSlots);
                if (start + stack.Value() - pushedOut >= maxValue)
                    return;
            }
        }

        private static void AddSlot(List<MathSlot> slots, IEquipData stack, int maxSlots)
        {
            if (slots.Count >= maxSlots)
                slots.RemoveAt(0);
            Insert(slots, new(stack.CraftValue, stack.Count));
        }
    }
}
