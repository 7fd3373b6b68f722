using System.Globalization;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

internal enum WaveForm
{
    Sine,
    Triangle,
    Saw,
    Square,
    Noise,

    /// <summary>A string that is plucked and left to itself.</summary>
    Pluck,
}

/// <summary>
/// One layer of a sound or instrument, as in its recipe. Times are seconds, frequencies hertz or notes; two values glide.
/// </summary>
internal sealed record Tone
{
    private static readonly HashSet<string> Known =
    [
        "wave", "pitch", "times", "at", "attack", "hold", "length", "sustain", "volume", "pan", "low", "high", "band", "ring",
        "wobble", "voices", "spread", "bell", "drive", "notes", "every",
    ];

    public WaveForm Wave { get; init; }

    /// <summary>Empty where the tone sounds the note that is played.</summary>
    public double[] Pitch { get; init; } = [];

    /// <summary>What the pitch is multiplied by, such as 2 for an overtone.</summary>
    public double Times { get; init; }

    public double At { get; init; }
    public double Attack { get; init; }
    public double Hold { get; init; }

    /// <summary>From full volume down to silence.</summary>
    public double Length { get; init; }

    /// <summary>Holds for as long as the note is played.</summary>
    public bool Sustains { get; init; }

    public double Volume { get; init; }

    /// <summary>-1 left, 1 right.</summary>
    public double Pan { get; init; }

    /// <summary>Frequencies at which filters cut: what lies below, above or around them is heard.</summary>
    public double[] Low { get; init; } = [];

    public double[] High { get; init; } = [];
    public double[] Band { get; init; } = [];

    /// <summary>How much the filters stress their frequency; 0.7 is plain.</summary>
    public double Ring { get; init; }

    /// <summary>Times a second, and half tones.</summary>
    public double[] Wobble { get; init; } = [];

    public int Voices { get; init; }

    /// <summary>How far the voices lie apart, in hundredths of a half tone.</summary>
    public double Spread { get; init; }

    /// <summary>Makes a sine ring like metal: the modulator's multiple of the pitch, and its strength.</summary>
    public double[] Bell { get; init; } = [];

    public double Drive { get; init; }

    /// <summary>Played one after another, <see cref="Every"/> so many seconds.</summary>
    public double[] Notes { get; init; } = [];

    public double Every { get; init; }

    /// <summary>Seconds until nothing is left of it.</summary>
    public double LengthOf(double held) => Attack + (Sustains ? Math.Max(held - Attack, 0) : Hold) + Length;

    /// <summary>Null, with a report, when the recipe can't be understood.</summary>
    public static Tone? Read(string path, string name, YamlNode node, Report report)
    {
        var place = YamlFile.PlaceOf(path, node);
        try
        {
            var values = ((YamlMappingNode)node).Children.ToDictionary(
                c => ((YamlScalarNode)c.Key).Value!, c => ((YamlScalarNode)c.Value).Value!);
            foreach (var unknown in values.Keys.Where(key => !Known.Contains(key)).ToList())
                report.Error(place, $"{name}: sounds know no \"{unknown}\"{Words.DidYouMean(unknown, Known)}");
            return Read(values);
        }
        catch (Exception e) when (e is InvalidCastException or FormatException or ArgumentException)
        {
            report.Error(place, $"{name}: {(e is InvalidCastException ? "a layer is a list of names with one value each" : e.Message)}");
            return null;
        }
    }

    private static Tone Read(Dictionary<string, string> values)
    {
        return new()
        {
            Wave = Enum.Parse<WaveForm>(values.GetValueOrDefault("wave", "sine"), ignoreCase: true),
            Pitch = Numbers("pitch"),
            Times = Number("times", 1),
            At = Number("at", 0),
            Attack = Number("attack", 0.002),
            Hold = Number("hold", 0),
            Length = Number("length", 0.2),
            Sustains = values.GetValueOrDefault("sustain") == "true",
            Volume = Number("volume", 1),
            Pan = Number("pan", 0),
            Low = Numbers("low"),
            High = Numbers("high"),
            Band = Numbers("band"),
            Ring = Number("ring", 0.7),
            Wobble = Numbers("wobble"),
            Voices = (int)Number("voices", 1),
            Spread = Number("spread", 12),
            Bell = Numbers("bell"),
            Drive = Number("drive", 0),
            Notes = Numbers("notes"),
            Every = Number("every", 0.08),
        };

        double[] Numbers(string name) =>
            [.. values.GetValueOrDefault(name, "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Pitches.Frequency)];

        double Number(string name, double or) =>
            !values.TryGetValue(name, out var text) ? or
            : double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
            : throw new FormatException($"{name}: \"{text}\" is no number");
    }
}
