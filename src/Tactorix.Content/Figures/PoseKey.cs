using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>How a movement arrives at a key. Without one it flows through, slowing down where it turns back.</summary>
internal enum Arrival
{
    Flow,

    /// <summary>Gathers speed up to the key: blows and falls.</summary>
    In,

    /// <summary>Begins at full speed and comes to rest: recoils.</summary>
    Out,

    /// <summary>Shoots past the key and swings back into it.</summary>
    Back,

    /// <summary>Waits, then jumps.</summary>
    Jump,

    /// <summary>At one speed all the way: what turns round and round.</summary>
    Steady,
}

/// <summary>The pose of one bone: turned clockwise in degrees, moved (y goes down, as in the drawings) and scaled.</summary>
/// <param name="IsAim">The turn is the direction in which the part points, clockwise from the right, independent of its parent.</param>
internal readonly record struct BonePose(float Turn, float X, float Y, float ScaleX, float ScaleY, bool IsAim)
{
    public static readonly BonePose Rest = new(0, 0, 0, 1, 1, false);
}

/// <summary>One moment of an animation. Bones that it doesn't name pass through it as their other keys say.</summary>
internal sealed record PoseKey(float At, Arrival Arrival, IReadOnlyDictionary<string, BonePose> Bones)
{
    public string? Event { get; init; }
    public bool? EyesOpen { get; init; }

    /// <summary>Parts that are seen from here on.</summary>
    public IReadOnlyList<string> Shows { get; init; } = [];

    public IReadOnlyList<string> Hides { get; init; } = [];
}

/// <summary>An animation for every figure of a kind.</summary>
internal sealed record PoseAnimation(string Name, Place Place, IReadOnlyList<PoseKey> Keys)
{
    /// <summary>Seconds that the keys reach over.</summary>
    public required float Round { get; init; }

    /// <summary>How often the keys are gone through in one animation, so that a blink needn't come with each breath.</summary>
    public int Rounds { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>It ends in its last keys, not at rest.</summary>
    public bool Holds { get; init; }

    /// <summary>When the eyes close for a moment.</summary>
    public IReadOnlyList<float> Blinks { get; init; } = [];

    public float Length => Round * Rounds;
}
