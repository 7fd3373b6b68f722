/*
 * Finds sound files by name, measures them in parallel and shows each as a picture in a grid of
 * four columns. Draw fills the pixels column by column: the upper part spans the lowest and
 * highest sample of a slice of time, the lower part colours the powers that Spectrum finds at its
 * centre. Strongest picks the power for a row and Heat its colour.
 */
using System.Numerics;

namespace Tactorix.Tools.Previews.Sounds;

/// <summary>Sounds as pictures, the wave above its frequencies, with their figures on the console. A single one is played, too.</summary>
internal sealed class SoundPreview : IPreviewKind
{
    private const string Sheet = "sounds", Folder = "NewSounds";
    private const int Wide = 512, WaveHigh = 96, FrequenciesHigh = 128, InARow = 4;
    /// <summary>
    /// Eight doublings of 60 reach 15360 hertz at the top.
    /// </summary>
    private const int Lowest = 60, Octaves = 8; // hertz; the frequencies that are shown
    private static readonly Color32 Back = new(0x2b, 0x12, 0x38), Line = new(0xff, 0xc9, 0x4d);

    public (string, string) Help => ("sounds/int_click", "a sound's wave, frequencies and figures; all sounds");

    public bool Show(string name, Stage stage)
    {
        // "sounds" alone leaves the rest empty and means all files; otherwise the part after the
        // slash is the file's name.
        if (name.Split('/') is not [Sheet, .. var which])
            return false;
        var files = Directory.EnumerateFiles(
            Path.Combine(Folders.Data, "resources", Folder),
            which.Length == 0 ? "*.qoa" : which[0] + ".qoa").Order(StringComparer.Ordinal).ToList();
        // AsOrdered keeps the sorted order although the files are measured at the same time.
        var sounds = files.AsParallel().AsOrdered().Select(file => new SoundFigures(file)).ToList();
        for (var i = 0; i < sounds.Count; i++)
        {
            Console.WriteLine(sounds[i]);
            var place = new Vector3(i % InARow * (Wide + 30), -(i / InARow) * (WaveHigh + FrequenciesHigh + 60), 0);
            var shown = new SceneItem(sounds[i].Name, stage.Root).Add<SpriteRenderer>();
            shown.Sprite = Sprite.Create(
                Draw(sounds[i].Middle), new(0, 0, Wide, WaveHigh + FrequenciesHigh), new(0.5f, 0.5f), pixelsPerUnit: 1);
            shown.Transform.LocalPosition = place;
            stage.Label(
                FormattableString.Invariant($"{sounds[i].Name}, {sounds[i].Seconds:0.0#} s"),
                place - new Vector3(0, (WaveHigh + FrequenciesHigh) / 2 + 18, 0));
        }
        if (sounds.Count == 1)
            Play(sounds[0].Name, stage);
        // Without a matching file the name counts as unknown.
        return sounds.Count > 0;
    }

    private static void Play(string name, Stage stage)
    {
        var source = stage.Root.Add<AudioSource>();
        source.Clip = Resources.Load<AudioClip>($"{Folder}/{name}");
        source.Play();
    }

    private static Texture Draw(float[] sound)
    {
        var pixels = new Color32[Wide * (WaveHigh + FrequenciesHigh)];
        Array.Fill(pixels, Back);
        // Columns can be drawn at the same time because each writes only its own pixels.
        Parallel.For(0, Wide, x =>
        {
            // The product is taken as long, since 5 million samples times 511 exceed an int.
            // Neighbouring slices share their bounds, so no sample is lost.
            var part = sound.AsSpan((int)((long)sound.Length * x / Wide)..(int)((long)sound.Length * (x + 1) / Wide));
            // Starting from 0 ties each bar to the middle line, and an empty slice still draws one
            // pixel there.
            var (least, most) = (0f, 0f);
            foreach (var sample in part)
            {
                least = MathF.Min(least, sample);
                most = MathF.Max(most, sample);
            }
            // Maps -1 to row 0, silence to 47 and 1 to 95.
            for (var y = (int)((1 + least) / 2 * (WaveHigh - 1)); y <= (int)((1 + most) / 2 * (WaveHigh - 1)); y++)
                pixels[(FrequenciesHigh + y) * Wide + x] = Line; // rows count from the bottom
            var powers = Spectrum.At(sound, (int)((x + 0.5) * sound.Length / Wide));
            for (var y = 0; y < FrequenciesHigh; y++)
                pixels[y * Wide + x] = Heat(Strongest(powers, y));
        });
        var picture = new Texture(Wide, WaveHigh + FrequenciesHigh);
        picture.SetPixels(pixels);
        picture.Apply();
        return picture;
    }

    /// <summary>The strongest frequency of a row: high rows hold many.</summary>
    private static float Strongest(float[] powers, int row)
    {
        // Rows are spaced by octaves, entries evenly: row 0 begins and ends at entry 2 and still
        // reads that one, while row 127 covers about 30.
        var (from, to) = (PlaceOf(row), PlaceOf(row + 1));
        var most = 0f;
        for (var i = from; i <= Math.Max(from, to - 1); i++)
            most = MathF.Max(most, powers[Math.Min(i, powers.Length - 1)]);
        return most;

        static int PlaceOf(int y) => (int)(Lowest * MathF.Pow(2, (float)Octaves * y / FrequenciesHigh) * Spectrum.Window / 44100);
    }

    /// <summary>From nothing to 70 decibels.</summary>
    private static Color32 Heat(float power)
    {
        // Powers of 0.01 and less give 0, those from 100000 give 1; the tiny addend keeps the
        // logarithm finite for silence.
        var level = Math.Clamp((10 * MathF.Log10(power + 1e-9f) + 20) / 70, 0, 1);
        return level < 0.5f
            ? Color.Lerp(Back, new Color(0.85f, 0.2f, 0.35f), level * 2)
            : Color.Lerp(new Color(0.85f, 0.2f, 0.35f), new Color(1, 0.97f, 0.7f), level * 2 - 1);
    }
}
