namespace Tactorix.Ui.Effects.Trails;

/// <summary>The world in which a point is meant.</summary>
public enum CoordSpace
{
    /// <summary>That of the windows.</summary>
    Window = 0,

    /// <summary>That of the board.</summary>
    Battle3D = 1,
}

/// <summary>How a volley of trails looks.</summary>
public sealed class TrailPreset : SettingsAsset
{
    /// <summary>Each bends a way: the distance aside from the straight line by the time of the flight, whose length is the last key's.</summary>
    public List<Curve> traectoryCurves = [];

    public Ease animationEase = Ease.Linear;
    public float startDelay = 0.1f;

    /// <summary>Seconds that a trail stays where it has arrived.</summary>
    public float disappearDelay;

    /// <summary>Takes the curves one after another instead of by chance.</summary>
    public bool cycleCurves;

    /// <summary>At each start; may be empty.</summary>
    public string startEffect = "";

    public string trailEffect = "";

    /// <summary>Where the trails end, when the last one arrives; may be empty.</summary>
    public string reachDestinationEffect = "";

    public CoordSpace inputPointSpace = CoordSpace.Window;
    public CoordSpace effectSpace = CoordSpace.Window;
    public CoordSpace targetPointSpace = CoordSpace.Window;
    public string soundName = "";
    public float soundPlayDelay;
}
