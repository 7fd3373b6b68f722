namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Determines the health per block of a bar, so that bars are readable at the player's stage of the game.</summary>
public sealed class UnitHealthBarCalculator(IReadOnlyList<int> unitBarHealthValues, IReadOnlyList<int> unitBarBlockValues)
{
    private const int Fallback = 1000;

    private readonly int _elementCount = unitBarHealthValues.Count == unitBarBlockValues.Count ? unitBarHealthValues.Count : 0;

    /// <summary>Returns the block size of the nearest threshold, or of the lower one if two are equally near.</summary>
    public int CalculateBlockValue(float medianHealth)
    {
        if (_elementCount == 0)
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Zero health bar values count!");
            return Fallback;
        }
        for (var i = 1; i < _elementCount; i++)
        {
            if (medianHealth <= unitBarHealthValues[i])
                return unitBarBlockValues[medianHealth - unitBarHealthValues[i - 1] <= unitBarHealthValues[i] - medianHealth ? i - 1 : i];
        }
        return unitBarBlockValues[^1];
    }
}
