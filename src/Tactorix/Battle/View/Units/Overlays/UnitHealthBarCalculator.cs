namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Says how much health one block of a bar stands for, so that bars can be read at the player's stage of the game.</summary>
public sealed class UnitHealthBarCalculator(IReadOnlyList<int> unitBarHealthValues, IReadOnlyList<int> unitBarBlockValues)
{
    private const int Fallback = 1000;

    private readonly int _elementCount = unitBarHealthValues.Count == unitBarBlockValues.Count ? unitBarHealthValues.Count : 0;

    /// <summary>The block of the nearest threshold; between two equally near ones that of the lower.</summary>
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
