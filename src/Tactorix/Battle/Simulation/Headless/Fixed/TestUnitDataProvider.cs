/*
 * Answers questions about a monster with constants, so that a unit can be given data without any
 * config table. The class is its own animation source: GetAnimationInfo returns the same object,
 * which also supplies the picture name and the timings. It holds no state that changes; the
 * methods that would alter the monster or its parents throw, as do those for projectile and hit
 * effect.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>A monster without skills that needs no tables.</summary>
public sealed class TestUnitDataProvider : IHandMonster, IAnimationInfoProvider
{
    private const string Picture = "knight_girl_lvl1";

    /// <summary>
    /// Both events accept handlers and drop them, since nothing here ever changes and there is
    /// nothing to raise.
    /// </summary>
    public event Action? OnUpdated { add { } remove { } }

    public event Action OnArmyMightUpdated { add { } remove { } }

    public int monsterId => 0;

    public string behaviourPattern => "";

    public bool IsMelee => true;

    public bool IsFoiled => true;

    public string MonsterIdGrade => "01";

    /// <summary>
    /// Null despite its non-nullable type, so callers must not dereference it.
    /// </summary>
    public MonsterData MonsterData => null!;

    public string MonsterUid => "";

    public int NumberUid => 0;

    public Race GetRace() => Race.Empire;

    public Class GetClass() => Class.Shaman;

    public string GetName() => "test";

    public int GetGrade() => 1;

    public int GetRawMight() => 100;

    public int GetBattleMight() => 100;

    /// <summary>
    /// Stats without a case of their own fall through to 5, so a newly added stat type gets 5 and
    /// not 0.
    /// </summary>
    public float GetBaseStatValue(StatType stat) => stat switch
    {
        StatType.Health or StatType.Mana or StatType.Accuracy => 100,
        StatType.Attack or StatType.CriticalChance or StatType.Evasion => 10,
        StatType.CriticalMultiplier or StatType.AttackSpeed => 2,
        StatType.AttackRange => 1,
        StatType.Defence => 0.1f,
        _ => 5,
    };

    public float GetFoilStatValue(StatType stat) => 0;

    public float GetFoilStatValueRoundErrorCorrected(StatType stat) => 0;

    public IReadOnlyList<SkillStaticData> GetSkills() => [];

    public IReadOnlyList<string> GetSkillValues() => [];

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables() => [];

    public IAnimationInfoProvider GetAnimationInfo() => this;

    public string GetAnimationName() => Picture;

    public string GetPortraitSprite() => Picture;

    /// <summary>
    /// The same timing for all action types, so the argument has no influence.
    /// </summary>
    public float GetTimingByActionType(BattleActionType action) => 0.5f;

    public string GetProjectileName() => throw new NotImplementedException();

    public string GetHitEffect() => throw new NotImplementedException();

    public void UpdateMonster(MonsterData newMonsterData) => throw new NotImplementedException();

    public void Merge(IEnumerable<IHandMonster> otherMonsters) => throw new NotImplementedException();

    public void AddParents(List<string>? parentMonsters) => throw new NotImplementedException();

    public bool HasInParents(IHandMonster handMonster) => throw new NotImplementedException();

    public void CallArmyMightChangedEvent() => throw new NotImplementedException();
}
