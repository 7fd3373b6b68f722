namespace Tactorix.Assets.Sounds;

/// <summary>Plays one sound at a time, with a volume that can be faded.</summary>
public sealed class AudioSpeaker
{
    private const float FadeTime = 1;

    private readonly AudioSource _source;
    private Tween? _fade;
    private Deferred? _playing; // settled when the sound has ended
    private float _maxVolume = 1;

    public AudioSpeaker(SceneItem parent, MixerGroup? group, Priority priority)
    {
        _source = parent.Add<AudioSource>();
        _source.Output = group;
        Priority = priority;
    }

    public Priority Priority { get; set; }

    /// <summary>The full volume, the target of fades in.</summary>
    public float Volume
    {
        get => _maxVolume;
        set
        {
            _maxVolume = value;
            if (_source != null)
                _source.Volume = value;
        }
    }

    /// <summary>Factor of all frequencies of the next sounds.</summary>
    public float Pitch
    {
        set => _source.Pitch = value;
    }

    public bool IsBusy => _source != null && _source.IsPlaying;

    /// <summary>The promise resolves when the sound has ended, was stopped or was replaced by another.</summary>
    public IPromise Play(AudioClip? clip, MixerGroup? mixerGroup, bool withFadeIn, bool loop)
    {
        _fade?.Kill();
        var (last, now) = (_playing, new Deferred());
        _playing = now;
        _source.Clip = clip;
        _source.Loop = loop;
        _source.Output = mixerGroup;
        _source.Play();
        if (withFadeIn)
            FadeIn();
        last?.Resolve();
        return now;
    }

    /// <summary>Stops the sound and resets everything but the full volume.</summary>
    public void Dispose()
    {
        _fade?.Kill();
        if (_source == null)
            return;
        _source.Stop();
        _source.Clip = null;
        _source.Loop = false;
        _source.Volume = 1;
        _source.Pitch = 1;
        Update();
    }

    /// <summary>Fades from silence to full volume. The promise resolves when the fade ends or is replaced.</summary>
    public IPromise FadeIn()
    {
        _source.Volume = 0;
        return Fade(_maxVolume, FadeTime, null);
    }

    /// <summary>Fades to silence and stops the sound. One that has been faded to silence before stays silent.</summary>
    /// <inheritdoc cref="FadeIn()"/>
    public IPromise FadeOut() => Fade(0, FadeTime, Dispose);

    /// <summary>Fades to full volume.</summary>
    public void FadeIn(float duration) => TweenVolumeTo(_maxVolume, duration, null);

    /// <summary>Fades to silence without stopping the sound.</summary>
    public void FadeOut(float duration) => TweenVolumeTo(0, duration, null);

    /// <summary>The action does not run if another fade or sound begins before the end.</summary>
    public void TweenVolumeTo(float endValue, float duration, Action? onComplete) => Fade(endValue, duration, onComplete);

    /// <summary>Resolves the promise when the sound has ended. The owner calls it each frame.</summary>
    internal void Update()
    {
        if (_playing == null || IsBusy)
            return;
        var ended = _playing;
        _playing = null; // first, because a callback may start the next sound
        ended.Resolve();
    }

    private IPromise Fade(float endValue, float duration, Action? onComplete)
    {
        _fade?.Kill();
        var end = new Deferred();
        _fade = Tween.Float(() => _source.Volume, v => _source.Volume = v, endValue, duration).SetTarget(_source);
        if (onComplete != null)
            _fade.OnComplete(onComplete);
        _fade.OnKill(() => end.Resolve());
        return end;
    }
}
