using Tactorix.Assets.Sounds.Loading;

namespace Tactorix.Assets.Sounds.Library;

/// <summary>The clips of one group of sounds, by name.</summary>
public class AudioModuleMap
{
    private readonly List<AudioEntity> _sounds = [];
    private Dictionary<string, AudioInfo>? _soundDictionary;

    public virtual LoadType LoadType => LoadType.Resources;

    protected Dictionary<string, AudioInfo> SoundDictionary => _soundDictionary ??= BuildDictionary(_sounds);

    /// <summary>
    /// Returns null if there is no such sound. That is logged as an error, unless the name is empty or the content has no sounds.
    /// </summary>
    public AudioInfo? TryGetSound(string entityName)
    {
        if (SoundDictionary.TryGetValue(entityName, out var sound))
            return sound;
        if (entityName.Length > 0 && SoundDictionary.Count > 0)
            Log.Error($"No sound is called \"{entityName}\"");
        return null;
    }

    public List<string> GetAllSoundNames() => [.. SoundDictionary.Values.Select(sound => sound.audioName)];

    /// <summary>If two sounds have the same name, the first is used.</summary>
    protected virtual Dictionary<string, AudioInfo> BuildDictionary(List<AudioEntity> sounds)
    {
        var all = new Dictionary<string, AudioInfo>();
        foreach (var sound in sounds)
            all.TryAdd(sound.GetName(), sound.GetSound());
        return all;
    }
}

/// <summary>Sounds by ids from the tables. Their clips may be in packages.</summary>
public sealed class CustomNameAudioMap : AudioModuleMap
{
    private readonly bool loadFromServer;

    public override LoadType LoadType => loadFromServer ? LoadType.StaticContent : LoadType.Resources;
}

/// <summary>Music tracks for battles.</summary>
public sealed class BattleMusicMap : AudioModuleMap
{
    /// <summary>Returns a random track, or null if there is none.</summary>
    /// <param name="last">The name of a track that is returned only if there is no other.</param>
    public AudioInfo? GetRandomBattleMusic(string? last)
    {
        var others = SoundDictionary.Values.Where(track => track.audioName != last).ToList();
        return others.Count == 0 ? SoundDictionary.Values.FirstOrDefault() : others[EngineRandom.Int(0, others.Count)];
    }

    protected override Dictionary<string, AudioInfo> BuildDictionary(List<AudioEntity> sounds) =>
        sounds.Select((sound, i) => (Key: $"battle_music_{i + 1}", Sound: sound.GetSound())).ToDictionary(s => s.Key, s => s.Sound);
}
