using Tactorix.Battle.Data.Skills;

namespace Tactorix.Meta.Equipment;

/// <summary>A piece of magic equipment. Its three lists belong together by index.</summary>
public interface IMagicEquipData
{
    IReadOnlyList<SkillStaticData> GetSkills(int star);

    IReadOnlyList<string> GetSkillValues(int star);

    IReadOnlyList<IReadOnlyDictionary<string, string>> GetSkillVariables(int star);
}
