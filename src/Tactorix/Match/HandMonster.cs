/*
 * Keeps one owned monster's identity (its uid, the number inside it and the uids merged into it)
 * beside replaceable MonsterData, which answers the stat, skill and might queries. An evolution
 * takes two calls in order: UpdateMonster swaps the data and raises OnUpdated, then Merge builds
 * the new uid from the new grade. Merge itself raises no event.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Match;

public sealed class HandMonster(MonsterData monster, string uid) : IHandMonster
{
    private List<string>? _parentMonstersUids;

    public event Action? OnUpdated;
    public event Action? OnArmyMightUpdated;

    public MonsterData MonsterData { get; private set; } = monster;

    public string MonsterUid { get; private set; } = uid;

    public int NumberUid { get; private set; } = ParseNumber(uid);

    public int monsterId => MonsterData.monsterId;

    public string behaviourPattern => MonsterData.behaviourPattern;

    public bool IsMelee => MonsterData.IsMelee;

    public bool IsFoiled => MonsterData.IsFoiled;

    public string MonsterIdGrade => MonsterData.MonsterIdGrade;

    public void UpdateMonster(MonsterData newMonsterData)
    {
        MonsterData = newMonsterData;
        OnUpdated?.Invoke();
    }

    public void Merge(IEnumerable<IHandMonster> otherMonsters)
    {
        // A monster without a number in its uid is left entirely unchanged, parents included.
        if (NumberUid == -1)
            return;
        // The sequence is read twice below, so it is copied once first.
        var others = otherMonsters.ToList();
        // This replaces the list, whereas AddParents appends to it, so parents added before a
        // merge do not survive it.
        _parentMonstersUids = others.ConvertAll(other => other.MonsterUid);
        // The highest number wins: 7 merged with 12 and 9 becomes 12.
        NumberUid = others.Aggregate(NumberUid, (number, other) => Math.Max(number, other.NumberUid));
        // Only a uid of exactly five parts is rebuilt; any other keeps its text, with parents and
        // number already updated.
        if (MonsterUid.Split('_') is not [_, var player, var id, _, _])
            return;
        var grade = GetGrade().ToString(CultureInfo.InvariantCulture);
        MonsterUid = MonsterDataUtils.GenerateMonsterUid(player, id, grade, NumberUid.ToString(CultureInfo.InvariantCulture));
    }

    public void AddParents(List<string>? parentMonsters)
    {
        if (parentMonsters is { Count: > 0 })
            (_parentMonstersUids ??= []).AddRange(parentMonsters);
    }

    /// <summary>
    /// At grade 1 the answer is false even if parents are stored.
    /// </summary>
    public bool HasInParents(IHandMonster handMonster) =>
        GetGrade() > 1 && _parentMonstersUids != null && _parentMonstersUids.Contains(handMonster.MonsterUid);

    public void CallArmyMightChangedEvent() => OnArmyMightUpdated?.Invoke();

    public Race GetRace() => MonsterData.GetRace();

    public Class GetClass() => MonsterData.GetClass();

    public string GetName() => MonsterData.GetName();

    public float GetBaseStatValue(StatType stat) => MonsterData.GetBaseStatValue(stat);

    public float GetFoilStatValue(StatType stat) => MonsterData.GetFoilStatValue(stat);

    public float GetFoilStatValueRoundErrorCorrected(StatType stat) => MonsterData.GetFoilStatValueRoundErrorCorrected(stat);

    public int GetRawMight() => MonsterData.GetRawMight();

    public int GetBattleMight() => MonsterData.GetBattleMight();

    public IAnimationInfoProvider GetAnimationInfo() => MonsterData.GetAnimationInfo();

    public IReadOnlyList<SkillStaticData> GetSkills() => MonsterData.GetSkills();

    public IReadOnlyList<string> GetSkillValues() => MonsterData.GetSkillValues();

    public IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables() => MonsterData.GetSkillVariables();

    public int GetGrade() => MonsterData.GetGrade();

    public override string ToString() => MonsterUid;

    /// <summary>
    /// Reads what follows the last underscore: an ending of _17 gives 17, while a missing
    /// underscore or anything but an integer gives -1.
    /// </summary>
    private static int ParseNumber(string uid)
    {
        var last = uid.LastIndexOf('_');
        return last >= 0 && int.TryParse(uid.AsSpan(last + 1), CultureInfo.InvariantCulture, out var number) ? number : -1;
    }
}
