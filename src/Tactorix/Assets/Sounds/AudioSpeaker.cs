namespace Tactorix.Assets.Sounds;

/// <summary>A place where one sound at a time is played, with a volume that can be faded.</summary>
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

    /// <summary>The full volume, to which fades go.</summary>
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

    public bool IsBusy => _source != null && _source.IsPlaying;

    /// <summary>The promise resolves when the sound has ended, is stopped, or makes room for another.</summary>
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

    /// <summary>Stops, and is as new but for its full volume.</summary>
    public void Dispose()
    {
        _fade?.Kill();
        if (_source == null)
            return;
        _source.Stop();
        _source.Clip = null;
        _source.Loop = false;
        _source.Volume = 1;
        Update();
    }

    /// <summary>From silence to full volume. The promise resolves when that has ended, or something else has begun.</summary>
    public IPromise FadeIn()
    {
        _source.Volume = 0;
        return Fade(_maxVolume, FadeTime, null);
    }

    /// <summary>From full volume to silence, and stops.</summary>
    /// <inheritdoc cref="FadeIn()"/>
    public IPromise FadeOut()
    {
        _source.Volume = _maxVolume;
        return Fade(0, FadeTime, Dispose);
    }

    /// <summary>Up to full volume.</summary>
    public void FadeIn(float duration) => TweenVolumeTo(_maxVolume, duration, null);

    /// <summary>Down to silence; the sound goes on.</summary>
    public void FadeOut(float duration) => TweenVolumeTo(0, duration, null);

    /// <summary>The action doesn't run when another fade or sound begins before the end.</summary>
    public void TweenVolumeTo(float endValue, float duration, Action? onComplete) => Fade(endValue, duration, onComplete);

    /// <summary>Tells those who wait for the end of the sound. The owner calls it each frame.</summary>
    internal void Update()
    {
        if (_playing == null || IsBusy)
            return;
        var ended = _playing;
        _playing = null; // first, because a callback may play the next sound at once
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
