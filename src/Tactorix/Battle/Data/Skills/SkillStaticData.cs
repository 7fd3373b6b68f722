using Tactorix.Battle.Simulation.Skills;

namespace Tactorix.Battle.Data.Skills;

/// <summary>
/// One skill of the table "Skills", split into its parts. The fight interprets the keywords, and
/// fills the placeholders each time it builds the skill.
/// </summary>
public sealed class SkillStaticData
{
    /// <summary>Marks an omitted entry of a cell.</summary>
    public const string EmptyParamKeyword = "no";

    private readonly SkillTriggerData _startTrigger;
    private readonly SkillTriggerData _stopTrigger;
    private readonly SkillFilterData _skillFilter;
    private readonly IReadOnlyList<SkillActionData> _skillActions;
    private readonly SkillAnimationData _animationData;
    private readonly SkillInformation _information;

    /// <summary>Throws when a trigger is invalid. Other texts are checked when a fight builds the skill.</summary>
    public SkillStaticData(SkillRow row)
    {
        NameId = row.Name;
        Modifiers = Clean(row.Modifiers);
        _startTrigger = SkillTriggerData.Parse(Clean(row.Trigger), Clean(row.TriggerParam));
        _stopTrigger = SkillTriggerData.Parse(Clean(row.StopTrigger), Clean(row.StopTriggerParam));
        _skillActions = ParseActions(Clean(row.Action), Clean(row.AffectingStat));
        _skillFilter = new SkillFilterData(Clean(row.Filter));
        _animationData = new SkillAnimationData(row);
        _information = new SkillInformation(this);
    }

    public string NameId { get; }
    public string Modifiers { get; }

    public ISkillInformation GetInformation() => _information;
    public SkillTriggerData GetStartTriggerData() => _startTrigger;
    public SkillTriggerData GetStopTriggerData() => _stopTrigger;
    public SkillFilterData GetFilterData() => _skillFilter;
    public IReadOnlyList<SkillActionData> GetActions() => _skillActions;
    public ISkillAnimationData GetAnimationData() => _animationData;

    public override string ToString() => NameId;

    /// <summary>Removes line breaks, which are allowed in cells.</summary>
    internal static string Clean(string cell) => cell.Replace("\n", "").Replace("\r", "");

    /// <summary>Splits a cell, removing one blank on either side of each separator. An empty cell gives an empty array.</summary>
    internal static string[] Split(string cell, char separator)
    {
        cell = cell.Replace($"{separator} ", $"{separator}").Replace($" {separator}", $"{separator}");
        return cell.Length == 0 ? [] : cell.Split(separator);
    }

    private static SkillActionData[] ParseActions(string actions, string affectingStats)
    {
        var names = actions.Split(';');
        var stats = affectingStats.Split(';');
        return [.. names.Select((name, i) => new SkillActionData(name, i < stats.Length ? stats[i] : null))];
    }
}
