/*
 * Runs LocalSoundLoader against real files in the test's own data folder. The constructor lays out
 * one good sound, one damaged one and one outside the sound folder; Load then turns the loader's
 * callback into a return value by running the game until an answer arrives.
 */
using Enginekit.Platform;
using Tactorix.Assets.Sounds.Loading;

namespace Tactorix.Tests.Assets;

public sealed class LocalSoundTests : GameTest
{
    private readonly LocalSoundLoader _loader = new();

    public LocalSoundTests()
    {
        var tone = Path.Combine(AppContext.BaseDirectory, "Assets", "tone.ogg"); // half a second of 440 Hz
        Directory.CreateDirectory(ContentFolder);
        var folder = Directory.CreateDirectory(Path.Combine(DataFolder, "sounds")).FullName;
        File.Copy(tone, Path.Combine(folder, "int_tone.ogg"));
        // Lies one folder above "sounds", so "../outside" names a readable file and a null answer
        // can only mean that the name was refused.
        File.Copy(tone, Path.Combine(DataFolder, "outside.ogg"));
        File.WriteAllText(Path.Combine(folder, "damaged.ogg"), "no sound");
    }

    [Fact]
    public void An_ogg_file_keeps_its_length_and_pitch()
    {
        var clip = Load(Assert.Single(_loader.GetPreloadSounds()))!;
        Assert.Equal("int_tone", clip.Name);
        Assert.Equal(0.5f, clip.Length);
        var reader = new QoaReader(clip.Data.Read());
        var samples = new short[reader.Samples];
        reader.Read(samples);
        // Counts rises through zero, one per period: 0.5 s of 440 Hz gives 220, with two to spare
        // on either side.
        Assert.InRange(samples.Zip(samples[1..]).Count(pair => pair is { First: < 0, Second: >= 0 }), 218, 222);
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("damaged")]
    [InlineData("../outside")]
    public void What_cannot_be_read_ends_the_wait(string name) => Assert.True(Load(name) == null);

    private AudioClip? Load(string name)
    {
        var answers = new List<AudioClip?>();
        _loader.LoadSound(name, answers.Add);
        Until(() => answers.Count > 0);
        // Single also fails if the loader has answered twice.
        return answers.Single();
    }
}
