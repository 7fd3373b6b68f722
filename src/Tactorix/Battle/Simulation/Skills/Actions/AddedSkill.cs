/*
 * Splits the text of an add-skill action into keyword, skill name, value and variables, which
 * ActionFabric uses to choose the action and the action uses to add the skill.
 */
namespace Tactorix.Battle.Simulation.Skills.Actions;

/// <summary>The parsed text of an add-skill action, such as ADD_SKILL_PERMANENT(thorns[turns=3|power=2]:25).</summary>
internal sealed record AddedSkill(string Keyword, string Name, string Value, IReadOnlyDictionary<string, string> Variables)
{
    public static AddedSkill ParseAddSkillActionSignature(string actionName)
    {
        var open = actionName.IndexOf('(');
        // The last colon separates the value, so colons within the variables do no harm. A missing
        // one gives -1 and is rejected below.
        var colon = actionName.LastIndexOf(':');
        if (open < 0 || colon < open)
            throw new FormatException($"Action {actionName} must read like ADD_SKILL(name:value)");
        // For the example above this gives "thorns" and "turns=3|power=2"; without square brackets
        // there is only the name, and no variables.
        var head = actionName[(open + 1)..colon].TrimEnd(']').Split('[');
        var variables = new Dictionary<string, string>();
        foreach (var variable in head.Length > 1 ? head[1].Split('|') : [])
        {
            var pieces = variable.Split('=');
            variables.Add(pieces[0], pieces[1]);
        }
        return new(actionName[..open], head[0], actionName[(colon + 1)..].TrimEnd(')'), variables);
    }
}
