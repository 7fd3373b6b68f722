namespace Enginekit;

/// <summary>A film that is drawn instead of decoded: a blueprint that moves by itself from its first moment, and its sound.</summary>
public sealed class VideoClip : SettingsAsset
{
    [field: Data] public SceneItem Picture { get; set; } = null!;

    [field: Data] public AudioClip? Sound { get; set; }

    /// <summary>Seconds.</summary>
    [field: Data] public float Length { get; set; }
}
