namespace Enginekit;

/// <summary>
/// Changes a value over time. A new tween plays by itself from the next tween phase on; one that is put into a
/// <see cref="Sequence"/> runs there only. It reads its start value when it starts, after its delay.
/// </summary>
public abstract partial class Tween
{
    /// <summary>Times are sums of floats: a hair below the end is the end.</summary>
    protected const float Rounding = 1e-5f;

    private const int Endless = -1;

    private Ease _ease;
    private Curve? _curve;
    private float _delay;
    private int _loops = 1, _loop;
    private bool _backAndForth, _realTime, _started, _finished;
    private double _elapsed, _clock;
    private SceneObject? _target;
    private bool _hasTarget;
    private Action? _onStart, _onComplete, _onKill;

    protected Tween()
    {
        _clock = Clock;
        Tweens.Add(this);
    }

    /// <summary>False once it has ended or was killed.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsPlaying { get; private set; } = true;

    /// <summary>Inside a sequence, which alone moves it.</summary>
    internal bool IsPart { get; private set; }

    /// <summary>The frame loop knows it.</summary>
    internal bool IsListed { get; set; }

    /// <summary>Seconds of one play through.</summary>
    protected internal abstract float Length { get; }

    /// <summary>Seconds from its making to its end; endless ones count one play through.</summary>
    internal float Span => _delay + Length * Math.Max(1, _loops);

    private double Clock => _realTime ? Time.ExactReal : Time.Exact;

    public Tween SetEase(Ease ease)
    {
        _ease = ease;
        _curve = null;
        return this;
    }

    /// <summary>Follows the curve from 0 to its last key, in place of an ease.</summary>
    public Tween SetEase(Curve curve)
    {
        _ease = Ease.INTERNAL_Custom;
        _curve = curve;
        return this;
    }

    public Tween SetDelay(float seconds)
    {
        _delay = MathF.Max(0, seconds);
        return this;
    }

    /// <summary>Plays <paramref name="n"/> times, or endlessly for -1. Optionally plays every second loop backwards.</summary>
    public Tween SetLoops(int n, bool backAndForth = false)
    {
        _loops = n < 0 ? Endless : Math.Max(1, n);
        _backAndForth = backAndForth;
        return this;
    }

    /// <summary>Ignores the time scale.</summary>
    public Tween SetRealTime()
    {
        _realTime = true;
        _clock = Clock;
        return this;
    }

    /// <summary>The tween is killed when this object is destroyed.</summary>
    public Tween SetTarget(SceneObject target)
    {
        _target = target;
        _hasTarget = true;
        return this;
    }

    /// <summary>Runs at the first step after the delay.</summary>
    public Tween OnStart(Action action)
    {
        _onStart += action;
        return this;
    }

    /// <summary>Runs at the end, not when killed.</summary>
    public Tween OnComplete(Action action)
    {
        _onComplete += action;
        return this;
    }

    /// <summary>Runs last, however the tween ends.</summary>
    public Tween OnKill(Action action)
    {
        _onKill += action;
        return this;
    }

    public void Play()
    {
        if (!IsPlaying)
            _clock = Clock;
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Goes back to the beginning, delay included, and plays; an ended one lives again.</summary>
    public void Restart()
    {
        if (!IsActive)
            Revive();
        MoveBackTo(0);
        _elapsed = 0;
        _clock = Clock;
        IsPlaying = true;
        Tweens.Add(this);
    }

    /// <summary>Stops it at its current value without calling <see cref="OnComplete"/>, or completes it first.</summary>
    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        else
            End();
    }

    /// <summary>Does the last step at once and ends.</summary>
    public void Complete()
    {
        if (!IsActive || _finished)
            return;
        Guarded(static t => t.MoveTo(double.PositiveInfinity));
        End();
    }

    /// <summary>The next step of a tween that no sequence moves.</summary>
    internal void Step()
    {
        if (_hasTarget && _target == null)
        {
            End();
            return;
        }
        if (!IsPlaying)
            return;
        var now = Clock;
        _elapsed += now - _clock;
        _clock = now;
        Guarded(static t => t.MoveTo(t._elapsed));
        if (_finished)
            End();
    }

    /// <summary>Advances the tween to a time in seconds, counted from its creation and including its delay. Never goes back.</summary>
    internal void MoveTo(double elapsed)
    {
        if (!IsActive || _finished || elapsed < _delay - Rounding || _hasTarget && _target == null)
            return;
        if (!_started)
        {
            _started = true;
            ReadStart();
            _onStart?.Invoke();
            if (!IsActive)
                return;
        }
        var (loop, time, ended) = Place(Math.Max(0, elapsed - _delay));
        for (; _loop < loop && IsActive; _loop++)
        {
            var back = IsBackwards(_loop);
            Show(back ? 0 : Length, back);
            if (!_backAndForth)
                Show(0, backwards: true);
        }
        if (!IsActive)
            return;
        Show(time, IsBackwards(loop));
        if (!ended || !IsActive)
            return;
        _finished = true;
        _onComplete?.Invoke();
    }

    /// <summary>Shows an earlier moment, without callbacks; from there it can run again.</summary>
    internal void MoveBackTo(double elapsed)
    {
        if (!_started || !IsActive || _hasTarget && _target == null)
            return;
        var (loop, time, ended) = elapsed > _delay ? Place(elapsed - _delay) : default;
        if (ended && _finished)
            return; // the end value is shown already
        _finished = false;
        _loop = loop;
        Show(time, backwards: true);
    }

    internal void ReviveAsPart() => Revive();

    internal void MakePart()
    {
        if (IsPart)
            throw new InvalidOperationException("A tween can be in one sequence only.");
        IsPart = true;
    }

    /// <summary>Called when nothing can follow: values stay, the last callback runs.</summary>
    internal virtual void End()
    {
        if (!IsActive)
            return;
        IsActive = IsPlaying = false;
        Guarded(static t => t._onKill?.Invoke());
    }

    protected virtual void Revive() => IsActive = true;

    protected abstract void ReadStart();

    /// <summary>Shows one moment of a play through, in seconds from its beginning.</summary>
    protected abstract void Show(float time, bool backwards);

    /// <summary>The share of the way after that share of the time.</summary>
    protected float Eased(float share) => _curve != null ? _curve.At(share * _curve.Length) : Easing.At(_ease, share);

    protected bool HasEase => _ease != Ease.Unset;

    private bool IsBackwards(int loop) => _backAndForth && loop % 2 == 1;

    private (int Loop, float Time, bool Ended) Place(double played)
    {
        var length = Length;
        if (_loops != Endless && played >= (double)length * _loops - Rounding || double.IsInfinity(played))
        {
            var last = _loops == Endless ? _loop : _loops - 1;
            return (last, IsBackwards(last) ? 0 : length, true);
        }
        if (length <= 0)
            return (0, 0, false);
        var loop = (int)(played / length);
        var time = (float)(played - (double)loop * length);
        return (loop, IsBackwards(loop) ? length - time : time, false);
    }

    private void Guarded(Action<Tween> work)
    {
        try
        {
            work(this);
        }
        catch (Exception e)
        {
            Log.Exception(e, _target);
            End();
        }
    }
}
