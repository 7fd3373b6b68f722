/*
 * Builds a skill's description from the localized text for its NameId, replacing %val% with the
 * caller's value.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Battle.Data.Skills;

internal sealed class SkillInformation(SkillStaticData staticData) : ISkillInformation
{
    public string GetIcon() => "";
    public string GetName() => "";
    public string GetDescription(string value) => Localization.Localize("#skill_descr_" + staticData.NameId).Replace("%val%", value);
}
