/*
 * Resolves to the id of one piece of equipment, on first need, and keeps it. A fixed reward reads
 * its filters from the table; a random one parses its parameters into filters, draws among the
 * available items that pass them, and throws if none does. The public properties go through
 * Resolved, because the filter fields are filled only while the id is being found. Randomize draws
 * a new id for random rewards only.
 */
using System.Globalization;
using Tactorix.Meta.Equipment;
using Tactorix.Net;

namespace Tactorix.Economy.Rewards;

/// <summary>
/// Equipment: a certain grade, or any that "rarity:epic;slot:2;inner_id:1" allows. "actual_grade:3" takes rarity and inner id from the
/// forge; "set_rarity:epic" keeps to one set, drawn with the "random_seed" given before it.
/// </summary>
public sealed class EquipReward(string rewardId, IRewardQuantity quantity, int sessionSeed) : RewardBase(rewardId, quantity)
{
    /// <summary>
    /// Marks a filter that is not set.
    /// </summary>
    private const int Any = -1;

    /// <summary>
    /// Null until resolved.
    /// </summary>
    private string? _equipId;
    private (string? Id, EquipStaticData? Record) _item;

    // For a random reward these are what its parameters ask for, not what was drawn.
    private ItemRarity _itemRarity;
    private int _itemSlot = Any;
    private int _itemInnerId = Any;

    public override RewardType RewardType => RewardType.equip;

    /// <summary>
    /// Reading the field directly could return it before it was filled.
    /// </summary>
    public override ItemRarity ItemRarity => Resolved._itemRarity;

    public override int ItemSlot => Resolved._itemSlot;

    public override int ItemInnerId => Resolved._itemInnerId;

    /// <summary>The grade that it gives; null when the table lacks it.</summary>
    internal EquipStaticData? Item
    {
        get
        {
            // The id can change with a new roll, so the record is kept together with the id it was
            // looked up for. A missing record is remembered as well and not searched again.
            if (_item.Id != GetID())
                _item = (GetID(), EquipDataHelper.GetItem(GetID(), strict: false));
            return _item.Record;
        }
    }

    private EquipReward Resolved
    {
        get
        {
            _equipId ??= IsRandomReward() ? GetItemIdByParams(null) : ReadFixed();
            return this;
        }
    }

    public override string GetID() => Resolved._equipId!;

    public override Color GetRewardColor() => ColorOf(ItemRarity);

    public override bool IsRandomReward() => RewardRules.AreParameters(idStr);

    /// <summary>
    /// One id is resolved for the whole quantity: three pieces are three of the same.
    /// </summary>
    public override void ApplyReward(ProfileUpdateData updateData) =>
        Required<IForgeModule>().AddEquipToCollection(GetID(), Quantity, updateData, GetMetaInfo());

    protected override void RandomizeReward()
    {
        if (IsRandomReward())
            _equipId = GetItemIdByParams(null);
    }

    protected override void ApplyID(string id) => _equipId = GetItemIdByParams(id);

    private static ItemSetData DrawSet(ItemRarity rarity, int seed)
    {
        // Only sets of this rarity with at least one item that isn't locked as coming soon.
        var sets = ItemSetDataHelper.ItemSets.Values
            .Where(set => set.Rarity == rarity && set.GetItems(null).Exists(item => item is { HasComingSoonLock: false }))
            .ToList();
        // A generator of its own: seeding the shared one would make all later rolls repeat.
        return sets.Count > 0
            ? sets[new SubtractiveRandom(seed).Next(0, sets.Count)]
            : throw new InvalidOperationException($"There is no {rarity} set");
    }

    private string ReadFixed()
    {
        // An id that the table lacks is still returned, with slot and inner id left at -1.
        if (EquipDataHelper.GetItem(idStr, strict: false) is { } item)
        {
            _itemRarity = item.Rarity;
            _itemSlot = item.SlotId;
            _itemInnerId = item.innerId;
        }
        return idStr;
    }

    private string GetItemIdByParams(string? preferredId)
    {
        // Has to run before Fits is used, since it fills the fields that Fits compares.
        var set = ReadParameters();
        var available = EquipDataHelper.GetAvailableItems(skipLock: true);
        var chosen = available.Find(item => item.UID == preferredId) ?? Draw(available.FindAll(Fits), item => item.UID);
        return chosen?.UID ?? throw new InvalidOperationException($"No equipment fits the reward {idStr}");

        // A filter that isn't set lets everything pass. "rarity:epic;slot:2" takes an epic item of
        // slot 2 with any inner id, and refuses one of slot 3.
        bool Fits(EquipStaticData item) => (_itemRarity == ItemRarity.No || item.Rarity == _itemRarity)
            && (_itemSlot == Any || item.SlotId == _itemSlot)
            && (_itemInnerId == Any || item.innerId == _itemInnerId)
            && (set == null || set.setRequirements.Contains(item.Id));
    }

    /// <summary>Fills the filters, and returns the set to keep to, if there is one.</summary>
    private ItemSetData? ReadParameters()
    {
        ItemSetData? set = null;
        var seed = -1;
        // Entries are read in order and a later one overwrites an earlier one, so "rarity" after
        // "actual_grade" replaces the forge's rarity but keeps its inner id. Unknown keys are
        // skipped.
        foreach (var (key, value) in RewardRules.Entries(idStr))
        {
            switch (key)
            {
                case "rarity":
                    _itemRarity = EquipDataHelper.GetItemRaritybyString(value);
                    break;
                // A value that isn't a number throws here, while "slot" and "inner_id" fall back
                // to Any.
                case "actual_grade":
                    (_itemRarity, _itemInnerId) =
                        Required<IForgeModule>().GetCurrentActualGrade(int.Parse(value, CultureInfo.InvariantCulture));
                    break;
                case "slot":
                    _itemSlot = MyUtil.SafeParseInt(value, Any);
                    break;
                case "inner_id":
                    _itemInnerId = MyUtil.SafeParseInt(value, Any);
                    break;
                case "set_rarity":
                    // Uses the seed read so far. With a session seed of 3,
                    // "random_seed:7;set_rarity:epic" draws with 21; in the other order it draws
                    // with -1. A rarity read as No sets no limit.
                    set = EquipDataHelper.GetItemRaritybyString(value) is not ItemRarity.No and var rarity ? DrawSet(rarity, seed) : null;
                    break;
                case "random_seed":
                    seed = MyUtil.SafeParseInt(value, 1) * sessionSeed;
                    break;
            }
        }
        return set;
    }
}
