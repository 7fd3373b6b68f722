namespace Tactorix.Assets.Sounds.Channels;

/// <summary>Plays one music track and one ambience track. A new track cross-fades with the old one within a second.</summary>
public sealed class AudioMusicSystem : SceneNode, IAudioSystem
{
    [Data] private MixerGroup? _musicMixerGroup, _ambientMixerGroup;

    private readonly Slot _music = new(), _ambient = new();

    public SoundPromise Play(AudioElement element, SoundManager.SoundType soundType, float volume, bool withFadeIn, bool loop)
    {
        var (slot, group) = element.Priority == Priority.High ? (_music, _musicMixerGroup) : (_ambient, _ambientMixerGroup);
        if (slot.Id == element.Id)
            return new SoundPromise(slot.Current).Resolve();
        var speaker = slot.Spare ?? new(Owner, group, Priority.Normal);
        slot.Current?.FadeOut();
        slot.Spare = slot.Current;
        slot.Current = speaker;
        slot.Id = element.Id;
        speaker.Volume = volume;
        var promise = new SoundPromise(speaker);
        element.GetAudioClip(soundType, clip =>
        {
            if (slot.Current != speaker || slot.Id != element.Id)
            {
                promise.Resolve(); // another track or silence was requested meanwhile
                return;
            }
            if (clip == null)
                slot.Id = null; // the next request tries to load it again
            promise.Play(clip, soundType == SoundManager.SoundType.Ambient ? _ambientMixerGroup : _musicMixerGroup, withFadeIn, loop);
        });
        return promise;
    }

    public List<string> GetPlayingTracks() => [.. new[] { _ambient.Id, _music.Id }.OfType<string>()];

    public void StopAllMusic()
    {
        foreach (var slot in (Slot[])[_music, _ambient])
        {
            slot.Current?.FadeOut();
            slot.Id = null; // so that the same track can be started again
        }
    }

    /// <summary>Fades the tracks to silence without stopping them.</summary>
    public void FadeOutAllActiveMusic(float duration)
    {
        _music.Current?.FadeOut(duration);
        _ambient.Current?.FadeOut(duration);
    }

    public void FadeInAllActiveMusic(float duration)
    {
        _music.Current?.FadeIn(duration);
        _ambient.Current?.FadeIn(duration);
    }

    protected override void OnFrame()
    {
        _music.Update();
        _ambient.Update();
    }

    /// <summary>One track, and the speaker on which the last one fades out.</summary>
    private sealed class Slot
    {
        public AudioSpeaker? Current { get; set; }

        public AudioSpeaker? Spare { get; set; }

        /// <summary>The last requested track. Its clip may still be loading.</summary>
        public string? Id { get; set; }

        public void Update()
        {
            Current?.Update();
            Spare?.Update();
        }
    }
}
