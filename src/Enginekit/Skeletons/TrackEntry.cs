namespace Enginekit;

/// <summary>One playing of an animation.</summary>
public sealed class TrackEntry
{
    private float _time;

    internal TrackEntry(SkeletonAnimationData animation, bool loop)
    {
        Animation = animation;
        Loop = loop;
        EndTime = animation.Duration;
    }

    /// <summary>Once: when an animation that doesn't loop reaches its end, or when the entry is replaced or cleared.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>At the end of each play through, before <see cref="End"/>.</summary>
    public event Action<TrackEntry>? Complete;

    public SkeletonAnimationData Animation { get; }
    public bool Loop { get; set; }

    /// <summary>Seconds since it began, all loops together. Setting it shows that pose at once; skipped events are not raised.</summary>
    public float Time
    {
        get => _time;
        set
        {
            _time = value;
            RoundStart = Loop && Animation.Duration > 0 ? MathF.Floor(value / Animation.Duration) * Animation.Duration : 0;
            Told = value - RoundStart;
            IsMoved = true;
        }
    }

    /// <summary>Where it ends when it doesn't loop.</summary>
    public float EndTime { get; set; }

    /// <summary>The time at which the present play through began.</summary>
    internal float RoundStart { get; set; }

    /// <summary>Events up to this time have been raised in this loop; below 0 at its beginning, so that an event at 0 is raised.</summary>
    internal float Told { get; set; } = -1;

    /// <summary>The time was set by code: nothing is mixed any more.</summary>
    internal bool IsMoved { get; private set; }

    internal bool HasEnded { get; set; }
    internal float MixDuration { get; init; }

    /// <summary>For a waiting entry: the time of the one before at which this one begins.</summary>
    internal float StartsAt { get; init; }

    /// <summary>The moment of the animation that is shown.</summary>
    internal float Moment => !Loop ? MathF.Min(Time, EndTime) : Animation.Duration > 0 ? Time % Animation.Duration : 0;

    internal void Advance(float dt) => _time += dt;

    internal Action<TrackEntry>? EndListeners => End;
    internal Action<TrackEntry>? CompleteListeners => Complete;

    internal void ForgetEnd() => End = null;

    internal void ForgetComplete() => Complete = null;
}
