namespace Tactorix.Battle.Data.Skills;

/// <summary>A skill as the player sees it.</summary>
public interface ISkillInformation
{
    string GetIcon();
    string GetName();
    string GetDescription(string value);
}
