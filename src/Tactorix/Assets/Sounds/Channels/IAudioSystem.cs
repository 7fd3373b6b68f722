namespace Tactorix.Assets.Sounds.Channels;

/// <summary>Plays sounds on speakers of its own.</summary>
public interface IAudioSystem
{
    /// <summary>What can't be played now gives a promise that is resolved and has no speaker.</summary>
    SoundPromise Play(AudioElement element, SoundManager.SoundType soundType, float volume, bool withFadeIn, bool loop);

    /// <summary>The names of the tracks that play.</summary>
    List<string> GetPlayingTracks();
}
