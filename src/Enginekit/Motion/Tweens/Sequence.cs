/*
 * Plays tweens and callbacks as parts of one time line. The building methods put each part into a
 * list sorted by start time and keep the length up to date. Show turns the sequence's time into a
 * part's own by subtracting its start, and walks the list up when time goes forwards and down when
 * it goes backwards.
 */
namespace Enginekit;

/// <summary>Tweens and calls on one time line. An empty one ends in the next tween phase.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> _parts = []; // by their time, equal ones in order of their adding
    private float _length, _last;

    protected internal override float Length => _length;

    /// <summary>Adds it at the end.</summary>
    public Sequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Begins together with what was added last.</summary>
    public Sequence Join(Tween tween) => Insert(_last, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.MakePart();
        Add(at, tween, null);
        _length = MathF.Max(_length, at + tween.Span);
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        // A Join after this begins together with the interval, not after it.
        _last = _length;
        _length += seconds;
        return this;
    }

    public Sequence PrependInterval(float seconds)
    {
        // The same shift for all parts keeps the list sorted.
        foreach (var part in _parts)
            part.At += seconds;
        _length += seconds;
        return this;
    }

    public Sequence AppendCallback(Action action) => InsertCallback(_length, action);

    /// <summary>Calls run on the way forwards only.</summary>
    public Sequence InsertCallback(float at, Action action)
    {
        Add(at, null, action);
        _length = MathF.Max(_length, at);
        return this;
    }

    internal override void End()
    {
        if (!IsActive)
            return;
        base.End();
        foreach (var part in _parts)
            part.Tween?.End();
    }

    protected override void Revive()
    {
        base.Revive();
        foreach (var part in _parts)
            part.Tween?.ReviveAsPart();
    }

    protected override void ReadStart()
    {
    }

    protected override void Show(float time, bool backwards)
    {
        // The ease bends the time line as a whole; a length of 0 is left out, as the share would
        // divide by zero.
        if (HasEase && _length > 0)
            time = Eased(time / _length) * _length;
        if (backwards)
            ShowBackwards(time);
        else
            ShowForwards(time);
    }

    private void ShowForwards(float time)
    {
        // IsActive is asked in each round because a callback or tween may end the sequence.
        for (var i = 0; i < _parts.Count && IsActive; i++)
        {
            var part = _parts[i];
            if (part.At > time + Rounding)
                break;
            if (part.Tween is { } tween)
            {
                tween.MoveTo(time - part.At);
            }
            else if (!part.Called)
            {
                part.Called = true;
                part.Action!();
            }
        }
    }

    private void ShowBackwards(float time)
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            var part = _parts[i];
            // Going back to 1.5 clears a call placed at 2, so it runs again on the next way
            // forwards; one placed at 1 stays called.
            part.Called &= part.At < time;
            part.Tween?.MoveBackTo(time - part.At);
        }
    }

    private void Add(float at, Tween? tween, Action? action)
    {
        // Steps back only over later parts: with parts at 0, 1 and 1, a new one at 1 goes last and
        // one at 0.5 goes second.
        var place = _parts.Count;
        while (place > 0 && _parts[place - 1].At > at)
            place--;
        _parts.Insert(place, new(at, tween, action));
        _last = at;
    }

    private sealed class Part(float at, Tween? tween, Action? action)
    {
        public float At = at;
        public bool Called;
        public readonly Tween? Tween = tween;
        public readonly Action? Action = action;
    }
}
