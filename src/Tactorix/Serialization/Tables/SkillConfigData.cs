using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One skill, in the words of the skill language.</summary>
[Table("Skills")]
public sealed class SkillConfigData
{
    [Cell(Required = true)] public List<string> name = null!;
    [Cell(List = ';', Required = true)] public List<string> trigger = null!; // the triggers that start the skill
    [Cell(List = ';')] public List<string> trigger_param = null!;
    [Cell(List = ';')] public List<string> stop_trigger = null!; // the triggers that stop the skill, laid out as trigger
    [Cell(List = ';')] public List<string> stop_trigger_param = null!; // their parameters, laid out as trigger_param
    [Cell(List = ';', Required = true)] public List<string> action = null!; // the skill's actions, one action per name, in order
    [Cell(List = ';')]
    public List<string> affecting_stat = null!; // the stat that each action affects, the i-th entry belonging to the i-th action
    [Cell(List = ';', Required = true)] public List<string> filter = null!; // the skill's target filter
    [Cell(Number)] public List<string> cast_time = null!;
    [Cell(Number)] public List<string> activation_time = null!;
    [Cell(List = ',')] public List<string> cast_animations = null!;
    [Cell(List = ',')] public List<string> activation_animations = null!;
    [Cell(List = ',')] public List<string> perform_animations = null!;
    public List<string> modifiers = null!; // one perform modifier
}
