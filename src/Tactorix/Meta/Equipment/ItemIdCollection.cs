namespace Tactorix.Meta.Equipment;

/// <summary>All grades of one ordinary item.</summary>
public sealed class ItemIdCollection(string id)
{
    private readonly SortedList<int, EquipStaticData> _items = [];

    public int minInnerId { get; private set; } = int.MaxValue;
    public int maxInnerId { get; private set; } = int.MinValue;

    /// <summary>The sets that need this item. <see cref="ItemSetDataHelper"/> fills it.</summary>
    public List<ItemSetData> boundSets { get; } = [];

    /// <summary>From the lowest grade on.</summary>
    public IEnumerable<EquipStaticData> Grades => _items.Values;

    public EquipStaticData? this[int innerId] => _items.GetValueOrDefault(innerId);

    /// <summary>Ignores a record of another item, and throws for a grade that is there already.</summary>
    public void AddItem(EquipStaticData item)
    {
        if (item.Id != id)
            return;
        _items.Add(item.innerId, item);
        minInnerId = Math.Min(minInnerId, item.innerId);
        maxInnerId = Math.Max(maxInnerId, item.innerId);
    }
}
