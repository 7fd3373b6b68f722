using SoundType = Tactorix.Assets.Sounds.SoundManager.SoundType;

namespace Tactorix.Assets.Sounds.Channels;

/// <summary>
/// Plays everything but music, on a limited number of speakers. If all are in use, only important sounds are played. Ordinary battle
/// sounds get quieter while an important one plays. A clip that is requested several times at the same moment is played once, and
/// one that a battle repeats is a little higher or lower each time.
/// </summary>
public sealed class AudioSFXSystem : SceneNode, IAudioSystem
{
    [Data] private int _maxAudioSources = 12;
    [Data] private MixerGroup? _audioMixerGroup, _battleMasterGroup, _battleMixerGroup, _battlePriorityGroup, _uiMixerGroup;

    private const float SameMoment = 0.05f, StillInMind = 10; // seconds
    private const float PitchRange = 0.07f, PitchStep = 0.618f; // steps of the golden ratio spread evenly and never repeat

    private readonly List<AudioSpeaker> _speakers = [];
    private readonly Dictionary<AudioElement, Request> _latest = [];
    private BattleSoundSettings? _settings; // loaded with the first sound
    private Tween? _soundFadeTween;
    private float _lastLockTime;
    private bool _isQuiet;
    private float _pitchPlace; // 0 to 1

    public SoundPromise Play(AudioElement element, SoundType soundType, float volume, bool withFadeIn, bool loop)
    {
        Init();
        var isKnown = _latest.TryGetValue(element, out var latest);
        if (isKnown && Time.RealNow - latest.At < SameMoment
            && latest.Sound is { Speaker: { } playing } && BaseDeferred.IsPending(latest.Sound.Promise))
        {
            playing.Volume = MathF.Max(playing.Volume, volume);
            return latest.Sound;
        }
        if (ChooseSpeaker(element.Priority, soundType) is not { } speaker)
            return SoundPromise.Silent;
        speaker.Volume = volume;
        speaker.Pitch = isKnown && Time.RealNow - latest.At < StillInMind && IsOfBattle(soundType) ? NextPitch() : 1;
        var promise = new SoundPromise(speaker);
        _latest[element] = new(Time.RealNow, promise);
        element.GetAudioClip(soundType, clip => promise.Play(clip, GroupOf(soundType), withFadeIn, loop));
        if (soundType == SoundType.BattlePriority)
            LockVolume();
        return promise;
    }

    /// <exception cref="NotSupportedException">Always: only music has tracks.</exception>
    public List<string> GetPlayingTracks() => throw new NotSupportedException("Only music has tracks");

    protected override void OnFrame()
    {
        for (var i = 0; i < _speakers.Count; i++)
            _speakers[i].Update();
        if (_isQuiet && Time.Now > _lastLockTime + _settings!.soundFadeDuration)
            UnlockVolume();
    }

    private void Init()
    {
        if (_settings != null)
            return;
        _settings = BattleSoundSettings.Load();
        SoundManager.SetSoundVolume(SoundType.BattlePrimary, _settings.defaultBattleVolume, saveToPrefs: false);
        SoundManager.SetSoundVolume(SoundType.BattlePriority, _settings.battlePriorityVolume, saveToPrefs: false);
    }

    /// <summary>Returns a free or new speaker, or for an important sound one that it interrupts. Returns null if there is none.</summary>
    private AudioSpeaker? ChooseSpeaker(Priority priority, SoundType soundType)
    {
        var speaker = _speakers.Find(s => !s.IsBusy);
        if (speaker == null && priority == Priority.High)
            speaker = _speakers.Find(s => s.Priority == Priority.Normal);
        if (speaker == null && _speakers.Count < _maxAudioSources)
            _speakers.Add(speaker = new(Owner, GroupOf(soundType), Priority.Normal));
        speaker?.Dispose();
        return speaker;
    }

    private static bool IsOfBattle(SoundType soundType) =>
        soundType is SoundType.BattleMaster or SoundType.BattlePrimary or SoundType.BattlePriority;

    private float NextPitch()
    {
        _pitchPlace = (_pitchPlace + PitchStep) % 1;
        return 1 + PitchRange * (2 * _pitchPlace - 1);
    }

    private MixerGroup? GroupOf(SoundType soundType) => soundType switch
    {
        SoundType.UiSound => _uiMixerGroup,
        SoundType.BattleMaster => _battleMasterGroup,
        SoundType.BattlePrimary => _battleMixerGroup,
        SoundType.BattlePriority => _battlePriorityGroup,
        _ => _audioMixerGroup,
    };

    private void LockVolume()
    {
        _lastLockTime = Time.Now;
        _isQuiet = true;
        FadeBattle(_settings!.battleFadedVolume);
    }

    private void UnlockVolume()
    {
        _isQuiet = false;
        FadeBattle(_settings!.defaultBattleVolume);
    }

    /// <summary>Uses real time, so that a slowed battle does not stretch the fade.</summary>
    private void FadeBattle(float volume)
    {
        _soundFadeTween?.Kill();
        _soundFadeTween = Tween.Float(
            () => SoundManager.GetSoundVolume(SoundType.BattlePrimary),
            v => SoundManager.SetSoundVolume(SoundType.BattlePrimary, v, saveToPrefs: false),
            volume,
            _settings!.soundFadeTweenTime).SetRealTime().SetTarget(this);
    }

    private readonly record struct Request(float At, SoundPromise Sound);
}
