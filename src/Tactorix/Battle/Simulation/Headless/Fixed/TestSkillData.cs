using Tactorix.Config.Tables;

namespace Tactorix.Battle.Simulation.Headless.Fixed;

/// <summary>Skills stored as an asset instead of a table.</summary>
/// <remarks>Not used yet. For trying skills out without tables.</remarks>
public sealed class TestSkillData : SettingsAsset
{
    public List<TestSkillEntry> skillEntries = [];
}

public sealed class TestSkillEntry
{
    private static readonly string[] Columns =
    [
        "name", "trigger", "trigger_param", "stop_trigger", "stop_trigger_param", "action", "affecting_stat", "filter",
        "cast_time", "activation_time", "cast_animations", "activation_animations", "perform_animations", "modifiers",
    ];

    public string skillName = "", startTriggetName = "", startTriggerParam = "", stopTriggerName = "", stopTriggerParam = "";
    public string action = "", affectingStat = "", filter = "", castTime = "", activationTime = "";
    public string castAnimations = "", activationAnimations = "", performAnimations = "", modifiers = "";

    /// <summary>The skill as a row of the table.</summary>
    public MyDataRow ToRow() => new(
        [
            skillName, startTriggetName, startTriggerParam, stopTriggerName, stopTriggerParam, action, affectingStat, filter,
            castTime, activationTime, castAnimations, activationAnimations, performAnimations, modifiers,
        ],
        Columns);
}
