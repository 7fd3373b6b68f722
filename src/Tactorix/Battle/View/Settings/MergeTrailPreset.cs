namespace Tactorix.Battle.View.Settings;

/// <summary>Timings of the merge effects. The flight itself is defined in the trail preset "merge".</summary>
public sealed class MergeTrailPreset : SettingsAsset
{
    private static MergeTrailPreset? _shared;

    /// <summary>Delay between the merge and its sound.</summary>
    public float soundDelay = 0.5f;

    /// <summary>Delay between the burst and the victory animation.</summary>
    public float animateDelay = 0.5f;

    /// <summary>Delay between the burst and the label with the gained might.</summary>
    public float animateBuffDelay = 0.5f;

    public static MergeTrailPreset Shared
    {
        get
        {
            if (_shared == null)
                _shared = Resources.Load<MergeTrailPreset>("Presets/MergeTrailPreset") ?? new();
            return _shared;
        }
    }
}
