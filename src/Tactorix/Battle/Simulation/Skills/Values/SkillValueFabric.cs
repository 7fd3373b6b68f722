using System.Globalization;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Values;

/// <summary>Parses the values of a skill reference, one for each action, such as "no,5,25%".</summary>
public sealed class SkillValueFabric
{
    private const string EmptyEntryString = "no";

    /// <param name="value">The values without parentheses.</param>
    /// <param name="affectingStats">For each action the stat that its value is a share of, if any.</param>
    public List<ISkillValue> CreateSkillValues(
        IFieldElement fieldElement, IFieldElement skillParent, string value, IReadOnlyList<string?> affectingStats)
    {
        var pieces = value.Split(',');
        var values = new List<ISkillValue>(pieces.Length);
        for (var i = 0; i < pieces.Length; i++)
            values.Add(CreateSkillValue(fieldElement, skillParent, pieces[i], i < affectingStats.Count ? affectingStats[i] : null));
        return values;
    }

    public ISkillValue CreateSkillValue(IFieldElement fieldElement, IFieldElement skillParent, string value, string? affectingStat)
    {
        if (value == EmptyEntryString)
            return new EmptySkillValue();
        if (!string.IsNullOrEmpty(affectingStat) && affectingStat != EmptyEntryString)
            return new AffectingStatValue(affectingStat, value, fieldElement, skillParent);
        var isPercent = value.Contains('%');
        var number = float.Parse(value.Replace("%", ""), CultureInfo.InvariantCulture);
        return new SimpleSkillValue(isPercent ? number / 100 : number, isPercent);
    }
}
