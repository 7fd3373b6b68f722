/*
 * Turns the text columns of a preset into a curve that gives a decimal for a level. The
 * constructor places the key values on levels once, and nothing moves them later. The getters go
 * through GetValue to ValueAt, which returns a key value or interpolates in Between with the share
 * from ShareFrom. Key numbers in the texts count from 1, positions in _keyPoints from 0.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Presets;

/// <summary>A value that a curve runs through.</summary>
public sealed record PresetKeyPoint(int ValueIndex, decimal PresetValue);

/// <summary>A curve over levels from 1: key values, the number of levels between them, and how linearly it interpolates.</summary>
public sealed class PresetData
{
    private readonly List<PresetKeyPoint> _keyPoints = [];
    private readonly List<(int KeyValueIndex, decimal Share)> _linearPercents;

    public PresetData(PresetConfigStaticData table, int index)
        : this(table.id[index], table.key_values[index], table.levels_between[index], table.linear_percent[index]) { }

    public PresetData(MyDataRow row)
        : this(row["id"], row["key_values"], row["levels_between"], row["linear_percent"]) { }

    private PresetData(string id, string keyValues, string levelsBetween, string linearPercent)
    {
        PresetID = id;
        _linearPercents = ReadSegments(linearPercent, MyUtil.StrValueToDecimal);
        PlaceKeyPoints(MyUtil.StringToStringList(keyValues, ',').ConvertAll(Cells.Decimal), ReadSegments(levelsBetween, Cells.Int));
    }

    public string PresetID { get; }

    /// <summary>The value at a level, 1 or more, times the multiplier. Beyond the last key value it stays constant.</summary>
    public decimal GetValue(int index, decimal multiplier) => Math.Round(ValueAt(index) * multiplier, 12);

    /// <summary>
    /// Relies on the rounding in GetValue: a rise of 10 in three steps ends at 9.99…9 after the
    /// division, becomes 10 there, and floors to 10 instead of 9. A result beyond the int range
    /// throws.
    /// </summary>
    public int GetValueRoundedDown(int index, decimal multiplier) => (int)Math.Floor(GetValue(index, multiplier));

    /// <summary>Halves round to the even number.</summary>
    public int GetValueRoundedToNearest(int index, decimal multiplier) => (int)Math.Round(GetValue(index, multiplier));

    public float GetFloatValue(int index, decimal multiplier) => (float)GetValue(index, multiplier);

    /// <summary>Either one value for the whole curve, or "key value number:value" pairs.</summary>
    private static List<(int KeyValueIndex, T Value)> ReadSegments<T>(string text, Func<string, T> read) => text.Split(',') switch
    {
        [var single] => [(0, read(single))],
        var pairs => [.. pairs.Select(pair => (Cells.Int(pair.Split(':')[0]), read(pair.Split(':')[1])))],
    };

    /// <summary>
    /// With distances "2:3,4:10" the first four keys land on levels 1, 2, 5 and 8, and a fifth on
    /// 18. Keys before the first pair's number are one level apart.
    /// </summary>
    private void PlaceKeyPoints(List<decimal> values, List<(int KeyValueIndex, int Levels)> distances)
    {
        var (level, segment) = (1, 0);
        for (var key = 1; key <= values.Count; key++)
        {
            _keyPoints.Add(new(level, values[key - 1]));
            // Moves on by at most one pair per key, so the pairs must be in ascending order of key
            // number.
            if (segment + 1 < distances.Count && key >= distances[segment + 1].KeyValueIndex)
                segment++;
            level += key >= distances[segment].KeyValueIndex ? distances[segment].Levels : 1;
        }
    }

    private decimal ValueAt(int index)
    {
        if (index < 1)
            throw new ArgumentOutOfRangeException(nameof(index), $"Preset {index} must be 1 or more!!!");
        if (index >= _keyPoints[^1].ValueIndex)
            return _keyPoints[^1].PresetValue;
        for (var i = 0; i < _keyPoints.Count; i++)
        {
            var from = _keyPoints[i];
            if (from.ValueIndex == index)
                return from.PresetValue;
            // From 10 at level 1 to 20 at level 6, a share of 1 gives 12.5 at level 2 and 20 at
            // level 5; a share of 0.5 gives 15 at level 5, then jumps to 20. Neighbouring levels
            // have nothing between them, so the divisor in Between is not zero.
            if (from.ValueIndex < index && index < _keyPoints[i + 1].ValueIndex)
                return Between(from, _keyPoints[i + 1], ShareFrom(i + 1), index);
        }
        throw new InvalidDataException($"Failed to find suitable sequence point: preset {PresetID} index {index}");
    }

    /// <summary>A straight curve has reached the next key value one level before it.</summary>
    private static decimal Between(PresetKeyPoint from, PresetKeyPoint to, decimal share, int index) => from.PresetValue
        + (to.PresetValue - from.PresetValue) * share / (to.ValueIndex - from.ValueIndex - 1) * (index - from.ValueIndex);

    /// <summary>
    /// The last pair at or below the key number wins, which needs ascending pairs. Before the first
    /// pair the share is 0, so the curve stays flat until the next key.
    /// </summary>
    private decimal ShareFrom(int key)
    {
        var share = 0m;
        foreach (var (from, value) in _linearPercents)
        {
            if (from > key)
                break;
            share = value;
        }
        return share;
    }
}
