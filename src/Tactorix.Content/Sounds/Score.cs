using System.Globalization;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>
/// A piece of music: parts of several bars, each with a chord for every bar and a line for each voice that plays. The signs of a
/// bar share it evenly: a note ("E5"), a tone of the chord ("1", "3", "5", "8" an octave up), "*" the whole chord, "x" a stroke,
/// "-" holds on, "." is silence, "!" after a sign stresses it. A line that is shorter than its part starts over.
/// </summary>
internal sealed class Score
{
    private readonly YamlMappingNode _voices, _parts;
    private readonly string[] _order;
    private readonly double _bar;
    private readonly Dictionary<string, Instrument> _instruments;
    private readonly Action<YamlNode, string> _refuse;

    /// <param name="refuse">Gets the error of an unreadable line. The other lines are played.</param>
    public Score(YamlMappingNode file, Dictionary<string, Instrument> instruments, Action<YamlNode, string> refuse)
    {
        _instruments = instruments;
        _refuse = refuse;
        _voices = (YamlMappingNode)file["voices"];
        _parts = (YamlMappingNode)file["parts"];
        _order = Words(file["order"]);
        _bar = 60 / Number(file["tempo"]) * Number(file["beats"]);
    }

    public int Bars => _order.Sum(part => Words(_parts[part]["chords"]).Length);

    /// <summary>The whole piece; what still sounds at its end goes on at its beginning.</summary>
    public Mix Play()
    {
        var mix = new Mix((int)(Bars * _bar * Mix.Rate));
        var start = 0;
        foreach (var name in _order)
        {
            var part = (YamlMappingNode)_parts[name];
            var chords = Words(part["chords"]);
            foreach (var (voice, line) in part.Children.Where(c => Text(c.Key) != "chords"))
            {
                try
                {
                    PlayLine(mix, Text(voice), ReadLine(Text(line), chords, start));
                }
                catch (FormatException e)
                {
                    _refuse(line, $"{Text(voice)}: {e.Message}");
                }
            }
            start += chords.Length;
        }
        return mix;
    }

    private List<(string Sign, string Chord, double At, double Length)> ReadLine(string line, string[] chords, int start)
    {
        var bars = line.Split('|', StringSplitOptions.RemoveEmptyEntries);
        var signs = new List<(string Sign, string Chord, double At, double Length)>();
        for (var bar = 0; bar < chords.Length; bar++)
        {
            var row = bars[bar % bars.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var length = _bar / row.Length;
            for (var i = 0; i < row.Length; i++)
            {
                if (row[i] != "-")
                    signs.Add((row[i], chords[bar], (start + bar) * _bar + i * length, length));
                else if (signs.Count > 0)
                    signs[^1] = signs[^1] with { Length = signs[^1].Length + length };
            }
        }
        return signs;
    }

    private void PlayLine(Mix mix, string name, List<(string Sign, string Chord, double At, double Length)> signs)
    {
        if (!_voices.Children.TryGetValue(new YamlScalarNode(name), out var voice))
            throw new FormatException("there is no such voice");
        var instrument = _instruments.GetValueOrDefault(Text(voice["play"]))
            ?? throw new FormatException($"there is no instrument \"{Text(voice["play"])}\"");
        var (volume, pan, octave) = (Option(voice, "volume", 1), Option(voice, "pan", 0), (int)Option(voice, "octave", 4));
        foreach (var (sign, chord, at, length) in signs.Where(s => s.Sign != "."))
        {
            var human = (int)(at * 1000) * 7919 % 101 / 101.0; // like a human player: a little late, a little louder
            var notes = NotesOf(sign.TrimEnd('!'), chord, octave).ToList();
            var loud = volume * (sign.EndsWith('!') ? 1.35 : 1) * (0.9 + human * 0.15) / Math.Sqrt(notes.Count);
            var held = Math.Round(length * 0.92, 3);
            for (var i = 0; i < notes.Count; i++)
                instrument.Play(mix, Pitches.FrequencyOf(notes[i]), held, at + human * 0.008 + i * 0.012, loud, pan, around: true);
        }
    }

    private static IEnumerable<int> NotesOf(string sign, string chordName, int octave)
    {
        if (sign == "x")
            return [60];
        var (root, tones) = Pitches.Chord(chordName);
        root += (octave + 1) * 12;
        if (sign == "*")
            return tones.Select(tone => root + tone);
        if (!int.TryParse(sign, out var step))
            return [Pitches.Note(sign)];
        var place = (step - 1) % 7 / 2;
        return [root + (step - 1) / 7 * 12 + (place < tones.Length ? tones[place] : 12)];
    }

    private static string Text(YamlNode node) => ((YamlScalarNode)node).Value!;

    private static string[] Words(YamlNode node) => Text(node).Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);

    private static double Number(YamlNode node) => double.Parse(Text(node), CultureInfo.InvariantCulture);

    private static double Option(YamlNode of, string name, double or) =>
        ((YamlMappingNode)of).Children.TryGetValue(new YamlScalarNode(name), out var node) ? Number(node) : or;
}
