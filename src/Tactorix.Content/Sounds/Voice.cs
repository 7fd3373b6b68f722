using System.Globalization;
using System.Text.RegularExpressions;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>
/// A friend's or host's voice. It speaks vowels only, which no language has to translate. A line such as <c>e ua+4-2 . o</c> has a
/// syllable for each word: its vowels, the half tones between which it glides, above or below the voice; a dot is a pause.
/// </summary>
internal sealed partial class Voice
{
    private const double Attack = 0.015, Release = 0.07; // seconds
    private const double SecondVolume = 0.6, ThirdVolume = 0.35;
    private const double Third = 2700; // hertz; a frequency that all vowels share

    /// <summary>The two frequencies that make a vowel, in hertz, for a mouth of the usual size.</summary>
    private static readonly Dictionary<char, (double First, double Second)> Vowels = new()
    {
        ['a'] = (800, 1250),
        ['e'] = (480, 1900),
        ['i'] = (300, 2300),
        ['o'] = (480, 850),
        ['u'] = (330, 720),
    };

    private readonly WaveForm _wave;
    private readonly double _pitch, _mouth, _pace;
    private readonly double[] _wobble;
    private readonly Finish _finish;

    /// <param name="recipe">
    /// "wave", "pitch" in hertz or as a note, "mouth" (above 1 is smaller and brighter), "pace" in seconds a vowel, "loud", and
    /// "wobble" as in other sounds.
    /// </param>
    public Voice(YamlNode recipe)
    {
        var values = ((YamlMappingNode)recipe).Children.ToDictionary(c => c.Key.ToString(), c => c.Value.ToString());
        _wave = Enum.Parse<WaveForm>(values["wave"], ignoreCase: true);
        _pitch = Pitches.Frequency(values["pitch"]);
        _mouth = Number(values["mouth"]);
        _pace = Number(values["pace"]);
        _wobble = [.. values.GetValueOrDefault("wobble", "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];
        _finish = new(Number(values["loud"]), RoomSize: 0.15, RoomShare: 0.12, EchoAfter: 0, EchoShare: 0);
    }

    public Mix Say(string line)
    {
        var (tones, at) = (new List<Tone>(), 0.0);
        foreach (var word in line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == ".")
            {
                at += _pace;
                continue;
            }
            if (Syllable().Match(word) is not { Success: true } parts)
                throw new FormatException($"\"{word}\" is no syllable: vowels, and if need be half tones, as in \"ua+4-2\"");
            var length = _pace * (1 + parts.Groups["vowels"].Length) / 2;
            tones.AddRange(Sing(parts.Groups, at, length));
            at += length;
        }
        var all = new Instrument(tones);
        var mix = new Mix((int)((all.LengthOf(0) + _finish.Tail) * Mix.Rate));
        all.Play(mix, _pitch, 0, 0, 1, 0, around: false);
        _finish.Apply(mix, around: false);
        return mix;
    }

    private IEnumerable<Tone> Sing(GroupCollection syllable, double at, double length)
    {
        var from = syllable["from"] is { Success: true } start ? Number(start.Value) : 0;
        var to = syllable["to"] is { Success: true } end ? Number(end.Value) : from;
        var vowels = syllable["vowels"].Value.Select(vowel => Vowels[vowel]).ToList();
        var first = new Tone
        {
            Wave = _wave,
            Pitch = [Above(from), Above(to)],
            Times = 1,
            At = at,
            Attack = Attack,
            Hold = Math.Max(length - Attack - Release / 2, 0),
            Length = Release,
            Volume = 1,
            Band = [.. vowels.Select(vowel => vowel.First * _mouth)],
            Ring = 3,
            Wobble = _wobble,
            Voices = 1,
        };
        return
        [
            first,
            first with { Volume = SecondVolume, Band = [.. vowels.Select(vowel => vowel.Second * _mouth)], Ring = 5 },
            first with { Volume = ThirdVolume, Band = [Third * _mouth], Ring = 6 },
        ];
    }

    private double Above(double halfTones) => _pitch * Math.Pow(2, halfTones / 12);

    private static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"^(?<vowels>[aeiou]+)((?<from>[+-]\d+)(?<to>[+-]\d+)?)?$")]
    private static partial Regex Syllable();
}
