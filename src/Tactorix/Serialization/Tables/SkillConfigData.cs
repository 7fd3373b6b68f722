using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One skill, in the words of the skill language.</summary>
[Table("Skills")]
public sealed class SkillConfigData
{
    [Cell(Required = true)] public List<string> name { get; set; } = null!;
    [Cell(List = ';', Required = true)] public List<string> trigger { get; set; } = null!; // the triggers that start the skill
    [Cell(List = ';')] public List<string> trigger_param { get; set; } = null!;
    [Cell(List = ';')] public List<string> stop_trigger { get; set; } = null!; // the triggers that stop the skill, laid out as trigger
    [Cell(List = ';')] public List<string> stop_trigger_param { get; set; } = null!; // their parameters, laid out as trigger_param
    [Cell(List = ';', Required = true)] public List<string> action { get; set; } = null!; // the skill's actions, one action per name, in order
    [Cell(List = ';')] public List<string> affecting_stat { get; set; } = null!; // the stat that each action affects, the i-th entry belonging to the i-th action
    [Cell(List = ';', Required = true)] public List<string> filter { get; set; } = null!; // the skill's target filter
    [Cell(Number)] public List<string> cast_time { get; set; } = null!;
    [Cell(Number)] public List<string> activation_time { get; set; } = null!;
    [Cell(List = ',')] public List<string> cast_animations { get; set; } = null!;
    [Cell(List = ',')] public List<string> activation_animations { get; set; } = null!;
    [Cell(List = ',')] public List<string> perform_animations { get; set; } = null!;
    public List<string> modifiers { get; set; } = null!; // one perform modifier
}
