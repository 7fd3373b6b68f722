namespace Enginekit;

/// <summary>Plays animations on a skeleton. Listeners may set, add or clear animations at any time.</summary>
public sealed class AnimationState(AnimationStateData data)
{
    private readonly List<AnimationTrack> _tracks = [];

    public event Action<TrackEntry>? End;
    public event Action<TrackEntry>? Complete;

    /// <summary>An event of the animation, by its name.</summary>
    public event Action<TrackEntry, string>? Event;

    public AnimationStateData Data => data;
    public float TimeScale { get; set; } = 1;

    /// <summary>
    /// Replaces what plays on the track; the old entry ends inside the call. The figure passes from its present pose into the
    /// new one by the mix times, also when the track was cleared in between.
    /// </summary>
    /// <exception cref="ArgumentException">The skeleton has no such animation.</exception>
    public TrackEntry SetAnimation(int track, string name, bool loop)
    {
        var place = Track(track);
        place.Waiting.Clear();
        var entry = Make(place.Last, name, loop, 0);
        Begin(place, entry);
        return entry;
    }

    /// <summary>Plays it after the last one on the track: so many seconds after that one began, or, from 0 down, before its end.</summary>
    public TrackEntry AddAnimation(int track, string name, bool loop, float delay)
    {
        var place = Track(track);
        var last = place.Waiting.Count > 0 ? place.Waiting[^1] : place.Current;
        if (last == null)
            return SetAnimation(track, name, loop);
        var entry = Make(last, name, loop, delay > 0 ? delay : last.EndTime + delay);
        place.Waiting.Add(entry);
        return entry;
    }

    public TrackEntry? GetCurrent(int track) => track < _tracks.Count ? _tracks[track].Current : null;

    /// <summary>The figure keeps its pose.</summary>
    public void ClearTrack(int track)
    {
        if (track >= _tracks.Count)
            return;
        _tracks[track].Waiting.Clear();
        Begin(_tracks[track], null);
    }

    public void ClearTracks()
    {
        for (var i = 0; i < _tracks.Count; i++)
            ClearTrack(i);
    }

    /// <summary>Drops the end listeners of this state and of the track's current entry without calling them.</summary>
    public void RemoveEndListeners(int track)
    {
        End = null;
        GetCurrent(track)?.ForgetEnd();
    }

    public void RemoveCompleteListeners()
    {
        Complete = null;
        foreach (var track in _tracks)
            track.Current?.ForgetComplete();
    }

    public void Update(float dt)
    {
        for (var i = 0; i < _tracks.Count; i++)
            Advance(_tracks[i], dt * TimeScale);
    }

    /// <summary>Poses the skeleton's bones and slots; its world transforms are the caller's to update.</summary>
    public void Apply(Skeleton skeleton)
    {
        var first = true;
        foreach (var track in _tracks)
        {
            if (track.Current is not { } entry)
                continue;
            track.KeepPose(skeleton);
            if (first)
                skeleton.SetToSetupPose();
            first = false;
            entry.Animation.Apply(skeleton, entry.Moment);
            track.MixWithKeptPose(skeleton);
        }
    }

    private AnimationTrack Track(int index)
    {
        while (_tracks.Count <= index)
            _tracks.Add(new());
        return _tracks[index];
    }

    private TrackEntry Make(TrackEntry? before, string name, bool loop, float startsAt)
    {
        var animation = data.SkeletonData.FindAnimation(name)
            ?? throw new ArgumentException($"The skeleton {data.SkeletonData.Name} has no animation '{name}'.");
        return new(animation, loop) { StartsAt = startsAt, MixDuration = before == null ? 0 : data.GetMix(before.Animation.Name, name) };
    }

    private void Begin(AnimationTrack track, TrackEntry? entry)
    {
        var old = track.Current;
        track.Begin(entry);
        if (old != null)
            Finish(old);
    }

    private void Advance(AnimationTrack track, float dt)
    {
        while (track.Current is { } entry)
        {
            track.Advance(dt);
            Pass(track, entry);
            if (track.Current != entry || track.Waiting.Count == 0 || entry.Time < track.Waiting[0].StartsAt)
                return;
            var next = track.Waiting[0];
            track.Waiting.RemoveAt(0);
            dt = entry.Time - next.StartsAt; // the next one has what is left of the frame
            Begin(track, next);
            if (track.Current != next)
                return;
        }
    }

    /// <summary>Reports what an entry has passed since the last time, in order: events, ends of loops, the end.</summary>
    private void Pass(AnimationTrack track, TrackEntry entry)
    {
        var length = entry.Loop ? entry.Animation.Duration : float.PositiveInfinity;
        if (length <= 0)
            return;
        while (true)
        {
            var (after, now) = (entry.Told, entry.Time - entry.RoundStart);
            var isOver = now >= length;
            // First: listeners may set the time.
            (entry.RoundStart, entry.Told) = isOver ? (entry.RoundStart + length, -1) : (entry.RoundStart, now);
            if (!TellEvents(track, entry, after, isOver ? length : now) || !isOver)
                break;
            TellComplete(entry);
            if (track.Current != entry)
                return;
        }
        if (track.Current != entry || entry.Loop || entry.HasEnded || entry.Time < entry.EndTime)
            return;
        TellComplete(entry);
        Finish(entry);
    }

    /// <summary>False if a listener has replaced the entry.</summary>
    private bool TellEvents(AnimationTrack track, TrackEntry entry, float after, float upTo)
    {
        foreach (var (time, name) in entry.Animation.Events)
        {
            if (time <= after || time > upTo)
                continue;
            TellEvent(entry, name);
            if (track.Current != entry)
                return false;
        }
        return true;
    }

    private void TellComplete(TrackEntry entry)
    {
        Tell(entry.CompleteListeners, entry);
        Tell(Complete, entry);
    }

    /// <summary>Reports an entry's end, once.</summary>
    private void Finish(TrackEntry entry)
    {
        if (entry.HasEnded)
            return;
        entry.HasEnded = true;
        Tell(entry.EndListeners, entry);
        Tell(End, entry);
    }

    private void TellEvent(TrackEntry entry, string name)
    {
        try
        {
            Event?.Invoke(entry, name);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }

    private static void Tell(Action<TrackEntry>? listeners, TrackEntry entry)
    {
        try
        {
            listeners?.Invoke(entry);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
