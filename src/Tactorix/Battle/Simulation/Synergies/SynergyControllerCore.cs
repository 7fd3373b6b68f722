using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.Pve;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Values;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Determines a side's active synergies, their levels and their skills from the counts of its monsters.</summary>
/// <param name="useWarlordSynergy">Whether the warlord's synergy is included.</param>
public abstract class SynergyControllerCore(bool useWarlordSynergy)
{
    private readonly List<SynergyExportData> _left = [];
    private readonly List<SynergyExportData> _right = [];
    private readonly List<SynergyData.SynergySkillData> _warlordSkillsLeft = [];
    private readonly List<SynergyData.SynergySkillData> _warlordSkillsRight = [];
    private readonly List<SynergyMightMultiplier> _warlordMightMultipliers = [];

    /// <summary>The monsters that are counted.</summary>
    protected SynergisticMonstersData? SynergisticMonstersData { get; set; }

    /// <summary>The side's synergies with at least one monster in the last count, in table order.</summary>
    public IReadOnlyList<SynergyExportData> GetData(ArmySide side) => Of(side, _left, _right);

    /// <summary>The skills that only the side's warlord grants.</summary>
    public IReadOnlyList<SynergyData.SynergySkillData> GetWarlordSynergyActiveSkills(ArmySide armySide) =>
        Of(armySide, _warlordSkillsLeft, _warlordSkillsRight);

    /// <summary>The might bonuses of the warlord in the last count.</summary>
    public IReadOnlyList<SynergyMightMultiplier> GetWarlordSynergyMightMultipliers() => _warlordMightMultipliers;

    /// <summary>Recounts one side and returns its skills. Skills of the same name are merged, with the sum of their values.</summary>
    public List<SynergyData.SynergySkillData> GetSynergyForArmy(ArmySide side, IBattleWarlordData? warlord)
    {
        var counts = SynergisticMonstersData ?? throw new InvalidOperationException("Units for synergy not inited!");
        var export = Of(side, _left, _right);
        var warlordSkills = Of(side, _warlordSkillsLeft, _warlordSkillsRight);
        export.Clear();
        warlordSkills.Clear();
        _warlordMightMultipliers.Clear();
        var skills = new List<SynergyData.SynergySkillData>();
        foreach (var synergy in SynergyDataHelper.SynergyDataList)
            AddSynergySkillData(counts, side, synergy, export, skills);
        if (warlord != null && useWarlordSynergy)
            AddWarlordSynergySkillData(warlord, warlordSkills, skills);
        return skills;
    }

    private static void AddSynergySkillData(
        SynergisticMonstersData counts, ArmySide side, SynergyData synergy,
        List<SynergyExportData> export, List<SynergyData.SynergySkillData> skills)
    {
        var state = counts.GetExportData(side, synergy);
        var active = synergy.AnyActivateRuleSatisfied(counts, side);
        var locked = synergy.AnyDeactivateRuleSatisfied(counts, side);
        if (state != null)
        {
            state.SetState(active, locked);
            export.Add(state);
        }
        if (!active || locked)
            return;
        var granted = synergy.GetAllowedSynergySkills(counts, side, out var level);
        granted.ForEach(skill => Merge(skills, skill));
        state?.AddActiveLevel(level);
    }

    private void AddWarlordSynergySkillData(
        IBattleWarlordData warlord, List<SynergyData.SynergySkillData> warlordSkills, List<SynergyData.SynergySkillData> skills)
    {
        foreach (var synergy in WarlordSynergyDataHelper.WarlordSynergyDataList)
        {
            if (synergy.WarlordId != warlord.Id)
                continue;
            _warlordMightMultipliers.AddRange(synergy.MightMultipliers);
            foreach (var reference in synergy.WarlordSynergySkillData)
            {
                var skill = new SynergyData.SynergySkillData(reference);
                if (Merge(skills, skill))
                    warlordSkills.Add(skill);
            }
        }
    }

    /// <summary>Returns true when the skill is new. When two values cannot be added, logs an error and keeps the first.</summary>
    private static bool Merge(List<SynergyData.SynergySkillData> skills, SynergyData.SynergySkillData skill)
    {
        var known = skills.Find(other => other.skillName == skill.skillName);
        if (known == null)
        {
            skills.Add(skill);
            return true;
        }
        if (SkillUtils.CombineSkillValues(known.skillValue, skill.skillValue) is { } sum)
            known.skillValue = sum;
        else
            Log.Error($"Failed to combine skill values {known.skillValue},{skill.skillValue} for skill {skill.skillName}");
        return false;
    }

    private static List<T> Of<T>(ArmySide side, List<T> left, List<T> right) => side switch
    {
        ArmySide.Left => left,
        ArmySide.Right => right,
        _ => throw new ArgumentException($"Synergies belong to a side, not to {side}"),
    };
}
