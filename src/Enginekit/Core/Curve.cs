namespace Enginekit;

/// <summary>A key of a <see cref="Curve"/>: time, value and the slopes on its way in and out.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A smooth curve through keys. Before the first and after the last key it keeps their values.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params CurveKey[] keys)
    {
        _keys = [.. keys.OrderBy(k => k.Time)];
    }

    public IReadOnlyList<CurveKey> Keys => _keys;
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    /// <summary>A straight line from (0, <paramref name="from"/>) to (1, <paramref name="to"/>).</summary>
    public static Curve Linear(float from = 0, float to = 1) => new(new(0, from, to - from, to - from), new(1, to, to - from, to - from));

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    public float At(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (time <= _keys[0].Time)
            return _keys[0].Value;
        if (time >= _keys[^1].Time)
            return _keys[^1].Value;
        var i = 1;
        while (_keys[i].Time < time)
            i++;
        ref readonly CurveKey a = ref _keys[i - 1], b = ref _keys[i];
        if (float.IsInfinity(a.Out) || float.IsInfinity(b.In))
            return a.Value; // a step
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * a.Out * span + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * b.In * span;
    }
}
