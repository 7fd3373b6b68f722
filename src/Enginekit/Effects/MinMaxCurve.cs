namespace Enginekit;

public enum MinMaxCurveMode
{
    Constant,
    Curve,
    TwoCurves,
    TwoConstants,
}

/// <summary>A number that may run along a particle's life and differ from one particle to the next.</summary>
public record struct MinMaxCurve
{
    public MinMaxCurve(float constant) => (ConstantMin, ConstantMax) = (constant, constant);

    public MinMaxCurve(float min, float max) => (Mode, ConstantMin, ConstantMax) = (MinMaxCurveMode.TwoConstants, min, max);

    public MinMaxCurve(Curve curve) => (Mode, CurveMin, CurveMax) = (MinMaxCurveMode.Curve, curve, curve);

    public MinMaxCurveMode Mode { get; set; }
    public float ConstantMin { get; set; }

    /// <summary>Also the one constant of the mode that has only one.</summary>
    public float ConstantMax { get; set; }

    public Curve? CurveMin { get; set; }

    /// <summary>Also the one curve of the mode that has only one.</summary>
    public Curve? CurveMax { get; set; }

    /// <summary>Both curves are multiplied by it.</summary>
    public float CurveMultiplier { get; set; } = 1;

    public static implicit operator MinMaxCurve(float constant) => new(constant);
    public static implicit operator MinMaxCurve(Curve curve) => new(curve);

    /// <param name="time">The part of the life that has passed, 0..1.</param>
    /// <param name="chance">0..1, the same for all of a particle's life.</param>
    public readonly float At(float time, float chance) => Mode switch
    {
        MinMaxCurveMode.Constant => ConstantMax,
        MinMaxCurveMode.TwoConstants => ConstantMin + (ConstantMax - ConstantMin) * chance,
        MinMaxCurveMode.Curve => Of(CurveMax, time),
        _ => Of(CurveMin, time) + (Of(CurveMax, time) - Of(CurveMin, time)) * chance,
    };

    /// <summary>"5", "5~8" for anything between the two, or the keys of a curve: "0:1 0.3:1.2 1:0".</summary>
    internal static MinMaxCurve Parse(string text)
    {
        if (text.Contains(':'))
            return new(CurveForms.Smooth([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Key)]));
        return text.Split('~') is [var min, var max] ? new MinMaxCurve(Number(min), Number(max)) : Number(text);
    }

    private readonly float Of(Curve? curve, float time) => (curve?.At(time) ?? 0) * CurveMultiplier;

    private static (float, float) Key(string text) => text.Split(':') is [var time, var value]
        ? (Number(time), Number(value))
        : throw new FormatException($"'{text}' should be time:value");

    private static float Number(string text) => ValueForms.Numbers(text, 1)[0];
}
