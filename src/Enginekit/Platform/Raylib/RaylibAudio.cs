/*
 * Plays sounds through raylib's audio device, which Open starts and Dispose closes. Play picks one
 * of two kinds of voice: a ShortVoice plays an alias of a sound that is decoded once and kept in
 * _sounds, while a LongVoice decodes its own stream as it goes. Both wait in _voices until Update
 * finds them ended and frees them, so Update has to be called regularly for streams to go on and
 * for memory to come back. Stopping a voice only ends its playing; freeing it is left to Update.
 */
using Raylib_cs;
using Card = Raylib_cs.Raylib;

namespace Enginekit.Platform.Raylib;

/// <summary>Plays short sounds from memory, any number of one at a time, and reads long and looping ones while they play.</summary>
internal sealed class RaylibAudio : IAudioOut
{
    /// <summary>
    /// Sounds up to this length are kept decoded as a whole; a loop is streamed however short it
    /// is.
    /// </summary>
    private const float LongSeconds = 10;

    /// <summary>
    /// Owns the decoded samples. The entries themselves are not played, only aliases of them, so
    /// that the same sound can overlap itself with different volume and pitch.
    /// </summary>
    private readonly Dictionary<SoundData, Sound> _sounds = [];
    private readonly HashSet<SoundData> _damaged = []; // logged once, then silent
    private readonly List<Voice> _voices = [];

    private RaylibAudio()
    {
    }

    /// <summary>Null without a sound card. Slow, so it may be called on another thread while the window opens.</summary>
    public static RaylibAudio? Open()
    {
        if (!HasCard())
            return null;
        Card.SetTraceLogLevel(TraceLogLevel.Error);
        Card.InitAudioDevice();
        if (!Card.IsAudioDeviceReady())
            return null;
        // Has to come before the first stream is loaded, because Feed sends pieces of just this
        // size.
        Card.SetAudioStreamBufferSizeDefault(LongVoice.Buffer);
        return new();
    }

    /// <summary>Checked first, because without a card the system's sound library prints a page of errors.</summary>
    private static bool HasCard() => !OperatingSystem.IsLinux()
        || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/", "pulse", "native"))
        || Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*").Any();

    public IVoice? Play(SoundData sound, float volume, float pitch, bool loop)
    {
        if (_damaged.Contains(sound))
            return null;
        Voice voice;
        try
        {
            // QoaReader throws on a file it does not know, before anything is loaded on the card,
            // so there is nothing to release in the catch.
            voice = loop || sound.Length > LongSeconds ? new LongVoice(sound, new(sound.Read()), loop) : Ready(sound);
        }
        catch (InvalidDataException e)
        {
            Log.Error($"{sound.Name}: {e.Message}");
            _damaged.Add(sound);
            return null;
        }
        // Volume and pitch are set before the start, so that the first samples already have them.
        voice.Volume = volume;
        voice.SetPitch(pitch);
        voice.Start();
        _voices.Add(voice);
        return voice;
    }

    public void Unload(SoundData sound)
    {
        // The aliases use the samples of the loaded sound, so they must go first: Stop ends the
        // voices, Update then finds them ended and frees them, and only after that is the sound
        // itself unloaded.
        foreach (var voice in _voices)
        {
            if (voice.Sound == sound)
                voice.Stop();
        }
        Update();
        if (_sounds.Remove(sound, out var loaded))
            Card.UnloadSound(loaded);
    }

