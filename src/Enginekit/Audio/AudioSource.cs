using Enginekit.Platform;

namespace Enginekit;

/// <summary>Plays one clip at a time. Switching it off stops it.</summary>
public sealed class AudioSource : SceneNode
{
    private static readonly List<AudioSource> Sounding = [];

    private IVoice? _voice;
    private double _endsAt; // by the real clock, not by the sound card: waiting for the end works without a card, too
    private float _heard;

    [field: Data] public AudioClip? Clip { get; set; }
    [field: Data] public float Volume { get; set; } = 1;

    /// <summary>Factor of all frequencies, and of the speed. It applies from the next <see cref="Play"/>.</summary>
    [field: Data] public float Pitch { get; set; } = 1;

    [field: Data] public bool Loop { get; set; }
    [field: Data] public MixerGroup? Output { get; set; }

    /// <summary>True from <see cref="Play"/> to the end of the clip, also when nothing can be heard.</summary>
    public bool IsPlaying { get; private set; }

    private float Loudness => Output == null ? Volume : Volume * Output.Loudness;

    /// <summary>Plays the clip from its beginning; without one, nothing.</summary>
    public void Play()
    {
        Stop();
        if (Clip == null || !Running)
            return;
        IsPlaying = true;
        _endsAt = Time.ExactReal + Clip.Length / Pitch;
        _heard = Loudness;
        _voice = Engine.Host.Audio?.Play(Clip.Data, _heard, Pitch, Loop);
        Sounding.Add(this);
    }

    public void Stop()
    {
        if (!IsPlaying)
            return;
        IsPlaying = false;
        Sounding.Remove(this);
        _voice?.Stop();
        _voice = null;
    }

    /// <summary>Removes finished sounds and applies changed volumes. Called each frame.</summary>
    internal static void Update()
    {
        for (var i = Sounding.Count - 1; i >= 0; i--)
            Sounding[i].Follow(i);
    }

    internal static void Reset() => Sounding.Clear();

    protected override void OnDisabled() => Stop();

    private void Follow(int place)
    {
        if (!Loop && Time.ExactReal >= _endsAt)
        {
            IsPlaying = false;
            _voice = null; // it ends by itself; stopping it would cut off samples that are still buffered
            Sounding.RemoveAt(place);
            return;
        }
        var loudness = Loudness;
        if (_voice == null || loudness == _heard)
            return;
        _voice.Volume = _heard = loudness;
    }
}
