/*
 * Turns one table row into an item at one grade and answers whether a monster may wear it, what it
 * is worth and which bonuses it gives. The constructor parses the cells once; only the craft value
 * is looked up later, on first use. Level checks and lock texts draw on two sources, the row's own
 * promote locks and the craft value data. ApplyBoosts and RemoveBoosts change the monster and keep
 * no record of it here, so callers must pair them on the same monster.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Equipment;

/// <summary>An ordinary item at one grade: a row of the table "Equip".</summary>
public sealed class EquipStaticData : IEquipDataProvider, IComparable<EquipStaticData>
{
    public const int SlotMax = 6;

    private static readonly MagicEquipMightCalculator MightCalculator = new();

    private readonly List<IUnlockData> _itemUnlocks;
    private readonly PromoteLocks _promoteLocks;
    /// <summary>
    /// Null until CraftValueData is first read, then kept for the life of the item.
    /// </summary>
    private ICraftValueData? _craftValueData;

    internal EquipStaticData(EquipStaticConfigData table, int i)
    {
        Id = table.id[i];
        innerId = Cells.Int(table.inner_id[i]);
        // Id "sword" at grade 2 gives "sword_2"; the invariant culture keeps the number's format
        // independent of the device's language.
        UID = string.Create(CultureInfo.InvariantCulture, $"{Id}_{innerId}");
        SlotId = Cells.Int(table.slot_id[i]);
        SpriteName = table.sprite_name[i];
        Rarity = EquipDataHelper.GetItemRaritybyString(table.rarity[i]);
        AttackType = MyUtil.ParseEnum<AttackType>(table.attack_type[i], ignoreCase: false);
        _itemUnlocks = UnlockDataUtils.ParseItemUnlocks(table.unlock_type[i], table.unlock_value[i]);
        _promoteLocks = new(table.required_level[i]);
        // Needs Id to be set already, because ReadBoosts names the item in its error message.
        ItemStatUpgrades = ReadBoosts(MyUtil.StringToStringList(table.stats[i]), MyUtil.StringToStringList(table.values[i]));
        BoostProvider = new EquipStatBoostProvider(this);
    }

    /// <summary>The icon of an empty slot by its number; -1 means any item.</summary>
    public static IReadOnlyDictionary<int, string> SlotSprites { get; } = new Dictionary<int, string>
    {
        [-1] = "Sword_1_7", [1] = "i_equip_2", [2] = "i_equip_4",
        [3] = "i_equip_6", [4] = "i_equip_3", [5] = "i_equip_1", [6] = "i_equip_5",
    };

    public string Id { get; }

    /// <summary>The grade within the rarity, from 1.</summary>
    public int innerId { get; }
    public string UID { get; }
    public int SlotId { get; }
    public ItemRarity Rarity { get; }
    public AttackType AttackType { get; }
    public string SpriteName { get; }
    public IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades { get; }
    public IStatBoostProvider BoostProvider { get; }
    public bool IsEquipped { get; set; }

    public bool IsMagical => false;
    /// <summary>
    /// Also true for an item of type no, so use MonsterFitsAttackType to decide who may wear it.
    /// </summary>
    public bool IsMelee => AttackType != AttackType.range;
    public long CraftValue => CraftValueData.craftValue;
    public ICraftValueData CraftValueData => _craftValueData ??= CraftValuesDataHelper.GetCraftValues(this);
    public bool Unlocked => UnlockDataUtils.Unlocked(_itemUnlocks);
    /// <summary>
    /// Stays true after the lock has opened, whereas IsAvailable also asks whether it is unlocked.
    /// </summary>
    public bool HasComingSoonLock => _itemUnlocks.Exists(unlock => unlock.Type == UnlockType.coming_soon);

    /// <summary>Whether the item is in the game yet, locked or not.</summary>
    public bool IsAvailable => _itemUnlocks.TrueForAll(unlock => unlock.Type != UnlockType.coming_soon || unlock.IsUnlocked());

    /// <summary>
    /// Legendary is the fallback, so No gets its gem as well.
    /// </summary>
    public static string GetGemSprite(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => "i_gem_common",
        ItemRarity.Uncommon => "i_gem_uncommon",
        ItemRarity.Rare => "i_gem_rare",
        ItemRarity.Epic => "i_gem_epic",
        ItemRarity.Relic => "i_gem_relic",
        ItemRarity.Divine => "i_gem_divine",
        _ => "i_gem_legendary",
    };

    /// <summary>Whether it is this very league that unlocks the item.</summary>
    public bool IsUnlockedByLeague(int leagueId) =>
        _itemUnlocks.Exists(unlock => unlock.Type == UnlockType.min_league && MathF.Abs(unlock.Value - leagueId) < 1e-4f);

    public string GetTitle() => Localization.Localize("#equip_" + Id);

    public int MightGain(IEquipMightOwner owner) => MightCalculator.CalculateEquipMight(BoostProvider, owner);

    public bool MonsterFits(MonsterData monster) => MonsterFitsLevel(monster) && MonsterFitsAttackType(monster);

    /// <summary>
    /// A range item compares IsMelee with false, so it fits only monsters that aren't melee; type
    /// no fits both.
    /// </summary>
    public bool MonsterFitsAttackType(MonsterData monster) =>
        AttackType == AttackType.no || monster.IsMelee == (AttackType == AttackType.melee);

    /// <summary>
    /// Both sources must agree, while in MonsterUnattainableItem a refusal by either is enough.
    /// </summary>
    public bool MonsterFitsLevel(MonsterData monster) => _promoteLocks.Fits(monster) && CraftValueData.MonsterFits(monster);

    public bool MonsterUnattainableItem(MonsterData monster) =>
        _promoteLocks.IsUnattainable(monster) || CraftValueData.MonsterUnattainableFits(monster);

    /// <summary>
    /// The row's own lock for the monster's rarity wins; the craft value's level is used only when
    /// that is null.
    /// </summary>
    public string GetLvlLock(MonsterData monster) =>
        (_promoteLocks[monster.rarity] ?? CraftValueData.GetLvlLock(monster.rarity)).ToString(CultureInfo.InvariantCulture);

    public string GetLockDescr(MonsterData monster) => _promoteLocks.Describe(monster) ?? CraftValueData.GetLockDescr(monster);

    public void ApplyBoosts(MonsterData monster)
    {
        foreach (var upgrade in ItemStatUpgrades)
            monster.ApplyPromoteStat(upgrade);
        // Called once, after the last upgrade, so the monster reacts to the complete set of
        // bonuses.
        monster.OnEquipApplied();
    }

    public void RemoveBoosts(MonsterData monster)
    {
        foreach (var upgrade in ItemStatUpgrades)
            monster.RemovePromoteStat(upgrade);
        monster.OnEquipRemoved();
    }

    /// <summary>
    /// A new stack of one, marked unworn whatever IsEquipped says here.
    /// </summary>
    public IEquipData ConvertToEquipData() => new EquipData(this, isEquipped: false, count: 1);

    /// <summary>By craft value, then by id.</summary>
    public int CompareTo(EquipStaticData? other) => other == null ? 1
        : CraftValue != other.CraftValue ? CraftValue.CompareTo(other.CraftValue)
        : string.Compare(Id, other.Id, StringComparison.InvariantCulture);

    public override string ToString() => UID;

    private List<IPromoteEntity<float>> ReadBoosts(List<string> stats, List<string> values)
    {
        // An empty list on either side passes without a message and yields no boosts.
        if (stats.Count > 0 && values.Count > 0 && stats.Count != values.Count)
            Log.Error($"[Item {Id}] Stat count {stats.Count} not equal to values count {values.Count}!!!");
        // Zip pairs by position and stops at the shorter list: three stats with two values give
        // two boosts. ItemSetData throws on such a mismatch instead.
        return [.. stats.Zip(values, (stat, value) =>
            PromoteEntityFabric.CreatePromoteStat(MonsterDataUtils.GetStatByString(stat.ToUpperInvariant()), value))];
    }
}
