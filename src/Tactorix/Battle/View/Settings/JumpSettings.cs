namespace Tactorix.Battle.View.Settings;

/// <summary>Settings for units that jump over others.</summary>
public sealed class JumpSettings : SettingsAsset
{
    private static JumpSettings? _shared;

    /// <summary>Half of it is the height of a jump.</summary>
    public float heightMultiplier;

    public Ease animationEase;

    public static JumpSettings Shared
    {
        get
        {
            if (_shared == null)
                _shared = Resources.Load<JumpSettings>("Presets/JumpSettings") ?? new();
            return _shared;
        }
    }
}
