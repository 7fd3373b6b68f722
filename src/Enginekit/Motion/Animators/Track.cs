namespace Enginekit;

/// <summary>
/// The keys of one value in a state: an item by its path from the animator's item, and a member of one of its components.
/// </summary>
internal abstract class Track(TrackTarget target)
{
    public TrackTarget Target => target;

    /// <summary>
    /// Ties the track to one animator's tree and notes the value there; throws a <see cref="FormatException"/> if the tree lacks it.
    /// </summary>
    public abstract TrackSlot Bind(SceneItem animated);

    public abstract void Write(TrackSlot slot, float time);
}

/// <summary>A value that flows from key to key; each key's ease shapes the way to it.</summary>
internal sealed class SmoothTrack<T>(TrackTarget target, (float Time, T Value, Ease Ease)[] keys, Mixing<T> mixing) : Track(target)
    where T : struct
{
    public override TrackSlot Bind(SceneItem animated) => Target.Access<T>(animated);

    public override void Write(TrackSlot slot, float time) => ((TrackSlot<T>)slot).Write(At(time));

    private T At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (var i = 1; i < keys.Length; i++)
        {
            ref readonly var to = ref keys[i];
            if (time >= to.Time)
                continue;
            ref readonly var from = ref keys[i - 1];
            return mixing.Between(from.Value, to.Value, Easing.At(to.Ease, (time - from.Time) / (to.Time - from.Time)));
        }
        return keys[^1].Value;
    }
}

/// <summary>A value that jumps: names, switches, pictures.</summary>
internal sealed class StepTrack(TrackTarget target, (float Time, object? Value, Ease Ease)[] keys) : Track(target)
{
    public override TrackSlot Bind(SceneItem animated) => Target.AccessAny(animated);

    public override void Write(TrackSlot slot, float time)
    {
        var i = keys.Length - 1;
        while (i > 0 && time < keys[i].Time)
            i--;
        ((TrackSlot<object?>)slot).Write(keys[i].Value);
    }
}
