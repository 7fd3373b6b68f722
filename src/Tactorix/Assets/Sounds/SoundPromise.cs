namespace Tactorix.Assets.Sounds;

/// <summary>A requested sound: its speaker, and a promise that resolves when it has ended.</summary>
public sealed class SoundPromise(AudioSpeaker? speaker = null)
{
    /// <summary>The promise of a sound that is not played.</summary>
    public static readonly SoundPromise Silent = new SoundPromise().Resolve();

    private readonly Deferred _deferred = new();

    /// <summary>Null if nothing is played.</summary>
    public AudioSpeaker? Speaker => speaker;

    /// <summary>Always resolves, even if the clip is missing or another sound takes the speaker.</summary>
    public IPromise Promise => _deferred;

    /// <summary>Resolves the promise. Further calls do nothing.</summary>
    public SoundPromise Resolve()
    {
        if (BaseDeferred.IsPending(_deferred))
            _deferred.Resolve();
        return this;
    }

    /// <summary>Plays the clip on the speaker and resolves when it has ended.</summary>
    public IPromise Play(AudioClip? clip, MixerGroup? mixerGroup, bool withFadeIn, bool loop)
    {
        if (speaker == null)
            return Resolve().Promise;
        return speaker.Play(clip, mixerGroup, withFadeIn, loop).Done(() => Resolve());
    }
}
