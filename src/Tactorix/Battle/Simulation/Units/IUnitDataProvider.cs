using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>The data of a monster that a fight needs.</summary>
public interface IUnitDataProvider
{
    int monsterId { get; }

    /// <summary>Name of the pattern by which the unit chooses its targets.</summary>
    string behaviourPattern { get; }

    Race GetRace();

    Class GetClass();

    string GetName();

    /// <summary>The stat without modifiers from the fight.</summary>
    float GetBaseStatValue(StatType stat);

    float GetFoilStatValue(StatType stat);

    float GetFoilStatValueRoundErrorCorrected(StatType stat);

    int GetRawMight();

    int GetBattleMight();

    IAnimationInfoProvider GetAnimationInfo();

    /// <summary>The skills; <see cref="GetSkillValues"/> and <see cref="GetSkillVariables"/> have the same indexes.</summary>
    IReadOnlyList<SkillStaticData> GetSkills();

    IReadOnlyList<string> GetSkillValues();

    IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables();

    int GetGrade();

    bool IsMelee { get; }

    bool IsFoiled { get; }

    /// <summary>Monster id and grade as one key: monster 105 at grade 2 gives "1052".</summary>
    string MonsterIdGrade { get; }
}
