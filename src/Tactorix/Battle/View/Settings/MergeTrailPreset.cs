namespace Tactorix.Battle.View.Settings;

/// <summary>When the parts of a merge are seen and heard. How its trails fly stands in the trail preset "merge".</summary>
public sealed class MergeTrailPreset : SettingsAsset
{
    private static MergeTrailPreset? _shared;

    /// <summary>From the merge to its sound.</summary>
    public float soundDelay = 0.5f;

    /// <summary>From the burst to the cheer.</summary>
    public float animateDelay = 0.5f;

    /// <summary>From the burst to the might that was gained.</summary>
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
