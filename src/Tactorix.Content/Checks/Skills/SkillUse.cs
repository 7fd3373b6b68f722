using Tactorix.Battle.Data.Skills;
using Tactorix.Content.Tables;

namespace Tactorix.Content.Checks.Skills;

/// <summary>One mention of a skill: a friend has it, a company or a host brings it along, or another skill hands it out.</summary>
/// <param name="Cell">Where it is named.</param>
/// <param name="ValueCell">Where its values stand.</param>
/// <param name="OfUnit">Skills of companies and hosts belong to no unit.</param>
internal sealed record SkillUse(SkillReference Reference, Cell Cell, Cell ValueCell, bool OfUnit);
