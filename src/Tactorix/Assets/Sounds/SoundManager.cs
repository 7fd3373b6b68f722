using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds.Channels;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Assets.Sounds.Loading;
using Tactorix.Ui.Framework;

namespace Tactorix.Assets.Sounds;

/// <summary>Plays clips by name and stores the player's volume settings. Most callers use the <see cref="AudioLibrary"/> instead.</summary>
public sealed partial class SoundManager : SceneNodeExt, ISoundLoader
{
    [Data] private AudioSFXSystem _audioSfx = null!;
    [Data] private AudioMusicSystem _audioMusic = null!;
    [Data] private AudioMixer _mixer = null!;

    private readonly Dictionary<string, AudioElement> _soundElements = [];

    /// <summary>Type of a sound, which determines its mixer group.</summary>
    public enum SoundType
    {
        Music,
        UiSound,
        SfxMaster,
        BattleMaster,
        BattlePrimary,
        BattlePriority,
        Ambient,
    }

    /// <summary>The instance of the main scene. Null before it is loaded and in scenes without sound.</summary>
    public static SoundManager? Instance { get; private set; }

    /// <summary>Plays a clip. If it cannot be played, the promise is already resolved and has no speaker.</summary>
    /// <param name="volume">0 to 1, multiplied by the player's settings.</param>
    public SoundPromise Play(string soundName, SoundType type, Priority priority, float volume) => type switch
    {
        SoundType.Ambient => SoundPromise.Silent, // never played; only its volume is stored
        SoundType.Music => Play(AudioLibrary.GetMusicElement(soundName), type, volume),
        _ => Play(GetOrCreateSoundElement(soundName, type, priority), type, volume),
    };

    public SoundPromise Play(AudioElement element, SoundType sndType, float volume)
    {
        var isMusic = sndType == SoundType.Music;
        return (isMusic ? (IAudioSystem)_audioMusic : _audioSfx).Play(element, sndType, volume, withFadeIn: isMusic, loop: isMusic);
    }

    public void LoadSound(string soundName, SoundType type, Action<AudioClip?> onSoundLoaded) =>
        SoundLoader.For(soundName).LoadSound(soundName, onSoundLoaded);

    /// <summary>Fades the music out within a second.</summary>
    public void StopAllMusic() => _audioMusic.StopAllMusic();

    /// <summary>Fades the music to silence without stopping it.</summary>
    public void FadeOutAllActiveMusic(float duration) => _audioMusic.FadeOutAllActiveMusic(duration);

    public void FadeInAllActiveMusic(float duration) => _audioMusic.FadeInAllActiveMusic(duration);

    public bool IsMusicPlays(string soundName) => _audioMusic.GetPlayingTracks().Contains(soundName);

    /// <summary>Unloads the clips that only battles need.</summary>
    public void DisposeBattleSounds()
    {
        DisposeBattleSounds(_soundElements.Values);
        AudioLibrary.DisposeBattleSounds();
        foreach (var name in AudioMapper.instance.GetLoadFromServerSounds())
            Locator.GetService<IBundleManager>()?.UnloadBundle(name);
    }

    internal static void DisposeBattleSounds(IEnumerable<AudioElement> elements)
    {
        foreach (var element in elements)
        {
            if (element.SoundType is SoundType.BattleMaster or SoundType.BattlePrimary or SoundType.BattlePriority
                || element.Id.Contains("fight", StringComparison.Ordinal))
                element.Dispose();
        }
    }

    internal static void Reset()
    {
        Instance = null;
        IsInited = false;
        AudioLibrary.Reset();
        AudioMapper.Reset();
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted()
    {
        Init();
        AudioLibrary.GameMusic.WorldMusic();
    }

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
        base.OnDestroyed();
    }

    /// <summary>The first request for a name determines its type and priority.</summary>
    private AudioElement GetOrCreateSoundElement(string soundName, SoundType soundType, Priority priority)
    {
        if (!_soundElements.TryGetValue(soundName, out var element))
            _soundElements[soundName] = element = new(soundName, priority, soundType, this);
        return element;
    }
}
