using System.Numerics;

namespace Tactorix.Config.Parsing;

/// <summary>A named limit that is evaluated at every check.</summary>
public abstract class Constrain
{
    public string Name { get; set; } = "";

    public abstract bool Check();

    public override string ToString() => Name;
}

/// <summary>Holds while a value is at least the smaller limit and below the greater one.</summary>
public abstract class BetweenConstrain<T> : Constrain where T : struct, INumber<T>
{
    private readonly T _minValue;
    private readonly T _maxValue;
    private readonly Func<T> _getterFunc;

    protected BetweenConstrain(T minValue, T maxValue, Func<T> getter, string name)
    {
        if (minValue > maxValue)
            throw new ArgumentException("Min value greater than max value");
        ArgumentNullException.ThrowIfNull(getter);
        _minValue = minValue;
        _maxValue = maxValue;
        _getterFunc = getter;
        Name = name;
    }

    public override bool Check() => _getterFunc() is var value && value >= _minValue && value < _maxValue;
}

public sealed class IntBetweenConstrain(int minValue, int maxValue, Func<int> getter, string name)
    : BetweenConstrain<int>(minValue, maxValue, getter, name)
{
    /// <summary>An empty text means no limit.</summary>
    public IntBetweenConstrain(string? min, string? max, Func<int> getter, string name)
        : this(Read(min, int.MinValue), Read(max, int.MaxValue), getter, name) { }

    private static int Read(string? text, int none) => Cells.IntOr(text ?? "", none);
}

/// <remarks>Not used yet. For conditions on fractions and percentages.</remarks>
public sealed class FloatBetweenConstrain(float minValue, float maxValue, Func<float> getter, string name)
    : BetweenConstrain<float>(minValue, maxValue, getter, name)
{
    /// <summary>An empty text means no limit; "25%" is 0.25.</summary>
    public FloatBetweenConstrain(string? min, string? max, Func<float> getter, string name)
        : this(Read(min, float.MinValue), Read(max, float.MaxValue), getter, name) { }

    private static float Read(string? text, float none) => string.IsNullOrEmpty(text) ? none : MyUtil.ValueToFloat(text);
}
