/*
 * Turns one note into samples and adds them to a mix. Play looks in _made by frequency and held
 * time and lets Make render what is missing. It then places each tone by its own At and Pan;
 * volume and pan are no part of the key, since Mix.Add applies them.
 */
namespace Tactorix.Content.Sounds;

/// <summary>Tones that sound together. Each note is made once, however often it is played.</summary>
internal sealed class Instrument(IReadOnlyList<Tone> tones)
{
    private readonly Dictionary<(double, double), float[][]> _made = [];

    public double LengthOf(double held) => tones.Max(t => t.At + t.LengthOf(held) + Math.Max(t.Notes.Length - 1, 0) * t.Every);

    public void Play(Mix into, double note, double held, double at, double volume, double pan, bool around)
    {
        if (!_made.TryGetValue((note, held), out var sounds))
            _made[(note, held)] = sounds = [.. tones.Select(tone => Make(tone, note, held))];
        for (var i = 0; i < sounds.Length; i++)
            into.Add(sounds[i], (int)((at + tones[i].At) * Mix.Rate), volume, Math.Clamp(pan + tones[i].Pan, -1, 1), around);
    }

    private static float[] Make(Tone tone, double note, double held)
    {
        if (tone.Notes.Length == 0)
            return Synthesizer.Play(tone, note, held);
        var row = tone.Notes.Select(own => Synthesizer.Play(tone, own, held)).ToList();
        // A tone's own notes start Every seconds apart and may overlap, so the latest end decides
        // the length.
        var all = new float[row.Select((sound, i) => Start(i) + sound.Length).Max()];
        for (var i = 0; i < row.Count; i++)
        {
            for (var k = 0; k < row[i].Length; k++)
                all[Start(i) + k] += row[i][k];
        }
        return all;

        int Start(int i) => (int)(i * tone.Every * Mix.Rate);
    }
}
