using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>A monster as the fight sees it.</summary>
public interface IUnitDataProvider
{
    int monsterId { get; }

    /// <summary>Name of the pattern by which the unit chooses its targets.</summary>
    string behaviourPattern { get; }

    Race GetRace();

    Class GetClass();

    string GetName();

    /// <summary>The stat before anything that happens in the fight.</summary>
    float GetBaseStatValue(StatType stat);

    float GetFoilStatValue(StatType stat);

    float GetFoilStatValueRoundErrorCorrected(StatType stat);

    int GetRawMight();

    int GetBattleMight();

    IAnimationInfoProvider GetAnimationInfo();

    /// <summary>The skills; <see cref="GetSkillValues"/> and <see cref="GetSkillVariables"/> belong to them by index.</summary>
    IReadOnlyList<SkillStaticData> GetSkills();

    IReadOnlyList<string> GetSkillValues();

    IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables();

    int GetGrade();

    bool IsMelee { get; }

    bool IsFoiled { get; }

    /// <summary>Monster id and grade as one key: monster 105 at grade 2 gives "1052".</summary>
    string MonsterIdGrade { get; }
}
