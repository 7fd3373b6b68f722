namespace Tactorix.Battle.Data.Skills;

/// <summary>One action of a skill, such as BUFF_ATTACK. Its kind is determined before placeholders are filled.</summary>
public sealed class SkillActionData(string actionName, string? affectingStat)
{
    public string ActionName { get; } = actionName;
    public IReadOnlyList<string> RegexMatches { get; } = SkillPlaceholders.Find(actionName);

    /// <summary>The stat that the action's value is a share of, such as MAGIC_ATTACK:SELF.</summary>
    public string? AffectingStat { get; } = affectingStat;

    public bool IsBuffAction { get; } = StartsWith(actionName, "BUFF_");
    public bool IsDeBuffAction { get; } = StartsWith(actionName, "DEBUFF_");
    public bool IsStealAction { get; } = StartsWith(actionName, "STEAL_");

    /// <summary>Includes the replacing and the permanent kind.</summary>
    public bool IsAddSkillAction { get; } = StartsWith(actionName, "ADD_SKILL");
    public bool IsSummonAction { get; } = StartsWith(actionName, "SUMMON");
    public bool IsTransformAction { get; } = StartsWith(actionName, "TRANSFORM") || StartsWith(actionName, "HEX");
    public bool IsSetActionNotTarget { get; } = StartsWith(actionName, "SET_") && actionName != "SET_TARGET";

    private static bool StartsWith(string text, string prefix) => text.StartsWith(prefix, StringComparison.Ordinal);
}
