namespace Tactorix.Battle.Simulation.Skills;

/// <summary>A comparison such as &gt;=50%, where the percentage is that of the full value.</summary>
public interface IValueComparator
{
    bool IsValueFit(float value, float maxValue);
}
