namespace Tactorix.Battle.Data.Skills;

internal sealed class SkillInformation(SkillStaticData staticData) : ISkillInformation
{
    private readonly SkillStaticData _staticData = staticData;

    public string GetIcon() => "";
    public string GetName() => "";

    // TODO: look the text up once the localisation stands.
    public string GetDescription(string value) => "#skill_descr_" + _staticData.NameId;
}
