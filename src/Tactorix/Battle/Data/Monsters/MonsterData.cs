using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Foundation;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>A monster that a player owns or fights with.</summary>
// TODO: only what fights ask of a monster; the monster itself comes in this file's place.
public abstract class MonsterData : IUnitDataProvider, IAnimationInfoProvider, IUpdatableObject
{
    public abstract event Action? OnUpdated;

    /// <summary>The monster has moved to another star grade.</summary>
    public abstract event Action? OnEvolve;

    public abstract int promote_num { get; }
    public abstract bool IsSummon { get; }
    public abstract IReadOnlyList<string> AppliedItems { get; }
    public abstract int monsterId { get; }
    public abstract string behaviourPattern { get; }
    public abstract bool IsMelee { get; }
    public abstract bool IsFoiled { get; }
    public abstract string MonsterIdGrade { get; }
    public abstract Race GetRace();
    public abstract Class GetClass();
    public abstract string GetName();
    public abstract float GetBaseStatValue(StatType stat);
    public abstract float GetFoilStatValue(StatType stat);
    public abstract float GetFoilStatValueRoundErrorCorrected(StatType stat);
    public abstract int GetRawMight();
    public abstract int GetBattleMight();
    public abstract IAnimationInfoProvider GetAnimationInfo();
    public abstract IReadOnlyList<SkillStaticData> GetSkills();
    public abstract IReadOnlyList<string> GetSkillValues();
    public abstract IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables();
    public abstract int GetGrade();
    public abstract string GetAnimationName();
    public abstract float GetTimingByActionType(BattleActionType action);
    public abstract string GetProjectileName();
    public abstract string GetHitEffect();
    public abstract string GetPortraitSprite();
}
