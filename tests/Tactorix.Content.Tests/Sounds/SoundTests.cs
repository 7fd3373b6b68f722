/*
 * Builds sounds from small recipes in a temporary folder and judges them by their samples: pitch,
 * loudness, length and equal bytes. Build writes the sources and runs SoundStep, then
 * SoundMapStep; Read decodes a finished clip, and PitchOf measures it. Mistaken recipes and maps
 * are judged by the errors in the shared report instead.
 */
using Enginekit.Platform;
using Tactorix.Content.Reporting;
using Tactorix.Content.Sounds;

namespace Tactorix.Content.Tests.Sounds;

public sealed class SoundTests : IDisposable
{
    private const string Organ = "organ: { pipe: { wave: triangle, sustain: true, attack: 0.01, length: 0.05 } }";

    private readonly TempFolder _folder = new();
    private readonly Report _report = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData("{ wave: sine, pitch: 440 }")]
    [InlineData("{ wave: saw, pitch: A4, voices: 2, spread: 3, low: 1500 }")]
    [InlineData("{ wave: pluck, pitch: A4, length: 2 }")]
    public void A_recipe_is_heard_at_its_pitch_and_level(string tone)
    {
        Build(("sounds/a/beep.yaml", $"tone: {tone}\nmix: {{ loud: -12 }}"));
        Assert.Empty(_report.Mistakes);
        var sound = Read("beep");
        // PitchOf works in whole samples: 44100 / 440 is 100.2, so lag 100 gives 441 Hz, which
        // passes, while lag 101 gives 436.6 and fails.
        Assert.Equal(440, PitchOf(sound.AsSpan(1000, 6000)), 1.5);
        // The root mean square of the first tenth of a second, with 32768 as full scale; -12 dB is
        // about a quarter of that.
        var loudest = Math.Sqrt(sound.Take(4410).Average(s => s / 32768.0 * (s / 32768.0)));
        Assert.Equal(-12, 20 * Math.Log10(loudest), 1.0);
    }

    [Fact]
    public void Music_plays_its_lines_over_the_chords_and_is_the_same_each_time()
    {
        const string Song = """
            tempo: 120
            beats: 4
            voices: { low: { play: organ, octave: 3 }, high: { play: organ } }
            parts:
              verse: { chords: C Am, low: 1 - 5 - }
              end: { chords: F, high: A5 - - - }
            order: verse end
            """;
        Build(("sounds/music/song.yaml", Song), ("sounds/_instruments.yaml", Organ));
        Assert.Empty(_report.Mistakes);
        var song = Read("song").Where((_, i) => i % 2 == 0).ToArray(); // the left channel
        // Three chords of four beats at 120 beats a minute last 2 seconds each, and nothing may
        // ring on after them.
        Assert.Equal(3 * 2 * 44100, song.Length);
        double[] notes = [130.8, 196, 220, 329.6, 880]; // C3 G3, A3 E4, A5; a second each, the last two
        // Each window runs from 9000 to 29000 samples into its second, clear of where notes
        // change. The tolerance of 1.2% allows for whole-sample periods: 880 Hz has 50.1 samples,
        // and lag 50 gives 882.
        Assert.All(notes, (note, i) => Assert.Equal(note, PitchOf(song.AsSpan(i * 44100 + 9000, 20000)), note * 0.012));

        var first = File.ReadAllBytes(_folder["out/resources/NewSounds/song.qoa"]);
        // The output and the shared cache must both go, or the second build could reuse the first
        // clip and the comparison would prove nothing. The sources stay in "in", so Build needs
        // none.
        Directory.Delete(_folder["out"], recursive: true);
        Directory.Delete(_folder["shared"], recursive: true);
        Build();
        Assert.Equal(first, File.ReadAllBytes(_folder["out/resources/NewSounds/song.qoa"]));
    }

    [Fact]
    public void A_voice_makes_a_clip_of_each_line_at_its_pitch()
    {
        Build(
            ("sounds/voices/host.yaml",
                "nod:\n  voice: { wave: saw, pitch: 220, mouth: 1, pace: 0.3, loud: -12 }\n  hello: a\n  bye: oa+12"));
        Assert.Empty(_report.Mistakes);
        // The +12 in "bye" is twelve half tones, an octave, hence 440 from the voice's pitch of
        // 220.
        Assert.Equal(220, PitchOf(Read("host_nod_hello").AsSpan(1500, 6000)), 2.0);
        Assert.Equal(440, PitchOf(Read("host_nod_bye").AsSpan(1500, 6000)), 4.0);
    }

    [Fact]
    public void A_clip_ends_where_it_falls_silent()
    {
        Build(("sounds/a/beep.yaml", "tone: { pitch: 440, length: 0.1 }\nmix: { loud: -30, room: 0.5 0.1 }"));
        var sound = Read("beep");
        Assert.InRange(sound.Length, 2000, 22050); // the room alone goes on for nearly a second
        // A last sample of at most 10 out of 32768 is about -70 dB, so the cut can't be heard as a
        // click.
        Assert.InRange(Math.Abs((int)sound[^1]), 0, 10);
    }

    [Fact]
    public void Mistakes_are_told()
    {
        Build(
            ("sounds/a/beep.yaml", "tone: { pich: 440 }"),
            ("sounds/voices/host.yaml", "nod: { voice: { wave: saw, pitch: 220, mouth: 1, pace: 0.3, loud: -12 }, hello: hullo }"),
            ("sounds/_instruments.yaml", Organ),
            ("sounds/music/song.yaml",
                "tempo: 120\nbeats: 4\nvoices: { low: { play: orgn }, high: { play: organ } }\nparts: { a: { chords: C, low: 1, high: H5 } }\norder: a"));
        // One run must tell the mistakes of all the sources, and both of those in the song.
        Assert.Equal(
            [
                "sounds/a/beep.yaml:1: tone: sounds know no \"pich\"; did you mean pitch?",
                "sounds/music/song.yaml:4: high: \"H5\" is no note",
                "sounds/music/song.yaml:4: low: there is no instrument \"orgn\"",
                "sounds/voices/host.yaml:1: \"hullo\" is no syllable: vowels, and if need be half tones, as in \"ua+4-2\"",
            ],
            _report.Errors.Select(e => e.ToString()));
    }

    /// <summary>From the shortest time after which the sound is like itself again.</summary>
    private static double PitchOf(ReadOnlySpan<short> sound)
    {
        // Lags in samples. Peaks are sought from 41 to 398, so pitches from about 111 to 1075 Hz
        // can be found. A sound of 400 samples or fewer leaves all sums at 0, and First then
        // throws.
        const int Shortest = 40, Longest = 400;
        var alike = new double[Longest];
        for (var lag = Shortest; lag < Longest; lag++)
        {
            // The bound uses Longest rather than lag, so each lag sums equally many products and
            // the sums can be compared.
            for (var i = 0; i + Longest < sound.Length; i++)
                alike[lag] += (double)sound[i] * sound[i + lag];
        }
        var most = alike.Max();
        // Twice the period is about as alike as the period itself: 440 Hz peaks near lags 100, 200
        // and 300. Taking the first peak above 90% of the highest avoids an answer an octave too
        // low. The range leaves out both end lags because each candidate is compared with its
        // neighbours.
        var period = Enumerable.Range(Shortest + 1, Longest - Shortest - 2)
            .First(lag => alike[lag] > most * 0.9 && alike[lag] >= alike[lag - 1] && alike[lag] >= alike[lag + 1]);
        return 44100.0 / period;
    }

    [Fact]
    public void The_map_has_a_clip_for_each_sound_that_code_or_a_trail_names()
    {
        Build(
            ("sounds/a/beep.yaml", "tone: { wave: sine, pitch: 440 }"),
            ("resources/TrailPresets/coins.xml", "<asset type='TrailPreset' soundName='coins'/>"),
            ("sounds/map.yaml",
                "TechUiSounds: { Click: beep 0.5, Clack: beep, Error: beeb, WindowAppear: beep loud }\nTrailSounds: { coin: beep }"));
        // A misspelt name can count twice: "coin" is played by nothing, and "coins", which the
        // trail names, is left without a clip. Sorting keeps the test free of the order in which
        // they are found.
        Assert.Equal(
            [
                "sounds/map.yaml:1: \"BuildingClick\" has no clip",
                "sounds/map.yaml:1: \"beep loud\" should be a clip and, if need be, its volume between 0 and 1",
                "sounds/map.yaml:1: nothing plays \"Clack\"; did you mean Click?",
                "sounds/map.yaml:1: there is no clip \"beeb\"; did you mean beep?",
                "sounds/map.yaml:2: \"coins\" has no clip",
                "sounds/map.yaml:2: nothing plays \"coin\"; did you mean coins?",
            ],
            _report.Errors.Select(e => e.ToString()).Order(StringComparer.Ordinal));
    }

    private void Build(params (string File, string Text)[] sources)
    {
        foreach (var (file, text) in sources)
            _folder.Write("in/" + file, text);
        _folder.Build(_report, new SoundStep(), new SoundMapStep());
    }

    /// <summary>
    /// Samples counts per channel, so the array holds that many for each channel, interleaved; for
    /// stereo, a caller must pick one channel before measuring pitch.
    /// </summary>
    private short[] Read(string name)
    {
        var reader = new QoaReader(File.ReadAllBytes(_folder[$"out/resources/NewSounds/{name}.qoa"]));
        var samples = new short[reader.Samples * reader.Channels];
        reader.Read(samples);
        return samples;
    }
}
