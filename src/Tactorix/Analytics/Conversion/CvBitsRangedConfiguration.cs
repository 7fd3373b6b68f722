namespace Tactorix.Analytics.Conversion;

/// <summary>Turns the value of one event into a few bits.</summary>
public interface ICvBitsElement
{
    /// <summary>The number of bits.</summary>
    int GetRange();

    /// <summary>Negative for a value that it cannot hold.</summary>
    int GetBitValue(float desiredEventValue);
}

public sealed class CvBitFlag : ICvBitsElement
{
    public int GetRange() => 1;

    public int GetBitValue(float desiredEventValue) => desiredEventValue > 0 ? 1 : 0;
}

/// <summary>The number of the highest threshold that a value reaches, counted from 1.</summary>
public readonly struct CvBitRange(int range, IReadOnlyList<float> values) : ICvBitsElement
{
    private readonly IReadOnlyList<float> _values = values.Count < 1 << range
        ? values
        : throw new ArgumentException(
            $"{EventConstants.LogPrefix}Too big value set: {string.Join(", ", values)}. Values count must be no more than {(1 << range) - 1}.");

    public int GetRange() => range;

    public int GetBitValue(float desiredEventValue)
    {
        var best = -1f;
        var number = desiredEventValue >= 0 ? 0 : -1;
        for (var i = 0; i < _values.Count; i++)
        {
            if (_values[i] > desiredEventValue || _values[i] <= best)
                continue;
            best = _values[i];
            number = i + 1;
        }
        return number;
    }
}

/// <summary>
/// Packs several events into the conversion value: the first takes the lowest bits. A layout that does not fit accepts nothing.
/// </summary>
/// <remarks>Not used yet. For an ad network that wants several events in one value. Its parts are above.</remarks>
public sealed class CvBitsRangedConfiguration : ICvProvider
{
    private const int BitsCount = 6;

    private readonly Dictionary<string, (ICvBitsElement Element, int Offset)> _bitRanges = [];

    public CvBitsRangedConfiguration(OrderedDictionary<string, ICvBitsElement> bitRanges)
    {
        var offset = 0;
        foreach (var (name, element) in bitRanges)
        {
            _bitRanges[name] = (element, offset);
            offset += element.GetRange();
        }
        if (offset <= BitsCount)
            return;
        Log.Error($"{EventConstants.LogPrefix}Conversion value bit ranges sum is more than {BitsCount}!");
        _bitRanges.Clear();
    }

    public bool EventSatisfies(string eventName, float value) =>
        value >= 0 && _bitRanges.TryGetValue(eventName, out var place) && place.Element.GetRange() > 0
        && place.Element.GetBitValue(value) is >= 0 and var bits && bits < 1 << place.Element.GetRange();

    public int GetNewCvWithEvent(int currentCv, string eventName, float newValue)
    {
        if (!_bitRanges.TryGetValue(eventName, out var place) || place.Element.GetBitValue(newValue) is not (>= 0 and var bits))
            return currentCv;
        var mask = ((1 << place.Element.GetRange()) - 1) << place.Offset;
        return (currentCv & ~mask) | ((bits << place.Offset) & mask);
    }
}
