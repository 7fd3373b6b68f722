using Tactorix.Battle.Simulation.Units;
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

    /// <summary>Whether the equipment must still be recorded in the profile.</summary>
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

    /// <summary>How many items were put on since the equipment was last recorded.</summary>
    public int CountDressedItems { get; private set; }

    public bool HasEquip => AppliedItems.Count > 0;

    /// <summary>The uids of the items worn.</summary>
    public IReadOnlyList<string> AppliedItems => _appliedItems ??= [.. SaveData.applied_items.Values];

    /// <summary>Their records; magic and unknown items leave an empty entry.</summary>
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

    /// <summary>Lays the bonuses of the saved items onto a monster that has just been made. Items that are gone leave their slots.</summary>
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

    /// <summary>Takes all item sets off and puts those on that are complete now.</summary>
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

    /// <summary>Weighs the equipment anew. The one might bonus stands for all items together.</summary>
    public void UpdateEquipMight()
    {
        var before = _equipMightBoost?.PromoteValue ?? 0;
        if (_equipMightBoost != null)
            mightData!.RemoveMightPromote(_equipMightBoost);
        _equipMightBoost = PromoteEntityFabric.CreateMightPromote(MightCalculator.CalculateEquipMight(this, this));
        mightData!.ApplyMightPromote(_equipMightBoost);
        OnMightChange?.Invoke(_equipMightBoost.PromoteValue - before);
    }

    public void OnEquipApplied() => UpdateEquipMight();

    public void OnEquipRemoved() => UpdateEquipMight();

    public IReadOnlyList<IStatBoost> GetBoosts() =>
        HasEquip ? [.. AppliedItems.Select(FindItem).OfType<IEquipDataProvider>().SelectMany(item => item.BoostProvider.GetBoosts())] : [];

    /// <summary>Where no player is at home, as on the server, the tables answer: a monster must fight alike everywhere.</summary>
    private static IEquipDataProvider? FindItem(string uid) =>
        ForgeModule?.GetEquipDataProvider(uid, false) ?? EquipTable?.GetItem(uid, false) ?? MagicItemId.Find(uid);
}
