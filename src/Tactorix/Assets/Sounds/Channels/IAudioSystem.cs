namespace Tactorix.Assets.Sounds.Channels;

/// <summary>Plays sounds on its own speakers.</summary>
public interface IAudioSystem
{
    /// <summary>If the sound cannot be played, the promise is already resolved and has no speaker.</summary>
    SoundPromise Play(AudioElement element, SoundManager.SoundType soundType, float volume, bool withFadeIn, bool loop);

    /// <summary>Names of the playing tracks.</summary>
    List<string> GetPlayingTracks();
}
