using System.Numerics;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Economy.Shop;

// Picks among values that were tuned for some shapes of screen. A ratio is width by height; up to its border it counts as that shape.
public static partial class BankVisualUtils
{
    public const float _4x3clear = 1.3333334f, _4x3Border = 1.3833333f;
    public const float _16x10clear = 1.6f, _16x10Border = 1.65f;
    public const float _16x9clear = 1.7777778f, _16x9Border = 1.8277777f;
    public const float _18x9clear = 2, _18x9Border = 2.05f;
    public const float _24x11clear = 2.1653333f, _24x11Border = 2.2153332f;
    public const float _21x9clear = 2.3333333f, _21x9Border = 2.3833332f;

    /// <summary>Grows with the ratio up to 18:9, and shrinks beyond.</summary>
    /// <param name="values">For 4:3, 16:9, 18:9 and 24:11; the last one also serves wider screens.</param>
    public static float GetScaleByScreenRatio(float ratio, IReadOnlyList<float> values) => ratio switch
    {
        <= _4x3Border => values[0],
        <= _16x9Border => ratio / _16x9clear * values[1],
        <= _18x9Border => ratio / _18x9clear * values[2],
        <= _24x11Border => _24x11clear / ratio * values[3],
        _ => _21x9clear / ratio * values[^1],
    };

    public static float GetScaleByCurrentScreenRatio(IReadOnlyList<float> values) =>
        GetScaleByScreenRatio(ResizeUtils.GetScreenAspectRatio(), values);

    /// <param name="values">For 4:3, 16:9, 24:11, 21:9 and beyond.</param>
    public static float GetScaleByRatio_AllValueDown(float ratio, IReadOnlyList<float> values) => ratio switch
    {
        <= _4x3Border => values[0],
        <= _16x9Border => ratio / _16x9clear * values[1],
        <= _24x11Border => ratio / _24x11clear * values[2],
        <= _21x9Border => ratio / _21x9clear * values[3],
        _ => _21x9clear / ratio * values[4],
    };

    /// <param name="values">For 4:3, 16:10, 16:9, 18:9 and 24:11; the last one also serves wider screens.</param>
    public static float GetOffsetByScreenRatioDown(float ratio, IReadOnlyList<float> values, bool dontChangeEndValue) => ratio switch
    {
        <= _4x3Border => values[0],
        <= _16x10Border => ratio / _16x10clear * values[1],
        <= _16x9Border => ratio / _16x9clear * values[2],
        <= _18x9Border => ratio / _18x9clear * values[3],
        <= _24x11Border => ratio / _24x11clear * values[4],
        _ => dontChangeEndValue ? values[^1] : ratio / _21x9clear * values[^1],
    };

    /// <summary>Interpolates between the shapes that have a value.</summary>
    public static float GetValueByScreenRatioAverage(float ratio, ResizeData data)
    {
        if (ratio <= _4x3Border)
            return data._4x3;
        var from = (Ratio: _4x3clear, Value: data._4x3);
        ReadOnlySpan<(float, float, float?)> shapes =
            [(_16x10clear, _16x10Border, data._16x10), (_16x9clear, _16x9Border, data._16x9), (_24x11clear, _24x11Border, data._24x11)];
        foreach (var (exact, border, given) in shapes)
        {
            if (given is not { } value)
                continue;
            if (ratio <= border)
                return float.Lerp(from.Value, value, (ratio - from.Ratio) / (exact - from.Ratio));
            from = (exact, value);
        }
        return data._21x9 ?? from.Value;
    }

    /// <param name="values">For 4:3, 16:9, 24:11 and beyond.</param>
    public static Vector3 GetPosByScreenRatioAverage(float ratio, IReadOnlyList<Vector3> values) => ratio switch
    {
        <= _4x3Border => values[0],
        <= _16x9Border => values[1] - (values[1] - values[0]) * ((_16x9clear - ratio) / _16x9clear),
        <= _24x11Border => values[2] + (values[2] - values[1]) * (ratio / _24x11clear),
        _ => values[3],
    };

    public readonly record struct ResizeData(
        float _4x3, float? _16x10 = null, float? _16x9 = null, float? _24x11 = null, float? _21x9 = null);
}
