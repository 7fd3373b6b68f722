namespace Tactorix.Battle.Data.Skills;

/// <summary>The texts of a skill shown to the player.</summary>
public interface ISkillInformation
{
    string GetIcon();
    string GetName();
    string GetDescription(string value);
}
