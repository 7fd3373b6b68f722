namespace Tactorix.Battle.Simulation.Board;

/// <summary>Looks up the boost in a table of might advantages, both in percent.</summary>
public sealed class ConfigMightBoostHandler : IMightBoostHandler
{
    private IReadOnlyList<int> _rangeData = [];
    private IReadOnlyList<int> _valueData = [];
    private int _elementCount;

    /// <summary>Sets the table in percent: ascending lower bounds of the advantage, and the boost for each.</summary>
    public void Init(IReadOnlyList<int> rangeData, IReadOnlyList<int> valueData)
    {
        _rangeData = rangeData;
        _valueData = valueData;
        _elementCount = Math.Min(rangeData.Count, valueData.Count);
        if (rangeData.Count != valueData.Count)
        {
            MyUtil.ThrowExceptionOnDevOrLogError(
                $"MightBoostHandler: _rangeData.Count {rangeData.Count} != _valueData.Count {valueData.Count}");
        }
    }

    public float GetBoost(int mightMax, int mightMin)
    {
        var advantage = (((float)mightMax / mightMin) - 1) * 100;
        for (var i = _elementCount - 1; i >= 0; i--)
        {
            if (advantage >= _rangeData[i])
                return _valueData[i] / 100f;
        }
        return 0;
    }
}
