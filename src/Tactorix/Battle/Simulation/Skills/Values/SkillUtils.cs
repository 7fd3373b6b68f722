using System.Globalization;

namespace Tactorix.Battle.Simulation.Skills.Values;

public static class SkillUtils
{
    /// <summary>
    /// Adds the values of one skill that two sources grant: "10%" and "5%" give "15%". Null when only one is a percentage, or
    /// when one is not a single integer.
    /// </summary>
    public static string? CombineSkillValues(string value1, string value2)
    {
        var isPercent = value1.Contains('%');
        if (isPercent != value2.Contains('%') || !TryRead(value1, out var first) || !TryRead(value2, out var second))
            return null;
        return (first + second).ToString(CultureInfo.InvariantCulture) + (isPercent ? "%" : "");
    }

    private static bool TryRead(string value, out int number) =>
        int.TryParse(value.Replace("%", ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
