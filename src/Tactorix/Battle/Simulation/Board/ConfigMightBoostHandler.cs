namespace Tactorix.Battle.Simulation.Board;

/// <summary>Reads the mightier army's gain off a scale: from so many percent of lead on, so many percent of boost.</summary>
public sealed class ConfigMightBoostHandler : IMightBoostHandler
{
    private IReadOnlyList<int> _rangeData = [];
    private IReadOnlyList<int> _valueData = [];
    private int _elementCount;

    /// <summary>Takes the scale, in percent: the leads, rising, and the boost from each of them on.</summary>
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