    /// <summary>Refills streamed sounds and removes finished ones. Call it once a frame.</summary>
    public void Update()
    {
        // Backwards, so that removing a voice does not make the loop skip the next one.
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].GoOn())
                continue;
            _voices[i].Free();
            _voices.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        // The same order as in Unload: aliases before the sounds they share, and the device last.
        foreach (var voice in _voices)
            voice.Free();
        foreach (var sound in _sounds.Values)
            Card.UnloadSound(sound);
        Card.CloseAudioDevice();
    }

    private unsafe ShortVoice Ready(SoundData sound)
    {
        if (_sounds.TryGetValue(sound, out var loaded))
            return new(sound, Card.LoadSoundAlias(loaded));
        var reader = new QoaReader(sound.Read());
        // If the frames end before the length in the header is reached, the rest stays 0 and is
        // silent.
        var samples = new short[reader.Samples * reader.Channels];
        reader.Read(samples);
        // The samples need to stay in place only during this call, since raylib converts them into
        // a buffer of its own.
        fixed (short* at = samples)
            loaded = Card.LoadSoundFromWave(new()
            {
                Data = at,
                SampleCount = (uint)reader.Samples,
                Channels = (uint)reader.Channels,
                SampleRate = (uint)reader.Rate,
                SampleSize = 16,
            });
        _sounds[sound] = loaded;
        return new(sound, Card.LoadSoundAlias(loaded));
    }

    private abstract class Voice(SoundData sound) : IVoice
    {
        /// <summary>
        /// Set by Free. From then on volume and Stop do nothing, as the handle behind the voice is
        /// gone.
        /// </summary>
        private bool _freed; // callers may still hold the voice then

        public SoundData Sound => sound;

        public float Volume
        {
            set
            {
                if (!_freed)
                    SetVolume(value);
            }
        }

        public void Stop()
        {
            if (!_freed)
                End();
        }

        /// <summary>
        /// To be called once for each voice; Update takes the voice off the list right afterwards.
        /// </summary>
        public void Free()
        {
            _freed = true;
            Unload();
        }

        public abstract void SetPitch(float pitch);

        public abstract void Start();

        /// <summary>False once it has ended.</summary>
        public abstract bool GoOn();

        protected abstract void SetVolume(float volume);
        protected abstract void End();
        protected abstract void Unload();
    }

    private sealed class ShortVoice(SoundData sound, Sound alias) : Voice(sound)
    {
        public override void SetPitch(float pitch) => Card.SetSoundPitch(alias, pitch);
        public override void Start() => Card.PlaySound(alias);
        public override bool GoOn() => Card.IsSoundPlaying(alias);
        protected override void SetVolume(float volume) => Card.SetSoundVolume(alias, volume);
        protected override void End() => Card.StopSound(alias);
        protected override void Unload() => Card.UnloadSoundAlias(alias);
    }

    /// <summary>Decoded piece by piece; the card holds two pieces.</summary>
    private sealed class LongVoice : Voice
    {
        /// <summary>Samples in one piece: they must outlast the longest frame.</summary>
        public const int Buffer = 1 << 14;

        private readonly QoaReader _reader;
        /// <summary>
        /// Samples of all channels side by side, used again for each piece.
        /// </summary>
        private readonly short[] _piece;
        private readonly bool _loop;
        private readonly AudioStream _stream;
        private int _silent; // pieces sent after the end

        public LongVoice(SoundData sound, QoaReader reader, bool loop) : base(sound)
        {
            _reader = reader;
            _loop = loop;
            _piece = new short[Buffer * reader.Channels];
            _stream = Card.LoadAudioStream((uint)reader.Rate, 16, (uint)reader.Channels);
        }

        public override void SetPitch(float pitch) => Card.SetAudioStreamPitch(_stream, pitch);

        public override void Start()
        {
            // Fills both halves of the stream before it starts, so that it does not begin with a
            // gap.
            Feed();
            Card.PlayAudioStream(_stream);
        }

        public override bool GoOn()
        {
            Feed();
            // The card holds two pieces, so when it has taken a third silent one, it is through
            // with the last that had sound. A loop sends no silent pieces unless the sound is
            // empty.
            return _silent <= 2 && Card.IsAudioStreamPlaying(_stream);
        }

        protected override void SetVolume(float volume) => Card.SetAudioStreamVolume(_stream, volume);
        protected override void End() => Card.StopAudioStream(_stream);
        protected override void Unload() => Card.UnloadAudioStream(_stream);

        private unsafe void Feed()
        {
            // At most two pieces, as many as the card holds; none if it is still busy with both.
            for (var i = 0; i < 2 && Card.IsAudioStreamProcessed(_stream); i++)
            {
                var count = _reader.Read(_piece);
                // A short loop may need several rounds: 6000 samples in one channel fill 16384 as
                // 6000 + 6000 + 4384, and the next piece goes on from there.
                while (_loop && count < _piece.Length)
                {
                    _reader.Rewind();
                    var more = _reader.Read(_piece.AsSpan(count));
                    if (more == 0)
                        break; // an empty sound
                    count += more;
                }
                if (count == 0)
                    _silent++;
                // Without this, the end of the previous piece would be heard again behind the last
                // samples.
                _piece.AsSpan(count).Clear();
                fixed (short* at = _piece)
                    Card.UpdateAudioStream(_stream, at, Buffer);
            }
        }
    }
}
