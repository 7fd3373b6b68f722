namespace Enginekit;

/// <summary>
/// Plays the states of a controller on its item: moves what their tracks name, calls operations on the item's components
/// when a state's time passes their events, and follows the transitions.
/// </summary>
public sealed class Animator : SceneNode, IChecked
{
    private readonly HashSet<int> _triggers = [], _bools = [];
    private AnimatorLayer[] _layers = [];
    private Dictionary<AnimatorState, TrackSlot?[]>? _slots;
    [Data] private AnimatorController? _controller;

    /// <summary>Can be changed at any time; everything moved so far keeps its value.</summary>
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            if (ReferenceEquals(_controller, value))
                return;
            _controller = value;
            _slots = null;
            _layers = [];
            if (!Running)
                return;
            EnterDefaults();
            FollowTransitions();
        }
    }

    [field: Data] public float Speed { get; set; } = 1;

    /// <summary>Continues where it was when it is enabled again, instead of restarting.</summary>
    [field: Data] public bool KeepStateOnDisable { get; set; }

    /// <summary>Ignores the time scale.</summary>
    [field: Data] public bool RealTime { get; set; }

    /// <summary>The number by which states, triggers and bools can be named.</summary>
    public static int Hash(string name)
    {
        var hash = 2166136261;
        foreach (var c in name)
            hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    /// <summary>
    /// Poses the state at once, even while disabled, and continues from there. <paramref name="time"/> is a share of its length;
    /// from 1 on the end is shown. Events before that time are skipped. Layer -1 is the first one that has the state.
    /// </summary>
    public void Play(int state, int layer = -1, float time = 0)
    {
        if (_controller.Live()?.Find(state, layer) is { } found)
            Enter(found, time);
        else
            Log.Warning($"{Describe()} has no such state to play", this);
    }

    public void Play(string state, int layer = -1, float time = 0)
    {
        if (_controller.Live()?.Find(Hash(state), layer) is { } found)
            Enter(found, time);
        else
            Log.Warning($"{Describe()} has no state '{state}' to play", this);
    }

    /// <summary>Starts a waiting transition immediately. Otherwise the trigger stays set until a transition uses it.</summary>
    public void SetTrigger(int id)
    {
        _triggers.Add(id);
        FollowTransitions();
    }

    public void SetTrigger(string name) => SetTrigger(Hash(name));
    public void ResetTrigger(int id) => _triggers.Remove(id);
    public void ResetTrigger(string name) => ResetTrigger(Hash(name));

    public void SetBool(int id, bool on)
    {
        if (on ? _bools.Add(id) : _bools.Remove(id))
            FollowTransitions();
    }

    public void SetBool(string name, bool on) => SetBool(Hash(name), on);

    /// <summary>What plays on the layer; empty while nothing does.</summary>
    public StateInfo Current(int layer) => layer < _layers.Length && _layers[layer].State is { } state
        ? new(state.Name, state.Hash, state.Length, state.Length > 0 ? _layers[layer].Time / state.Length : 1)
        : default;

    /// <summary>Restarts, after restoring every value that it has animated.</summary>
    public void Rebind()
    {
        foreach (var slot in (_slots?.Values ?? Enumerable.Empty<TrackSlot?[]>()).SelectMany(s => s).OfType<TrackSlot>().Distinct())
        {
            if (!slot.IsGone)
                slot.Restore();
        }
        Forget();
        _slots = null; // what a state moves may have been replaced
        if (Running)
            EnterDefaults();
    }

    /// <summary>Moves on by some seconds, with events and transitions, besides what each frame does.</summary>
    public void Advance(float dt)
    {
        for (var i = 0; i < _layers.Length; i++)
            Advance(_layers[i], dt);
    }

    /// <summary>The frame's own step. A state that this frame has entered has not used any of its time yet.</summary>
    internal void StepFrame()
    {
        var dt = (RealTime ? Time.RealDelta : Time.Delta) * Speed;
        for (var i = 0; i < _layers.Length && Running; i++)
            Advance(_layers[i], _layers[i].EnteredIn == Time.Frame ? 0 : dt);
    }

    void IChecked.Check(Action<string> refuse)
    {
        foreach (var state in _controller.Live()?.States ?? [])
        {
            foreach (var e in state.Events)
                e.Check(Item, refuse);
            Bind(state.Tracks, refuse);
        }
    }

    protected override void OnCreated() => Animators.Add(this);

    protected override void OnEnabled()
    {
        if (_layers.All(static l => l.State == null))
            EnterDefaults();
        FollowTransitions();
    }

    protected override void OnDisabled()
    {
        if (!KeepStateOnDisable)
            Forget();
    }

    protected override void OnDestroyed() => Animators.Remove();

    private void Forget()
    {
        _triggers.Clear();
        foreach (var layer in _layers)
            layer.Drop();
    }

    private void EnterDefaults()
    {
        for (var i = 0; i < (_controller.Live()?.LayerCount ?? 0); i++)
        {
            // Further layers are idle until they are played, unless they have a default state.
            if (_controller!.DefaultOf(i) is { } state && (i == 0 || state.IsDefault))
                Enter(state, 0);
        }
    }

    private void Enter(AnimatorState state, float share)
    {
        if (_slots == null)
            BindAll();
        var layer = _layers[state.Layer];
        var left = layer.State;
        layer.Enter(state, _slots![state], share);
        layer.Pose();
        left?.Behaviour?.OnExit(this, left.Hash); // last, because it may switch this animator off
    }

    private void Advance(AnimatorLayer layer, float dt)
    {
        while (layer is { State: { } state, Ended: false })
        {
            var (run, loops) = (layer.Run, LoopsOf(layer));
            dt = layer.MoveOn(dt);
            layer.Pose();
            if (layer.State == null)
                return; // a track has switched this item off
            layer.CallEvents(this, atEnd: dt >= 0);
            if (layer.Run != run || IsDestroyed)
                return;
            if (dt < 0)
            {
                if (LoopsOf(layer) != loops)
                    FollowTransitions(layer);
                return;
            }
            layer.Ended = true;
            if (state.DeactivateAtEnd && !layer.Jumped)
                Item.SetActive(false);
            if (layer.Run != run)
                return;
            if (!FollowTransitions(layer) && state.NextState is { } next)
                Enter(next, 0);
            if (dt == 0)
                return; // a chain of states without length takes a frame each, so that a circle of them ends
        }
    }

    private static int LoopsOf(AnimatorLayer layer) =>
        layer.State is { Loop: true, Length: > 0 } state ? (int)(layer.Time / state.Length) : 0;

    private void FollowTransitions()
    {
        for (var i = 0; i < _layers.Length && Running; i++)
            FollowTransitions(_layers[i]);
    }

    /// <summary>The state's own transitions are asked first; the first open one leads on.</summary>
    private bool FollowTransitions(AnimatorLayer layer)
    {
        var open = FindOpen(layer.State?.Transitions ?? [], layer) ?? FindOpen(_controller!.FromAnywhere, layer);
        if (open == null)
            return false;
        if (open.IsTrigger)
            _triggers.Remove(open.Parameter);
        Enter(open.Target!, 0);
        return true;
    }

    private Transition? FindOpen(IReadOnlyList<Transition> transitions, AnimatorLayer layer)
    {
        for (var i = 0; i < transitions.Count; i++)
        {
            var t = transitions[i];
            if (t.Target is not { } target || !ReferenceEquals(_layers[target.Layer], layer))
                continue;
            if (t.IsTrigger ? _triggers.Contains(t.Parameter) : _bools.Contains(t.Parameter) == t.Wanted && target != layer.State)
                return t;
        }
        return null;
    }

    /// <summary>Finds everything that any state moves before the first pose, so that <see cref="Rebind"/> knows how it was.</summary>
    private void BindAll()
    {
        var known = new Dictionary<(string, string), TrackSlot?>();
        _slots = [];
        foreach (var state in _controller!.States)
            _slots[state] = Bind(state.Tracks, text => Log.Warning($"{Describe()}: {text}", this), known);
        _layers = [.. Enumerable.Range(0, _controller.LayerCount).Select(_ => new AnimatorLayer())];
    }

    private TrackSlot?[] Bind(Track[] tracks, Action<string> refuse, Dictionary<(string, string), TrackSlot?>? known = null)
    {
        var slots = new TrackSlot?[tracks.Length];
        for (var i = 0; i < tracks.Length; i++)
        {
            var key = (tracks[i].Target.At, tracks[i].Target.Field);
            if (known != null && known.TryGetValue(key, out slots[i]))
                continue;
            try
            {
                slots[i] = tracks[i].Bind(Item);
            }
            catch (FormatException e)
            {
                refuse(e.Message);
            }
            known?.Add(key, slots[i]);
        }
        return slots;
    }
}
