using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Monsters;
using Tactorix.Foundation;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>
/// A monster of the collection, of a match or of an info window: its save record combined with the static record of its
/// star grade. Changes are written to the save record immediately.
/// </summary>
public sealed partial class MonsterData
    : IUnitDataProvider, IAnimationInfoProvider, IUpdatableObject, IEquipMightOwner, IStatBoostProvider
{
    private static CachedService<IMonsterPatternsDataHelper> _patterns;

    private readonly IMonsterFoilEnabler _monsterFoilEnabler;
    private string? _monsterIdGrade;

    /// <summary>Unusable until <see cref="ApplyStaticData"/> is called; <see cref="MonsterDataUtils"/> creates complete monsters.</summary>
    public MonsterData(IMonsterFoilEnabler monsterFoilEnabler) => _monsterFoilEnabler = monsterFoilEnabler;

    /// <summary>Something shown by views has changed.</summary>
    public event Action? OnUpdated;

    /// <summary>The monster has evolved to another star grade.</summary>
    public event Action? OnEvolve;

    /// <summary>A stat has changed through items or item sets, by the amount as shown.</summary>
    public event Action<StatType, float>? OnStatChange;

    public event Action<double>? OnMightChange;

    public MonsterSaveData SaveData { get; set; } = new();

    /// <summary>The record of the current grade. Setting it recomputes nothing: see <see cref="ApplyStaticData"/>.</summary>
    public MonsterStaticData staticData { get; set; } = null!;

    public int monsterId
    {
        get => SaveData.monster_id;
        set => SaveData.monster_id = value;
    }

    public int starGrade => staticData.starGrade;
    public Rarity rarity => staticData.rarity;
    public Race race => staticData.race;
    public Class monsterClass => staticData.battleClass;
    public string behaviourPattern => staticData.behaviourPattern;
    public BloodColor bloodColor => staticData.bloodColor;
    public string image => staticData.image;
    public float animationScale => staticData.imageScale;
    public bool isEvent => staticData.isEvent;
    public bool IsSummon => race == Race.Summon || monsterClass == Class.Summon;
    public bool IsMelee => GetFullStatValue(StatType.AttackRange) <= 1;

    /// <summary>Monster id and grade as one key: monster 105 at grade 2 gives "1052".</summary>
    public string MonsterIdGrade => _monsterIdGrade ??= MonsterDataHelper.ConvertToStrIndex(monsterId, starGrade);

    public int souls
    {
        get => SaveData.souls;
        set
        {
            SaveData.souls = value;
            if (value < 0)
                Log.Error($"{this}. wrong souls: {value}");
        }
    }

    /// <summary>Always true with at least one soul, independent of the unlock condition.</summary>
    public bool Unlocked => souls > 0 || staticData.Unlocked;

    public string UnlockText => staticData.monsterUnlock?.GetDescription(false) ?? "";
    public string ShortUnlockText => staticData.monsterUnlock?.GetDescription(true) ?? "";

    internal static IMonsterPatternsDataHelper Patterns => _patterns.Value!;

    internal MonsterRarityPattern RarityPattern => Patterns.GetRarityPattern(rarity);

    private static IMonsterOwner? Owner => Locator.GetService<IMonsterOwner>();

    /// <summary>Sets the static record and recalculates stats and might.</summary>
    public void ApplyStaticData(MonsterStaticData record)
    {
        staticData = record;
        statData ??= new MonsterStatData(this);
        mightData ??= new MonsterMightData(this);
        ApplyPromote(promote_num);
    }

    public Race GetRace() => race;

    public Class GetClass() => monsterClass;

    public int GetGrade() => starGrade;

    public string GetName() => staticData.GetOwnName();

    public string GetSkinnedName() => GetName();

    /// <summary>The name for logs; the image's name when the text is missing.</summary>
    public string NameLog() => GetName() is var name && name.Contains("monster_name_") ? image : name;

    public int GetSlotType(int inner_slot_id) => inner_slot_id;

    public IReadOnlyList<SkillStaticData> GetSkills() => staticData.skills;

    public IReadOnlyList<string> GetSkillValues() => staticData.skillValues;

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables() => staticData.skillVariables;

    public IAnimationInfoProvider GetAnimationInfo() => this;

    public string GetAnimationName() => image;

    public float GetTimingByActionType(BattleActionType action) => staticData.GetAnimationTiming(action);

    public string GetProjectileName() => staticData.arrowSprite;

    public string GetHitEffect() => staticData.attackEffect;

    public string GetPortraitSprite() =>
        (staticData.starGrade == 1 ? staticData : MonsterDataHelper.GetMonsterStaticData(monsterId, 1)).image;

    public override string ToString() => $"{image}, id {monsterId}, souls {souls}";
}
