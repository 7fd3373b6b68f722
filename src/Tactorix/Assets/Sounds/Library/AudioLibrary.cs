using Tactorix.Assets.Packages;
using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Assets.Sounds.Library;

/// <summary>
/// All sounds of the game by name, as in <c>AudioLibrary.TechUiSounds.Click()</c>. The clip and its volume are set
/// in content/sounds/map.yaml under the method's name. The returned promise resolves when the sound has ended.
/// </summary>
public static partial class AudioLibrary
{
    private const string FriendVoice = "voice_"; // begins the ids of what friends say in a fight
    private const float InterruptTime = 0.1f;

    private static readonly Dictionary<string, AudioElement> _musics = [];
    private static SoundPromise _friend = SoundPromise.Silent, _host = SoundPromise.Silent; // who spoke last

    /// <summary>Returns the element of a track, always the same object.</summary>
    internal static AudioElement GetMusicElement(string id)
    {
        if (!_musics.TryGetValue(id, out var element))
            _musics[id] = element = new(id, Priority.High, SoundType.Music, SoundManager.Instance!);
        return element;
    }

    internal static void DisposeBattleSounds() => SoundManager.DisposeBattleSounds(_musics.Values);

    internal static void Reset()
    {
        _musics.Clear();
        _friend = _host = SoundPromise.Silent;
    }

    private static SoundPromise Play(AudioInfo? sound, SoundType type) =>
        sound != null && SoundManager.Instance.Live() is { } manager
            ? manager.Play(sound.audioName, type, Priority.Normal, sound.audioVolume)
            : SoundPromise.Silent;

    private static bool IsHeard(SoundPromise voice) => BaseDeferred.IsPending(voice.Promise);

    /// <summary>Sounds of skills and attacks, and the voices of friends, by the ids in their tables.</summary>
    public static class FightSounds
    {
        /// <summary>A friend keeps silent while another one or a host speaks.</summary>
        public static SoundPromise PlayFightSound(string? soundId)
        {
            var isVoice = soundId?.StartsWith(FriendVoice, StringComparison.Ordinal) == true;
            if (string.IsNullOrEmpty(soundId) || isVoice && (IsHeard(_friend) || IsHeard(_host)))
                return SoundPromise.Silent;
            var sound = Play(AudioMapper.instance.GetFightSound(soundId), SoundType.BattlePrimary);
            if (isVoice)
                _friend = sound;
            return sound;
        }
    }

    /// <summary>Sounds of trails that reach their destination, by the ids in their presets.</summary>
    public static class TrailSounds
    {
        public static SoundPromise PlayTrailSound(string? soundId) =>
            Play(string.IsNullOrEmpty(soundId) ? null : AudioMapper.instance.GetTrailSound(soundId), SoundType.UiSound);
    }

    /// <summary>The voices of the hosts.</summary>
    public static class WarlordSounds
    {
        /// <summary>A host interrupts a friend, but not another host.</summary>
        public static SoundPromise PlayWarlordSound(string? soundId)
        {
            if (IsHeard(_host))
                return SoundPromise.Silent;
            if (IsHeard(_friend))
                _friend.Speaker?.FadeOut(InterruptTime);
            return _host = Play(AudioMapper.instance.GetWarlordSound(soundId ?? ""), SoundType.BattlePriority);
        }

        /// <summary>Whether the clip's package is on the device.</summary>
        public static bool SoundIsLoaded(string soundId) =>
            AudioMapper.instance.GetWarlordSound(soundId) is { } sound
            && Locator.GetService<IBundleManager>()?.IsBundleLoadedToStorage(sound.audioName) == true;

        /// <summary>Loads the clip's package, so that it can be played without delay.</summary>
        public static void PreloadSound(string soundId)
        {
            if (AudioMapper.instance.GetWarlordSound(soundId) is { } sound)
                Locator.GetService<IBundleManager>()?.PreloadBundle(sound.audioName);
        }
    }
}
