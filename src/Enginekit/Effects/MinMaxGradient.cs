namespace Enginekit;

public enum MinMaxGradientMode
{
    Color,
    Gradient,
    TwoColors,
    TwoGradients,

    /// <summary>Any colour of the gradient.</summary>
    RandomColor,
}

/// <summary>A colour that may run along a particle's life and differ from one particle to the next.</summary>
public record struct MinMaxGradient
{
    public MinMaxGradient(Color color) => (ColorMin, ColorMax) = (color, color);

    public MinMaxGradient(Color min, Color max) => (Mode, ColorMin, ColorMax) = (MinMaxGradientMode.TwoColors, min, max);

    public MinMaxGradient(Gradient gradient) => (Mode, GradientMin, GradientMax) = (MinMaxGradientMode.Gradient, gradient, gradient);

    public MinMaxGradientMode Mode { get; set; }
    public Color ColorMin { get; set; }

    /// <summary>Also the one colour of the mode that has only one.</summary>
    public Color ColorMax { get; set; }

    public Gradient? GradientMin { get; set; }

    /// <summary>Also the one gradient of the modes that have only one.</summary>
    public Gradient? GradientMax { get; set; }

    public static implicit operator MinMaxGradient(Color color) => new(color);
    public static implicit operator MinMaxGradient(Gradient gradient) => new(gradient);

    /// <inheritdoc cref="MinMaxCurve.At"/>
    public readonly Color At(float time, float chance) => Mode switch
    {
        MinMaxGradientMode.Color => ColorMax,
        MinMaxGradientMode.TwoColors => Color.Lerp(ColorMin, ColorMax, chance),
        MinMaxGradientMode.Gradient => Of(GradientMax, time),
        MinMaxGradientMode.RandomColor => Of(GradientMax, chance),
        _ => Color.Lerp(Of(GradientMin, time), Of(GradientMax, time), chance),
    };

    /// <summary>"#FFC23A", "#FFC23A~#FFFFFF" for anything between the two, or the keys of a gradient: "0:#FFFFFF 1:#FFC23A00".</summary>
    internal static MinMaxGradient Parse(string text)
    {
        if (text.Contains(':'))
        {
            var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Key).ToList();
            return new(new Gradient(keys, keys.Select(k => new AlphaKey(k.Time, k.Color.A))));
        }
        return text.Split('~') is [var min, var max] ? new MinMaxGradient(Read(min), Read(max)) : Read(text);
    }

    private static Color Of(Gradient? gradient, float time) => gradient?.At(time) ?? Color.White;

    private static ColorKey Key(string text) =>
        text.Split(':') is [var time, var color]
            ? new(ValueForms.Numbers(time, 1)[0], Read(color))
            : throw new FormatException($"'{text}' should be time:colour");

    private static Color Read(string text) => (Color)ValueForms.Read(text, typeof(Color))!;
}
