namespace Enginekit;

/// <summary>What one layer of an animator plays. At most one state of each layer plays at a time.</summary>
internal sealed class AnimatorLayer
{
    private float _called; // events up to here have had their turn

    public AnimatorState? State { get; private set; }
    public TrackSlot?[] Slots { get; private set; } = [];

    /// <summary>Seconds since the state began, all its loops together.</summary>
    public float Time { get; private set; }

    /// <summary>
    /// Incremented whenever a state is entered or dropped, so that code can check after a callback whether its state still plays.
    /// </summary>
    public int Run { get; private set; }

    /// <summary>Its end has been shown and followed up; its values are free again.</summary>
    public bool Ended { get; set; }

    /// <summary>It was entered at its end, so its end work is the caller's.</summary>
    public bool Jumped { get; private set; }

    public int EnteredIn { get; private set; }

    public void Enter(AnimatorState state, TrackSlot?[] slots, float share)
    {
        Drop();
        State = state;
        Slots = slots;
        Jumped = share >= 1 && !state.Loop;
        Time = state.Length * (state.Loop ? share - MathF.Floor(share) : Math.Clamp(share, 0, 1));
        _called = share > 0 ? Time : -1;
        EnteredIn = Enginekit.Time.Frame;
        Ended = false;
    }

    public void Drop()
    {
        State = null;
        Run++;
    }

    /// <summary>Goes on; gives the seconds that are left after the state's end, and -1 while it has not reached it.</summary>
    public float MoveOn(float dt)
    {
        var state = State!;
        Time += dt;
        if (state.Loop || Time < state.Length - 1e-5f)
            return -1;
        var left = MathF.Max(0, Time - state.Length);
        Time = state.Length;
        return left;
    }

    public void Pose()
    {
        var state = State!;
        var time = state.Loop && state.Length > 0 ? Time % state.Length : Time;
        for (var i = 0; i < Slots.Length; i++)
        {
            if (Slots[i] is { IsGone: false } slot)
                state.Tracks[i].Write(slot, time);
        }
    }

    /// <summary>Hands out each event that was passed since the last time, in order. At the end none may be left over.</summary>
    public void CallEvents(Animator animator, bool atEnd)
    {
        var (state, run, from) = (State!, Run, _called);
        var to = atEnd ? float.PositiveInfinity : Time;
        _called = Time;
        if (state.Events.Length == 0)
            return;
        var loops = state.Loop && state.Length > 0;
        var last = loops ? (int)(Time / state.Length) : 0;
        for (var loop = loops ? (int)(MathF.Max(0, from) / state.Length) : 0; loop <= last; loop++)
        {
            foreach (var e in state.Events)
            {
                var at = loop * state.Length + e.Time;
                if (at <= from || at > to)
                    continue;
                e.Call(animator);
                if (Run != run)
                    return;
            }
        }
    }
}
