namespace Tactorix.Battle.Data.Skills;

/// <summary>The triggers of a skill or of the end of its effects. Any one of them is enough.</summary>
public sealed record SkillTriggerData(IReadOnlyList<SkillTriggerConfigData> triggers)
{
    internal static SkillTriggerData Parse(string names, string parameters)
    {
        var nameList = SkillStaticData.Split(names, ';');
        var parameterList = SkillStaticData.Split(parameters, ';');
        return new SkillTriggerData([.. nameList.Select((name, i) => new SkillTriggerConfigData(name, Parameter(i)))]);

        string Parameter(int i) =>
            i >= parameterList.Length || parameterList[i] == SkillStaticData.EmptyParamKeyword ? "" : parameterList[i];
    }
}

/// <summary>One trigger signature, such as ATTACK:3, with its parameter.</summary>
public sealed class SkillTriggerConfigData(string triggerName, string triggerParameter)
{
    public string TriggerName { get; } = triggerName;
    public IReadOnlyList<string> TriggerNameRegexMatches { get; } = SkillPlaceholders.Find(triggerName);
    public string TriggerParameter { get; } = triggerParameter;
    public IReadOnlyList<string> TriggerParameterRegexMatches { get; } = SkillPlaceholders.Find(triggerParameter);
    public SkillTriggerConfigPreparedData PreparedData { get; } = new(triggerName);
}

/// <summary>Properties of a trigger signature that don't depend on its placeholders.</summary>
public sealed class SkillTriggerConfigPreparedData
{
    internal SkillTriggerConfigPreparedData(string triggerName)
    {
        IsSkillActivatedPrefix = triggerName.Contains("SKILL_ACTIVATED_");
        IsActiveSkillWrapperTrigger = triggerName.StartsWith("ON_ACTIVE", StringComparison.Ordinal);
        if (!IsActiveSkillWrapperTrigger)
            return;
        var open = triggerName.IndexOf('(');
        var close = triggerName.IndexOf(')');
        if (open < 0 || close < open)
            throw new FormatException($"Can't parse trigger {triggerName}");
        ActiveSkillWrapperInternalSignature = triggerName[(open + 1)..close];
        ActiveSkillWrapperInternalRegexMatches = SkillPlaceholders.Find(ActiveSkillWrapperInternalSignature);
    }

    /// <summary>Fires after another unit's skill: SKILL_ACTIVATED_ followed by the delay in seconds.</summary>
    public bool IsSkillActivatedPrefix { get; }

    /// <summary>Wraps a trigger that only fires while the mana is full: ON_ACTIVE(inner signature).</summary>
    public bool IsActiveSkillWrapperTrigger { get; }
    public string? ActiveSkillWrapperInternalSignature { get; }
    public IReadOnlyList<string> ActiveSkillWrapperInternalRegexMatches { get; } = [];
}
