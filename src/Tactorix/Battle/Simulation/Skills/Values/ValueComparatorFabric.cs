/*
 * Turns a text made of a sign and a number into a ValueComparator. The first matching entry of
 * Signs picks the comparison, and the rest of the text is the threshold. A percent sign makes the
 * comparison relative to a maximum.
 */
using System.Globalization;

namespace Tactorix.Battle.Simulation.Skills.Values;

public static class ValueComparatorFabric
{
    // Longer signs first, because ">=" starts with ">".
    private static readonly (string Sign, ValueComparator.CompareType Type)[] Signs =
    [
        (">=", ValueComparator.CompareType.GreaterOrEqual),
        ("<=", ValueComparator.CompareType.LowerOrEqual),
        ("<", ValueComparator.CompareType.Lower),
        (">", ValueComparator.CompareType.Greater),
        ("=", ValueComparator.CompareType.Equal),
    ];

    /// <summary>Parses a comparison such as "&gt;=50%". Null for an empty text.</summary>
    public static IValueComparator? CreateComparator(string? triggerParameter)
    {
        if (string.IsNullOrEmpty(triggerParameter))
            return null;
        foreach (var (sign, type) in Signs)
        {
            if (!triggerParameter.StartsWith(sign, StringComparison.Ordinal))
                continue;
            // ">=50%" leaves 50, not 0.5, because the comparator scales the tested number instead.
            // Parse throws when no number follows the sign.
            var number = float.Parse(triggerParameter[sign.Length..].Replace("%", ""), CultureInfo.InvariantCulture);
            return new ValueComparator(type, number, triggerParameter.Contains('%'));
        }
        // A text without a leading sign, such as "50", ends here and isn't read as equality.
        throw new ArgumentException($"Parameter {triggerParameter} isn't supported where Value comparator was expected");
    }
}
