namespace Tactorix.Assets.Sounds;

/// <summary>A sound that was asked for: who plays it, and a promise that resolves when it has ended.</summary>
public sealed class SoundPromise(AudioSpeaker? speaker = null)
{
    /// <summary>For all that can't be heard.</summary>
    public static readonly SoundPromise Silent = new SoundPromise().Resolve();

    private readonly Deferred _deferred = new();

    /// <summary>Null when there is nothing to hear.</summary>
    public AudioSpeaker? Speaker => speaker;

    /// <summary>Always resolves, also when the clip is missing or another sound takes the speaker.</summary>
    public IPromise Promise => _deferred;

    /// <summary>Ends the wait. A second time does nothing.</summary>
    public SoundPromise Resolve()
    {
        if (BaseDeferred.IsPending(_deferred))
            _deferred.Resolve();
        return this;
    }

    /// <summary>Plays on the speaker, and resolves when that has ended.</summary>
    public IPromise Play(AudioClip? clip, MixerGroup? mixerGroup, bool withFadeIn, bool loop)
    {
        if (speaker == null)
            return Resolve().Promise;
        return speaker.Play(clip, mixerGroup, withFadeIn, loop).Done(() => Resolve());
    }
}
