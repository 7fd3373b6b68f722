using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;

namespace Tactorix.Meta.Equipment;

/// <summary>A magic item that a player has, or could have.</summary>
/// <param name="staticData">Its kind.</param>
/// <param name="star">From 1 to 5; after that the item goes on with the next rarity.</param>
public sealed class MagicEquipData(MagicEquipStaticData staticData, int star) : IEquipData, IEquipDataProvider, IMagicEquipData
{
    public const int MaxStars = 5;

    private const string NoLock = "no level lock";

    private static readonly MagicEquipMightCalculator MightCalculator = new();

    private EquipStatBoostProvider? _boostProvider;

    public MagicEquipStaticData staticData { get; } = staticData;
    public int star { get; } = star;
    public bool IsEquipped { get; set; }

    /// <summary>The item whatever its rarity and stars; a player has one of each at most.</summary>
    public string Id => staticData.Id;

    /// <summary>The full id, by which profiles know the item.</summary>
    public string UID { get; } = MagicItemId.ParseIdToFullId(staticData.Id, star, staticData.Rarity);

    public ItemRarity Rarity => staticData.Rarity;
    public string SpriteName => staticData.SpriteName;
    public int SlotId => staticData.SlotId;
    public int MonsterId => staticData.MonsterId;
    public bool IsMagical => true;
    public bool IsFullyUpgraded => Rarity == ItemRarity.Divine && star == MaxStars;
    public IReadOnlyList<IPromoteEntity<float>> ItemStatUpgrades => staticData.GetStatUpgrades(star);
    public IStatBoostProvider BoostProvider => _boostProvider ??= new(this);
    public string SkillIcon => staticData.SkillIcon;
    public string SkillName => staticData.SkillName;
    public int InnerId => star;
    public int Count => 1;
    public long CraftValue => 0;
    public bool IsMelee => false;
    public AttackType AttackType => AttackType.no;

    public string GetTitle() => staticData.GetTitle();

    public int MightGain(IEquipMightOwner owner) => MightCalculator.CalculateEquipMight(BoostProvider, owner);

    public bool MonsterFits(MonsterData monster) => monster.monsterId == MonsterId;

    public bool MonsterUnattainableItem(MonsterData monster) => !MonsterFits(monster);

    public bool MonsterFitsAttackType(MonsterData monster) => true;

    public bool MonsterFitsLevel(MonsterData monster) => true;

    public string GetLockDescr(MonsterData monster) => NoLock;

    public string GetLvlLock(MonsterData monster) => NoLock;

    public void ApplyBoosts(MonsterData monster)
    {
        foreach (var upgrade in ItemStatUpgrades)
            monster.ApplyPromoteStat(upgrade);
        monster.OnEquipApplied();
    }

    public void RemoveBoosts(MonsterData monster)
    {
        foreach (var upgrade in ItemStatUpgrades)
            monster.RemovePromoteStat(upgrade);
        monster.OnEquipRemoved();
    }

    public IEquipData ConvertToEquipData() => this;

    public IEquipDataProvider ToEquipDataProvider() => this;

    void IEquipData.SefDefaultCount()
    {
    }

    IEquipData IEquipData.GetCopy() => throw NoStack();

    void IEquipData.SetCount(int count) => throw NoStack();

    void IEquipData.IncreaseCount() => throw NoStack();

    // The skills go by the monster's grade, not by the item's stars.
    public IReadOnlyList<SkillStaticData> GetSkills(int star) => staticData.GetSkills(star);

    public IReadOnlyList<string> GetSkillValues(int star) => staticData.GetSkillValues(star);

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables(int star) => staticData.GetSkillVariables(star);

    /// <summary>Above 0 when this one is better: by rarity, then by stars.</summary>
    public int CompareQuality(MagicEquipData other) => (Rarity, star).CompareTo((other.Rarity, other.star));

    private NotSupportedException NoStack() => new($"The magic item {UID} is one of a kind");
}
