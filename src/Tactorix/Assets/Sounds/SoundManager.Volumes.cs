namespace Tactorix.Assets.Sounds;

// How loud each type of sound is: in the mixer, and as the player has set it. Volumes are 0 to 1.
public sealed partial class SoundManager
{
    public const float DEFAULT_VOLUME = 0.75f;

    private const float Silence = -80, Inaudible = -50; // decibels

    /// <summary>The volumes that the player sets. SfxMaster must be last, because setting it also changes the ambience.</summary>
    public static readonly IReadOnlyList<SoundType> SoundsInPrefs =
    [
        SoundType.Music, SoundType.Ambient, SoundType.UiSound, SoundType.SfxMaster,
    ];

    public static bool IsInited { get; private set; }

    /// <summary>Applies the player's stored volumes. Only the first call has an effect.</summary>
    public static void Init()
    {
        if (IsInited)
            return;
        IsInited = true;
        RestoreVolumeFromPrefs(forceEnable: false);
    }

    /// <param name="saveToPrefs">Stores the volume for the next start.</param>
    public static void SetSoundVolume(SoundType type, float volume, bool saveToPrefs)
    {
        if (Instance != null)
            Instance._mixer.SetFloat(ParameterOf(type), volume <= 0 ? Silence : 20 * MathF.Log10(volume));
        if (type == SoundType.SfxMaster)
            SetSoundVolume(SoundType.Ambient, MathF.Min(volume, 1), saveToPrefs);
        if (!saveToPrefs)
            return;
        Preferences.SetFloat(KeyOf(type), volume);
        Preferences.Save();
    }

    public static float GetSoundVolume(SoundType type) =>
        Instance != null && Instance._mixer.GetFloat(ParameterOf(type), out var level) && level >= Inaudible
            ? MathF.Pow(10, level / 20)
            : 0;

    /// <param name="forceEnable">Makes muted types audible again until the next start.</param>
    public static void RestoreVolumeFromPrefs(bool forceEnable)
    {
        foreach (var type in SoundsInPrefs)
        {
            if (!Preferences.Has(KeyOf(type)))
            {
                Preferences.SetFloat(KeyOf(type), DEFAULT_VOLUME);
                Preferences.Save();
            }
            var volume = Preferences.GetFloat(KeyOf(type), DEFAULT_VOLUME);
            SetSoundVolume(type, forceEnable && volume <= 0 ? DEFAULT_VOLUME : volume, saveToPrefs: false);
        }
    }

    public static void RestoreDefaultVolume()
    {
        foreach (var type in SoundsInPrefs)
            SetSoundVolume(type, DEFAULT_VOLUME, saveToPrefs: true);
    }

    private static string KeyOf(SoundType type) => $"STROVAN_{type}_VOLUME";

    private static string ParameterOf(SoundType type) => type switch
    {
        SoundType.Music => "MusicVolume",
        SoundType.Ambient => "AmbientVolume",
        SoundType.BattlePrimary => "BattleVolume",
        SoundType.UiSound => "UIVolume",
        SoundType.SfxMaster => "SFXVolume",
        SoundType.BattlePriority => "BattlePriorityVolume",
        SoundType.BattleMaster => "BattleMasterVolume",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Unsupported SoundType"),
    };
}
