namespace Tactorix.Ui.Effects.Trails;

/// <summary>The world that a place is meant in.</summary>
public enum CoordSpace
{
    /// <summary>That of the windows.</summary>
    Window = 0,

    /// <summary>That of the battle's board.</summary>
    Battle3D = 1,
}

/// <summary>How a volley of trails looks. Times are seconds.</summary>
public sealed class TrailPreset : SettingsAsset
{
    /// <summary>Paths to choose from: how far a trail swings to its left at each moment. The last key says how long it flies.</summary>
    public List<Curve> traectoryCurves { get; set; } = [];

    public Ease animationEase { get; set; } = Ease.Linear;

    public float startDelay { get; set; } = 0.1f;

    /// <summary>How long a trail stays where it has arrived.</summary>
    public float disappearDelay { get; set; }

    /// <summary>Takes the paths in turn, not by chance.</summary>
    public bool cycleCurves { get; set; }

    // Effects of the battle, by name; all but the trail itself may be empty.
    public string startEffect { get; set; } = "";
    public string trailEffect { get; set; } = "";
    public string reachDestinationEffect { get; set; } = "";

    public CoordSpace inputPointSpace { get; set; }
    public CoordSpace effectSpace { get; set; }
    public CoordSpace targetPointSpace { get; set; }

    /// <summary>Played when the last one has arrived.</summary>
    public string soundName { get; set; } = "";
    public float soundPlayDelay { get; set; }
}
