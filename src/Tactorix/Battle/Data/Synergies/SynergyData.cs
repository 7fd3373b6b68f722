using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>
/// The bonus of a side for distinct monsters of one race or class: a row of the table "Synergy". Each level has a
/// range of counts, a skill and a might bonus.
/// </summary>
public sealed partial class SynergyData
{
    private readonly List<SkillReference> _skills = [];
    private IReadOnlyList<MonsterData>? _eligibleMonsters;
    private IReadOnlyList<SynergyLevelData>? _synergyLevels;

    /// <summary>No for a synergy of a class.</summary>
    public Race synergyForRace { get; }

    /// <summary>NoClass for a synergy of a race.</summary>
    public Class synergyForClass { get; }

    /// <summary>One for each level.</summary>
    public IReadOnlyList<RangeRule> activateRulesList { get; }

    /// <summary>Any of these locks the synergy.</summary>
    public IReadOnlyList<ISynergyRule> deactivateRulesList { get; }

    /// <summary>One for each level.</summary>
    public IReadOnlyList<SynergyMightMultiplier> MightMultipliers { get; }

    public IReadOnlyList<string> SynergyPopUpEffectNameList { get; }

    /// <summary>The collectable monsters that count for this synergy.</summary>
    public IReadOnlyList<MonsterData> EligibleMonsters => _eligibleMonsters ??= IsSynergyDataForClass()
        ? MonsterDataHelper.GetCollectableMonstersOfClass(synergyForClass)
        : MonsterDataHelper.GetCollectableMonstersOfRace(synergyForRace);

    public bool IsSynergyDataForRace() => synergyForRace != Race.No;

    public bool IsSynergyDataForClass() => synergyForClass != Class.NoClass;

    public bool Includes(MonsterStaticData monster) => monster.race == synergyForRace || monster.battleClass == synergyForClass;

    public bool AnyActivateRuleSatisfied(SynergisticMonstersData counts, ArmySide side)
    {
        foreach (var rule in activateRulesList)
            if (rule.IsSatisfiedBy(counts, side))
                return true;
        return false;
    }

    public bool AnyDeactivateRuleSatisfied(SynergisticMonstersData counts, ArmySide side)
    {
        foreach (var rule in deactivateRulesList)
            if (rule.IsSatisfiedBy(counts, side))
                return true;
        return false;
    }

    /// <summary>Whether a given count would lock the synergy.</summary>
    public bool AnyDeactivateRuleSatisfied(int potentialCountNewMonsters, ArmySide side) =>
        deactivateRulesList.Any(rule => rule.IsSatisfiedBy(potentialCountNewMonsters, side));

    /// <summary>Returns the skills of all levels that the side reaches, and the highest of these levels, or 0.</summary>
    public List<SynergySkillData> GetAllowedSynergySkills(SynergisticMonstersData counts, ArmySide side, out int activeLevel)
    {
        var skills = new List<SynergySkillData>();
        activeLevel = 0;
        for (var i = 0; i < activateRulesList.Count; i++)
        {
            if (!activateRulesList[i].IsSatisfiedBy(counts, side))
                continue;
            activeLevel = i + 1;
            if (i < _skills.Count)
                skills.Add(new SynergySkillData(_skills[i]));
        }
        return skills;
    }

    /// <summary>The next count that reaches a level, or the highest such count when there is none above.</summary>
    public int GetClosestRuleCount(int currentCount)
    {
        var (next, highest) = (int.MaxValue, 0);
        foreach (var rule in activateRulesList)
        {
            var count = rule.GetMinUnitCount();
            highest = Math.Max(highest, count);
            if (count > currentCount)
                next = Math.Min(next, count);
        }
        return Math.Min(next, highest);
    }

    /// <summary>Returns -1 for a rule that is not a range.</summary>
    public int GetMinUnitCountForRule(ISynergyRule? rule) => (rule as RangeRule)?.GetMinUnitCount() ?? -1;

    public IReadOnlyList<SynergyLevelData> GetSynergyLevels() =>
        _synergyLevels ??= [.. activateRulesList.Select(rule => new SynergyLevelData(rule.GetMinUnitCount()))];

    /// <param name="synergyLevel">Counted from 1.</param>
    public SynergySkillData GetSkillDataForLevel(int synergyLevel) => new(_skills[synergyLevel - 1]);

    /// <summary>The name of the synergy in text keys, such as "elf".</summary>
    public string GetSkillLocalizationId() =>
        (IsSynergyDataForRace() ? synergyForRace.ToString() : synergyForClass.ToString()).ToLowerInvariant();

    public string GetName() =>
        IsSynergyDataForRace() ? MonsterDataUtils.GetRaceName(synergyForRace) : MonsterDataUtils.GetPluralClassName(synergyForClass);

    public string GetDescription() => Localization.Localize("#synergy_descr_" + GetSkillLocalizationId());

    /// <summary>
    /// A skill granted by a synergy. Each query returns new objects, so that callers can merge the values of equal skills.
    /// </summary>
    public sealed class SynergySkillData(SkillReference skill)
    {
        public string skillName => skill.Name;

        public string skillValue { get; set; } = skill.Value;

        public IReadOnlyDictionary<string, string> skillVariable => skill.Variables;
    }
}

/// <summary>The count that reaches a level.</summary>
public sealed record SynergyLevelData(int minRequiredUnits);
