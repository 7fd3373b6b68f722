using Tactorix.Assets.Packages;
using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Assets.Sounds.Library;

/// <summary>
/// All sounds of the game by name, as in <c>AudioLibrary.TechUiSounds.Click()</c>. The clip and its volume are set
/// in content/sounds/map.yaml under the method's name. The returned promise resolves when the sound has ended.
/// </summary>
public static partial class AudioLibrary
{
    private static readonly Dictionary<string, AudioElement> _musics = [];

    /// <summary>Returns the element of a track, always the same object.</summary>
    internal static AudioElement GetMusicElement(string id)
    {
        if (!_musics.TryGetValue(id, out var element))
            _musics[id] = element = new(id, Priority.High, SoundType.Music, SoundManager.Instance!);
        return element;
    }

    internal static void DisposeBattleSounds() => SoundManager.DisposeBattleSounds(_musics.Values);

    internal static void Reset() => _musics.Clear();

    private static SoundPromise Play(AudioInfo? sound, SoundType type) =>
        sound != null && SoundManager.Instance.Live() is { } manager
            ? manager.Play(sound.audioName, type, Priority.Normal, sound.audioVolume)
            : SoundPromise.Silent;

    /// <summary>Sounds of skills and attacks, by the ids in their tables.</summary>
    public static class FightSounds
    {
        public static SoundPromise PlayFightSound(string? soundId) =>
            Play(string.IsNullOrEmpty(soundId) ? null : AudioMapper.instance.GetFightSound(soundId), SoundType.BattlePrimary);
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
        public static SoundPromise PlayWarlordSound(string? soundId) => Play(AudioMapper.instance.GetWarlordSound(soundId ?? ""), SoundType.BattlePriority);

        /// <summary>Whether the clip's package is on the device.</summary>
        public static bool SoundIsLoaded(string soundId) =>
            AudioMapper.instance.GetWarlordSound(soundId) is { } sound && Locator.GetService<IBundleManager>()?.IsBundleLoadedToStorage(sound.audioName) == true;

        /// <summary>Loads the clip's package, so that it can be played without delay.</summary>
        public static void PreloadSound(string soundId)
        {
            if (AudioMapper.instance.GetWarlordSound(soundId) is { } sound)
                Locator.GetService<IBundleManager>()?.PreloadBundle(sound.audioName);
        }
    }
}
