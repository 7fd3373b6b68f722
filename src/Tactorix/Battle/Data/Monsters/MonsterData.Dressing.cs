using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Putting items on and taking them off.</summary>
public sealed partial class MonsterData
{
    private const float delayUntilShowSetBonus = 1.2f;

    /// <summary>How stats changed with the last change of equipment or promotion, for display.</summary>
    public Dictionary<StatType, float> statsItemDelta { get; } = [];

    /// <summary>The same for what item sets changed.</summary>
    public Dictionary<StatType, float> statsSetItemDelta { get; } = [];

    public void EquipItem(int slot, IEquipData equipData) => EquipItem(new Dictionary<int, IEquipData> { [slot] = equipData });

    /// <summary>
    /// Puts items on; what was worn in their slots goes back to the player. An item that does not fit, or whose
    /// predecessor is unknown, ends the whole operation.
    /// </summary>
    public void EquipItem(IReadOnlyDictionary<int, IEquipData> slotEquipData)
    {
        ClearDeltas();
        foreach (var (slot, item) in slotEquipData)
        {
            if (item.SlotId != slot)
            {
                Log.Error($"Item {item.UID} not fit in slot type{slot}");
                return;
            }
            SaveData.applied_items.TryGetValue(slot, out var oldUid);
            var old = oldUid == null ? null : FindItem(oldUid);
            if (oldUid != null && old == null)
            {
                Log.Error("Replaced item not found!");
                return;
            }
            if (Exchange(item.UID, oldUid, old))
                Dress(slot, item, old);
        }
        AnnounceDeltas(1);
    }

    public void RemoveItem(int slot) => RemoveItem([slot]);

    /// <summary>Takes items off. An empty slot or an unknown item ends the whole operation.</summary>
    public void RemoveItem(IReadOnlyList<int> slots)
    {
        ClearDeltas();
        foreach (var slot in slots)
        {
            if (!SaveData.applied_items.TryGetValue(slot, out var uid))
            {
                Log.Error("No item in slot!");
                return;
            }
            if (FindItem(uid) is not { } item)
            {
                Log.Error($"Item {uid} not found!");
                return;
            }
            GiveBack(uid, item);
            SaveData.applied_items.Remove(slot);
            ResetEquippedData();
            item.RemoveBoosts(this);
            NoteSets(1);
            EquipmentChanged();
            NoteSets(-1);
            foreach (var bonus in item.ItemStatUpgrades)
                Add(statsItemDelta, bonus, 1);
        }
        AnnounceDeltas(-1);
    }

    // The old item goes back first: the new one may be of the same kind, and the player's only other.
    private bool Exchange(string uid, string? oldUid, IEquipDataProvider? old)
    {
        if (old != null)
            GiveBack(oldUid!, old);
        if (ForgeModule!.EquipItem(uid))
            return true;
        Log.Error("Failed to equip item " + uid);
        if (old != null)
            ForgeModule.EquipItem(oldUid!);
        return false;
    }

    private void Dress(int slot, IEquipData item, IEquipDataProvider? old)
    {
        NoteSets(-1);
        old?.RemoveBoosts(this);
        SaveData.applied_items[slot] = item.UID;
        ResetEquippedData();
        CountDressedItems++;
        item.ApplyBoosts(this);
        EquipmentChanged();
        foreach (var bonus in item.ItemStatUpgrades)
            Add(statsItemDelta, bonus, 1);
        foreach (var bonus in old?.ItemStatUpgrades ?? [])
            if (statsItemDelta.ContainsKey(bonus.GetPromoteStat()))
                Add(statsItemDelta, bonus, -1);
            else
                statsItemDelta[bonus.GetPromoteStat()] = -MathF.Ceiling(ValueOf(bonus));
        NoteSets(1);
    }

    private static void GiveBack(string uid, IEquipDataProvider item)
    {
        if (item.IsMagical)
            Owner?.UnequipMagicItem(uid);
        else
            ForgeModule!.UnequipItem(uid);
    }

    private void EquipmentChanged()
    {
        ItemsChanged = true;
        Owner?.EquipChanged(this);
        CheckSets();
        OnUpdated?.Invoke();
    }

    private float ValueOf(IPromoteEntity<float> bonus) => bonus.GetPromoteValue(GetSelfStatValue(bonus.GetPromoteStat()));

    private void Add(Dictionary<StatType, float> delta, IPromoteEntity<float> bonus, int sign) =>
        delta[bonus.GetPromoteStat()] = delta.GetValueOrDefault(bonus.GetPromoteStat()) + sign * ValueOf(bonus);

    private void NoteSets(int sign)
    {
        foreach (var bonus in appliedSets.SelectMany(set => set.Boosts))
            Add(statsSetItemDelta, bonus, sign);
    }

    private void ClearDeltas()
    {
        statsItemDelta.Clear();
        statsSetItemDelta.Clear();
    }

    // What the sets changed is told a little later, so that the player sees both.
    private void AnnounceDeltas(int sign)
    {
        Announce(statsItemDelta, sign);
        Initializer.WaitForSeconds(delayUntilShowSetBonus, () => Announce(statsSetItemDelta, sign));
    }

    private void Announce(Dictionary<StatType, float> delta, int sign)
    {
        foreach (var (stat, change) in delta.ToList())
            OnStatChange?.Invoke(stat, sign * MonsterDataUtils.GetForVisualFloatValue(change, stat));
    }
}
