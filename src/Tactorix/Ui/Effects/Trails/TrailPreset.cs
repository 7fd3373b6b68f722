namespace Tactorix.Ui.Effects.Trails;

/// <summary>The coordinate space of a position.</summary>
public enum CoordSpace
{
    /// <summary>The world of the window camera.</summary>
    Window = 0,

    /// <summary>The world of the battle camera.</summary>
    Battle3D = 1,
}

/// <summary>Describes a volley of trails. Times are in seconds.</summary>
public sealed class TrailPreset : SettingsAsset
{
    /// <summary>Possible paths: the offset to the left over time. The time of the last key is the flight time.</summary>
    public List<Curve> traectoryCurves { get; set; } = [];

    public Ease animationEase { get; set; } = Ease.Linear;

    public float startDelay { get; set; } = 0.1f;

    /// <summary>How long a trail stays at the destination.</summary>
    public float disappearDelay { get; set; }

    /// <summary>Uses the paths in order instead of at random.</summary>
    public bool cycleCurves { get; set; }

    // Names of battle effects. Only the trail effect is required.
    public string startEffect { get; set; } = "";
    public string trailEffect { get; set; } = "";
    public string reachDestinationEffect { get; set; } = "";

    public CoordSpace inputPointSpace { get; set; }
    public CoordSpace effectSpace { get; set; }
    public CoordSpace targetPointSpace { get; set; }

    /// <summary>An entry of "TrailSounds", played when the last trail has arrived.</summary>
    public string soundName { get; set; } = "";
    public float soundPlayDelay { get; set; }
}
