using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Equipment;

/// <summary>The skills that a magic item gives its monster, by the monster's grade.</summary>
public interface IMagicEquipSkills
{
    ItemRarity Rarity { get; }

    IReadOnlyList<string> GetSkillValues(int star);

    IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables(int star);
}

/// <summary>A magic item beside the same item one rarity lower, or, for the lowest, beside the monster's own skills.</summary>
public interface IMagicEquipUpgrade : IMagicEquipSkills
{
    IReadOnlyList<string> GetPreviousRaritySkillValues(int star, IUnitDataProvider unit);

    IReadOnlyList<IReadOnlyDictionary<string, string>> GetPreviousRaritySkillVariables(int star, IUnitDataProvider unit);
}
