/*
 * Tests a number against a fixed threshold, either directly or as a percentage of a maximum.
 */
namespace Tactorix.Battle.Simulation.Skills.Values;

public sealed class ValueComparator(ValueComparator.CompareType compareType, float value, bool isPercent) : IValueComparator
{
    public enum CompareType
    {
        Greater = 0,
        GreaterOrEqual = 1,
        Lower = 2,
        LowerOrEqual = 3,
        Equal = 4,
    }

    public bool IsValueFit(float tested, float maxValue)
    {
        // The threshold stays on the 0 to 100 scale: with 50, a tested 30 of 60 becomes 50, which
        // fits GreaterOrEqual but not Greater.
        if (isPercent)
            tested = tested / maxValue * 100;
        return compareType switch
        {
            CompareType.Greater => tested > value,
            CompareType.GreaterOrEqual => tested >= value,
            CompareType.Lower => tested < value,
            CompareType.LowerOrEqual => tested <= value,
            _ => tested == value,
        };
    }
}
