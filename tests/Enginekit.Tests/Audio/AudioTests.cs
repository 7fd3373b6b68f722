/*
 * Plays a sound through an AudioSource into a fake sound card and compares what the card was told,
 * in order. The constructor writes the sound, a mixer with the group Fight inside All, and a
 * speaker that plays into Fight at volume 0.5. Frames with given lengths move the clock.
 */
using Enginekit.Platform;

namespace Enginekit.Tests.Audio;

public class AudioTests : EngineTest
{
    private readonly FakeCard _card = new();
    private readonly AudioSource _source;

    public AudioTests()
    {
        Host.Audio = _card;
        // At 50 samples a second the sound lasts 2 seconds, which the frame times in the tests
        // rely on. Only the header is there, as the fake card decodes nothing.
        Write("resources/Bell.qoa", "qoaf\0\0\0\u0064\u0001\0\0\u0032"); // 100 samples, 50 a second
        Load<AudioMixer>(
            "Mixer",
            """<asset type="AudioMixer"><group name="All" volume="AllVolume"><group name="Fight" volume="FightVolume"/></group></asset>""");
        _source = Blueprint.Clone(Load<AudioSource>(
            "Speaker", """<item><node type="AudioSource" Clip="res:Bell" Output="mixer:Mixer/Fight" Volume="0.5"/></item>""")!);
    }

    [Fact]
    public void A_sound_plays_for_its_length_by_the_real_clock()
    {
        Time.Scale = 3;
        _source.Play();
        Assert.True(_source.IsPlaying);
        // 1.5 real seconds have passed and the sound goes on; by scaled time it would be 4.5 and
        // long over. The fourth frame reaches 2 seconds.
        Frames(3, 0.5f);
        Assert.True(_source.IsPlaying);
        Frames(1, 0.5f);
        Assert.False(_source.IsPlaying);

        _source.Loop = true;
        _source.Play();
        // 4.5 seconds are more than two rounds of the sound, so only the loop keeps it playing.
        Frames(9, 0.5f);
        Assert.True(_source.IsPlaying);
        _source.Owner.SetActive(false);
        Assert.False(_source.IsPlaying);
        // The first sound ran out by itself and needed no "stop"; the one heard comes from
        // switching off the looping source's item.
        Assert.Equal("Bell 0.5;Bell 0.5;stop", _card.Heard);
    }

    [Fact]
    public void A_higher_pitch_shortens_a_sound()
    {
        // Double pitch halves the 2 seconds to 1, which lies between the checks at 0.9 and 1.1.
        _source.Pitch = 2;
        _source.Play();
        Frames(1, 0.9f);
        Assert.True(_source.IsPlaying);
        Frames(1, 0.2f);
        Assert.False(_source.IsPlaying);
    }

    [Fact]
    public void Levels_multiply_on_the_way_up_and_are_heard_in_the_same_frame()
    {
        _source.Play();
        var mixer = Resources.Load<AudioMixer>("Mixer")!;
        Assert.True(mixer.SetFloat("AllVolume", -20));
        Frames(1);
        Assert.True(mixer.SetFloat("FightVolume", -80));
        Frames(2);
        Assert.False(mixer.SetFloat("NoVolume", 0));
        // -20 dB is a factor of 0.1, so 0.5 becomes 0.05; another -80 dB leaves too little to show
        // in three decimals. The second of the last two frames adds no entry, as a level is passed
        // on only when it changes.
        Assert.Equal("Bell 0.5;0.05;0", _card.Heard);
    }

    /// <summary>
    /// Card and voice in one object, so that starts, levels and stops land in a single list in
    /// their order.
    /// </summary>
    private sealed class FakeCard : IAudioOut, IVoice
    {
        private readonly List<string> _heard = [];

        public string Heard => string.Join(";", _heard);

        public float Volume
        {
            set => _heard.Add($"{value:0.###}");
        }

        public IVoice Play(SoundData sound, float volume, float pitch, bool loop)
        {
            _heard.Add($"{sound.Name} {volume:0.###}");
            return this;
        }

        public void Stop() => _heard.Add("stop");

        public void Unload(SoundData sound)
        {
        }

        public void Dispose()
        {
        }
    }
}
