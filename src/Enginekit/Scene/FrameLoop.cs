/*
 * Drives each frame through a fixed order of phases. Run enters them one by one, calling the hooks
 * that On has added and the loop's own work: starts, frame callbacks, routines and destroys. Nodes
 * join the lists by Register and wait for their start by WaitForStart. Unregister only counts, and
 * Compact takes dead nodes out after the destroys, so no list shrinks while callbacks walk it.
 * Hooks and node callbacks that throw are logged and the others still run. All state is static
 * until Reset empties it.
 */
namespace Enginekit;

/// <summary>The steps of one frame, in their order. Everything that happens each frame has its place here.</summary>
public enum Phase
{
    /// <summary>Window events, the input snapshot, log entries of other threads.</summary>
    Platform,
    Clock,

    /// <summary>Focus and pause.</summary>
    AppEvents,

    /// <summary>Finished loads and their callbacks.</summary>
    Loads,

    /// <summary>Starts still due, then interface events: nothing is clicked before its start.</summary>
    Pointer,
    /// <summary>
    /// Starts what the pointer's hooks have created, so that it takes part in Frame at once.
    /// </summary>
    Starts,
    Frame,
    Routines,
    Tweens,
    Animators,
    Particles,
    Late,
    Destroys,
    Layout,
    Draw,
    /// <summary>
    /// Run only sets this as the current phase when a frame is over; its hooks run in TellQuit.
    /// </summary>
    Quit,
}

/// <summary>Runs the phases and knows every component that has been created.</summary>
internal static class FrameLoop
{
    /// <summary>
    /// Indexed by the phase's number, which works because the enum counts from 0 without gaps.
    /// </summary>
    private static readonly List<Action<float>>[] Hooks = [.. Enum.GetValues<Phase>().Select(_ => new List<Action<float>>())];
    /// <summary>
    /// Nodes holds every registered node; the others hold those whose kind has the callback, so a
    /// frame needn't ask all of them.
    /// </summary>
    private static readonly List<SceneNode> Nodes = [], Frames = [], Lates = [], LastLates = [], Apps = [], DebugDraws = [];
    /// <summary>
    /// RunStarts swaps these two, so a start can add to one while the other is being walked.
    /// </summary>
    private static List<SceneNode> _starts = [], _starting = [];
    private static int _created, _gone;

    public static Phase Current { get; private set; }

    /// <summary>Adds a folder's own work to a phase, after the work that is there; it is given the scaled seconds of the frame.</summary>
    public static void On(Phase phase, Action<float> work) => Hooks[(int)phase].Add(work);

    public static void Run(float dt)
    {
        Begin(Phase.Platform);
        Log.TellQueued();
        Begin(Phase.Clock);
        // The hooks of Platform and Clock have already run, so the delta they got dates from
        // before this step.
        Time.Advance(dt);
        Begin(Phase.AppEvents);
        Begin(Phase.Loads);
        Loading.FinishReady();
        // Set by hand, not by Begin, because the starts must come before this phase's hooks.
        Current = Phase.Pointer;
        RunStarts();
        Begin(Phase.Pointer);
        Begin(Phase.Starts);
        RunStarts();
        Begin(Phase.Frame);
        CallAll(Frames, static n => n.Frame());
        Begin(Phase.Routines);
        Routine.StepAll();
        Begin(Phase.Tweens);
        Begin(Phase.Animators);
        Begin(Phase.Particles);
        Begin(Phase.Late);
        CallAll(Lates, static n => n.LateFrame());
        CallAll(LastLates, static n => n.LateFrame());
        Begin(Phase.Destroys);
        Destroys.Run();
        Scenes.FinishUnloads();
        // Comes after both destroys and unloads, so that nodes lost in either leave the lists
        // within the same frame.
        Compact();
        Begin(Phase.Layout);
        Begin(Phase.Draw);
        Current = Phase.Quit;
    }

    public static void Register(SceneNode node)
    {
        // Numbers begin at 1 and only grow until Reset; RunStarts sorts by them.
        node.Order = ++_created;
        Nodes.Add(node);
        if (node.Kind.HasFrame)
            Frames.Add(node);
        if (node.Kind.HasLateFrame)
            (node.Kind.RunsLast ? LastLates : Lates).Add(node);
        if (node.Kind.HasApp)
            Apps.Add(node);
        if (node.Kind.HasDebugDraw)
            DebugDraws.Add(node);
    }

