using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterData
{
    private static readonly MagicEquipMightCalculator MightCalculator = new();

    private MightPromote? _equipMightBoost;
    private List<string>? _appliedItems;
    private List<IEquipDataProvider?>? _appliedEquipItems;
    private List<IEquipData>? _equippedItems;
    private bool _itemsChanged;

    /// <summary>Whether changed equipment has not been saved to the profile yet.</summary>
    public bool ItemsChanged
    {
        get => _itemsChanged;
        set
        {
            _itemsChanged = value;
            _might = null;
        }
    }

    /// <summary>The item sets that the worn items complete.</summary>
    public IReadOnlyList<ItemSetData> appliedSets { get; private set; } = [];

    /// <summary>The number of items equipped since the equipment was last saved.</summary>
    public int CountDressedItems { get; private set; }

    public bool HasEquip => AppliedItems.Count > 0;

    /// <summary>The uids of the items worn.</summary>
    public IReadOnlyList<string> AppliedItems => _appliedItems ??= [.. SaveData.applied_items.Values];

    /// <summary>The static records of the worn items; null for magic and unknown items.</summary>
    public IReadOnlyList<IEquipDataProvider?> AppliedEquipItems =>
        _appliedEquipItems ??= [.. AppliedItems.Select(uid => EquipTable?.GetItem(uid, false))];

    public IReadOnlyList<IEquipData> EquippedItems =>
        _equippedItems ??= [.. AppliedItems.Select(FindItem).OfType<IEquipDataProvider>().Select(item => item.ConvertToEquipData())];

    public static IForgeModule? ForgeModule => Locator.GetService<IForgeModule>();

    private static IEquipTable? EquipTable => Locator.GetService<IEquipTable>();

    /// <summary>Must be called when the save record's items have been changed from outside.</summary>
    public void ResetEquippedData()
    {
        _appliedItems = null;
        _appliedEquipItems = null;
        _equippedItems = null;
    }

    public void ResetCountDressedItems() => CountDressedItems = 0;

    public IEquipDataProvider? GetItemForSlot(int slot) =>
        SaveData.applied_items.TryGetValue(slot, out var uid) ? FindItem(uid) : null;

    /// <summary>
    /// Applies the bonuses of the saved items to a newly created monster. Items that no longer exist are removed from their slots.
    /// </summary>
    public void ApplyItemStats()
    {
        if (SaveData.applied_items.Count == 0)
            return;
        foreach (var (slot, uid) in SaveData.applied_items.ToList())
        {
            if (FindItem(uid) is not { } item)
            {
                SaveData.applied_items.Remove(slot);
                ResetEquippedData();
                continue;
            }
            item.ApplyBoosts(this);
        }
        CheckSets();
    }

    /// <summary>Removes the bonuses of all item sets and applies those of the sets that are complete now.</summary>
    public void CheckSets()
    {
        if (appliedSets.Count == 0 && !HasEquip)
            return;
        var complete = AppliedEquipItems
            .OfType<IEquipDataProvider>()
            .SelectMany(item => EquipTable!.GetSets(item.Id))
            .Distinct()
            .Where(set => set.CanApplySet(this))
            .ToList();
        foreach (var set in appliedSets)
            set.RemoveSet(this);
        complete.ForEach(set => set.ApplySet(this));
        appliedSets = complete;
    }

    /// <summary>Recalculates the equipment's might, a single bonus for all items together.</summary>
    public void UpdateEquipMight()
    {
        var before = _equipMightBoost?.PromoteValue ?? 0;
        ReplaceEquipMight();
        OnMightChange?.Invoke(_equipMightBoost!.PromoteValue - before);
    }

    public void OnEquipApplied() => UpdateEquipMight();

    public void OnEquipRemoved() => UpdateEquipMight();

    public IReadOnlyList<IStatBoost> GetBoosts() =>
        HasEquip ? [.. AppliedItems.Select(FindItem).OfType<IEquipDataProvider>().SelectMany(item => item.BoostProvider.GetBoosts())] : [];

    private void ReplaceEquipMight()
    {
        if (_equipMightBoost != null)
            mightData!.RemoveMightPromote(_equipMightBoost);
        _equipMightBoost = PromoteEntityFabric.CreateMightPromote(MightCalculator.CalculateEquipMight(this, this));
        mightData!.ApplyMightPromote(_equipMightBoost);
    }

    /// <summary>
    /// Falls back to the tables where no player is loaded, as on the server, so that a monster has the same stats everywhere.
    /// </summary>
    private static IEquipDataProvider? FindItem(string uid) =>
        ForgeModule?.GetEquipDataProvider(uid, false) ?? EquipTable?.GetItem(uid, false) ?? MagicItemId.Find(uid);
}
