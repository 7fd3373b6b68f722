namespace Tactorix.Assets.Sounds.Channels;

/// <summary>How loud the sounds of a battle are, and how they make room for the important ones. Volumes are 0 to 1.</summary>
public sealed class BattleSoundSettings : SettingsAsset
{
    public float defaultBattleVolume = 0.8f;
    public float battlePriorityVolume = 1;

    /// <summary>Seconds to get quieter, and louder again.</summary>
    public float soundFadeTweenTime = 0.2f;

    /// <summary>Seconds from the last important sound to the end of the quiet.</summary>
    public float soundFadeDuration = 1;

    public float battleFadedVolume = 0.35f;

    /// <summary>The settings from the content, or the defaults above.</summary>
    public static BattleSoundSettings Load() => Resources.Load<BattleSoundSettings>("BattleSoundSettings").Live() ?? new();
}
