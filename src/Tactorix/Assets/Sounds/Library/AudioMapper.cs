/*
 * Finds the clip and volume behind a sound's name or table id. AudioMapper loads one SOAudioMapper
 * on first use and keeps it until Reset; that object holds a map for each group of sounds, and its
 * getters hand the name to the map of their group. The set of packaged clips also steers loading:
 * SoundLoader.For picks the loader by it, and SoundManager.DisposeBattleSounds unloads the
 * packages named in it.
 */
using Tactorix.Assets.Sounds.Loading;

namespace Tactorix.Assets.Sounds.Library;

/// <summary>The sounds of the game by group. Empty if the content has none.</summary>
public static class AudioMapper
{
    private static SOAudioMapper? _instance;

    public static SOAudioMapper instance
    {
        get
        {
            // Without the asset an empty mapper is kept in its place, so lookups return null and
            // the load is not tried again until Reset.
            if (_instance == null)
                _instance = Resources.Load<SOAudioMapper>("AudioMapper").Live() ?? new();
            return _instance;
        }
    }

    internal static void Reset() => _instance = null;
}

/// <summary>Maps named sounds and ids from the tables to clips.</summary>
public sealed class SOAudioMapper : SettingsAsset
{
    private readonly AudioModuleMap _battleSounds = new(), _gameUiSounds = new(),
        _techUiSounds = new(), _voiceover = new(), _gameMusic = new(), _journeySounds = new();
    private readonly CustomNameAudioMap _warlordSounds = new(), _fightSounds = new(), _trailSounds = new(), _rouletteSounds = new();
    private readonly BattleMusicMap _battleMusic = new();
    /// <summary>
    /// Null until first requested, then kept as long as this mapper. After AudioMapper.Reset, the
    /// next mapper builds its own.
    /// </summary>
    private HashSet<string>? _loadFromServerSounds;

    public AudioInfo? GetBattleSound(string soundName) => _battleSounds.TryGetSound(soundName);

    public AudioInfo? GetGameUiSound(string soundName) => _gameUiSounds.TryGetSound(soundName);

    public AudioInfo? GetTechUiSound(string soundName) => _techUiSounds.TryGetSound(soundName);

    public AudioInfo? GetVoiceover(string soundName) => _voiceover.TryGetSound(soundName);

    public AudioInfo? GetMusic(string soundName) => _gameMusic.TryGetSound(soundName);

    public AudioInfo? GetJourneySound(string soundId) => _journeySounds.TryGetSound(soundId);

    public AudioInfo? GetRouletteSound(string soundId) => _rouletteSounds.TryGetSound(soundId);

    public AudioInfo? GetWarlordSound(string soundId) => _warlordSounds.TryGetSound(soundId);

    public AudioInfo? GetFightSound(string soundId) => _fightSounds.TryGetSound(soundId);

    public AudioInfo? GetTrailSound(string soundId) => _trailSounds.TryGetSound(soundId);

    /// <inheritdoc cref="BattleMusicMap.GetRandomBattleMusic"/>
    public AudioInfo? GetRandomBattleMusic(string? last = null) => _battleMusic.GetRandomBattleMusic(last);

    public List<string> GetAllMusicFiles() => [.. _gameMusic.GetAllSoundNames(), .. _battleMusic.GetAllSoundNames()];

    /// <summary>
    /// Gives the names of clips, not the names used for lookup. A clip that stands under two names
    /// is listed twice here, but once in the set below.
    /// </summary>
    public List<string> GetAllSounds() =>
    [
        .. new AudioModuleMap[]
        {
            _gameMusic, _battleSounds, _gameUiSounds, _techUiSounds, _voiceover, _warlordSounds,
            _fightSounds, _trailSounds, _journeySounds, _battleMusic, _rouletteSounds,
        }.SelectMany(map => map.GetAllSoundNames()),
    ];

    /// <summary>The clips that are loaded from packages.</summary>
    public IReadOnlySet<string> GetLoadFromServerSounds() => _loadFromServerSounds ??=
        [.. new[] { _warlordSounds, _fightSounds, _trailSounds }
            .Where(map => map.LoadType == LoadType.StaticContent)
            .SelectMany(map => map.GetAllSoundNames())];
}
