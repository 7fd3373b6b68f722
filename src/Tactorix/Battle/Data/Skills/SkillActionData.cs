namespace Tactorix.Battle.Data.Skills;

/// <summary>One thing a skill does, such as BUFF_ATTACK. The keyword decides its kind before placeholders are filled.</summary>
public sealed class SkillActionData(string actionName, string? affectingStat)
{
    public string ActionName { get; } = actionName;
    public IReadOnlyList<string> RegexMatches { get; } = SkillPlaceholders.Find(actionName);

    /// <summary>The stat that the action's value is a share of, such as MAGIC_ATTACK:SELF.</summary>
    public string? AffectingStat { get; } = affectingStat;

    public bool IsBuffAction { get; } = StartsWith(actionName, "BUFF_");
    public bool IsDeBuffAction { get; } = StartsWith(actionName, "DEBUFF_");
    public bool IsStealAction { get; } = StartsWith(actionName, "STEAL_");

    /// <summary>Also the kinds that replace a skill or stay for good.</summary>
    public bool IsAddSkillAction { get; } = StartsWith(actionName, "ADD_SKILL");
    public bool IsSummonAction { get; } = StartsWith(actionName, "SUMMON");
    public bool IsTransformAction { get; } = StartsWith(actionName, "TRANSFORM") || StartsWith(actionName, "HEX");
    public bool IsSetActionNotTarget { get; } = StartsWith(actionName, "SET_") && actionName != "SET_TARGET";

    private static bool StartsWith(string text, string prefix) => text.StartsWith(prefix, StringComparison.Ordinal);
}