    public static void Unregister() => _gone++;

    public static void WaitForStart(SceneNode node) => _starts.Add(node);

    public static T? First<T>() where T : class
    {
        foreach (var node in Nodes)
        {
            if (node is T found && node.Created && node.Item.ActiveInHierarchy)
                return found;
        }
        return null;
    }

    /// <summary>
    /// Adds to the list without clearing it, in order of registration.
    /// </summary>
    public static void AllOf<T>(List<T> into) where T : class
    {
        foreach (var node in Nodes)
        {
            if (node is T found && node.Created && node.Item.ActiveInHierarchy)
                into.Add(found);
        }
    }

    public static void TellFocus(bool focused)
    {
        // The count is read anew each time, so a node that a callback registers is told as well.
        for (var i = 0; i < Apps.Count; i++)
            Guard(Apps[i], focused, static (n, on) => n.AppFocusChanged(on));
    }

    public static void TellPause(bool paused)
    {
        for (var i = 0; i < Apps.Count; i++)
            Guard(Apps[i], paused, static (n, on) => n.AppPause(on));
    }

    public static void TellQuit()
    {
        Current = Phase.Quit;
        for (var i = 0; i < Apps.Count; i++)
            Guard(Apps[i], true, static (n, _) => n.AppQuit());
        // Hooks come last, when the nodes have had their chance to react.
        RunHooks(Phase.Quit);
    }

    public static void DebugDraw()
    {
        for (var i = 0; i < DebugDraws.Count; i++)
        {
            if (DebugDraws[i].Running)
                Guard(DebugDraws[i], true, static (n, _) => n.DebugDraw());
        }
    }

    public static void Reset()
    {
        foreach (var hooks in Hooks)
            hooks.Clear();
        foreach (var list in (List<SceneNode>[])[Nodes, Frames, Lates, LastLates, Apps, DebugDraws, _starts, _starting])
            list.Clear();
        _created = _gone = 0;
        Current = Phase.Platform;
    }

    private static void Begin(Phase phase)
    {
        Current = phase;
        RunHooks(phase);
    }

    private static void RunHooks(Phase phase)
    {
        var hooks = Hooks[(int)phase];
        // Walked by index, because a hook may add another to the same phase; that one then runs in
        // this round too.
        for (var i = 0; i < hooks.Count; i++)
        {
            try
            {
                hooks[i](Time.Delta);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }

    /// <summary>Starts in creation order, again and again until none is left: a start may make more.</summary>
    private static void RunStarts()
    {
        while (_starts.Count > 0)
        {
            (_starts, _starting) = (_starting, _starts);
            // If nodes 1 and 2 wait and 1 creates 3 in its start, 3 goes to the other list and
            // starts in the next round, after 2.
            _starting.Sort(static (a, b) => a.Order.CompareTo(b.Order));
            foreach (var node in _starting)
                node.Start();
            _starting.Clear();
        }
    }

    private static void CallAll(List<SceneNode> nodes, Action<SceneNode> callback)
    {
        // The fixed count stays valid because nodes are only appended here; removal waits for
        // Compact.
        var count = nodes.Count; // what is made meanwhile has not started and waits for the next frame
        for (var i = 0; i < count; i++)
        {
            var node = nodes[i];
            if (!node.Running || !node.Started)
                continue;
            try
            {
                callback(node);
            }
            catch (Exception e)
            {
                Log.Exception(e, node);
            }
        }
    }

    private static void Guard(SceneNode node, bool on, Action<SceneNode, bool> callback)
    {
        // Unlike CallAll this doesn't ask for Started, so a node can be told of focus or pause
        // before its start.
        if (!node.Created || !node.Item.ActiveInHierarchy)
            return;
        try
        {
            callback(node, on);
        }
        catch (Exception e)
        {
            Log.Exception(e, node);
        }
    }

    private static void Compact()
    {
        // Most of the cost is the walk through six lists, which a frame without losses skips.
        if (_gone == 0)
            return;
        _gone = 0;
        foreach (var list in (ReadOnlySpan<List<SceneNode>>)[Nodes, Frames, Lates, LastLates, Apps, DebugDraws])
            list.RemoveAll(static n => !n.Created);
    }
}
