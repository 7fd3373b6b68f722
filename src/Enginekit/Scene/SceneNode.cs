using System.Collections;

namespace Enginekit;

/// <summary>
/// A component of a <see cref="SceneItem"/>. The engine calls the On… operations; an exception in one is logged and stops nothing else.
/// </summary>
public abstract class SceneNode : SceneObject
{
    internal SceneItem Item = null!;
    internal NodeType Kind = null!;
    internal bool Created, Running, Started;
    internal bool Ending; // its end has begun: no callback can bring it back
    internal int Order; // of creation

    /// <summary>The members that this node's blueprint names; clones share the list.</summary>
    internal Member[] Named = [];
    private List<Routine>? _routines;
    [Data] private bool _enabled = true;

    public sealed override string Name
    {
        get => Item.Name;
        set => Item.Name = value;
    }

    public SceneItem Owner
    {
        get
        {
            MustLive();
            return Item;
        }
    }

    public Transform Transform
    {
        get
        {
            MustLive();
            return Item.Transform;
        }
    }

    /// <summary>The class of transform that the node needs; its item gets it together with the node.</summary>
    internal virtual Type? TransformType => null;

    /// <summary>Separate from the item's activity; both must be on for the node to run.</summary>
    public bool Enabled
    {
        get => _enabled && !IsDestroyed;
        set
        {
            MustLive();
            if (_enabled == value)
                return;
            _enabled = value;
            if (value)
                SwitchOn();
            else
                SwitchOff();
        }
    }

    /// <summary>Once, inside the call that makes the node or first activates its item.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    /// <summary>Once, before the first frame callback.</summary>
    protected virtual void OnStarted()
    {
    }

    protected virtual void OnFrame()
    {
    }

    protected virtual void OnLateFrame()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    /// <summary>Only for nodes that were created.</summary>
    protected virtual void OnDestroyed()
    {
    }

    protected virtual void OnAppFocusChanged(bool focused)
    {
    }

    protected virtual void OnAppPause(bool paused)
    {
    }

    protected virtual void OnAppQuit()
    {
    }

    protected virtual void OnDebugDraw()
    {
    }

    /// <summary>On a template, once, after its file was read.</summary>
    protected virtual void OnValidated()
    {
    }

    public T? Get<T>() where T : class => Owner.Get<T>();
    public T? GetInChildren<T>(bool inactive = false) where T : class => Owner.GetInChildren<T>(inactive);
    public T? GetInParents<T>() where T : class => Owner.GetInParents<T>();
    public void GetAllInChildren<T>(List<T> into, bool inactive) where T : class => Owner.GetAllInChildren(into, inactive);
    public void GetAllInParents<T>(List<T> into) where T : class => Owner.GetAllInParents(into);

    /// <summary>
    /// Runs the steps, the first one inside this call, until they end or this node is switched off or destroyed. While its item is being
    /// destroyed, none runs.
    /// </summary>
    public Routine RunRoutine(IEnumerator steps)
    {
        MustLive();
        var routine = new Routine(this, steps);
        if (!Item.ActiveInHierarchy)
        {
            if (!Item.IsDying)
                Log.Error($"A routine can't run on an inactive item: {Describe()}", this);
            return routine;
        }
        (_routines ??= []).Add(routine);
        routine.Begin();
        return routine;
    }

    public void StopRoutine(Routine? routine) => routine?.Stop();

    /// <summary>Stops all routines of this node, including those that others have started.</summary>
    public void StopRoutines()
    {
        while (_routines is { Count: > 0 } running)
        {
            var last = running[^1];
            running.RemoveAt(running.Count - 1);
            last.Stop();
        }
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    internal override string Describe() => $"{Item.Path} ({GetType().Name})";

    internal void Create()
    {
        if (Created || Ending || IsDestroyed)
            return;
        Created = true;
        FrameLoop.Register(this);
        Call(static n => n.OnCreated());
    }

    internal void SwitchOn()
    {
        if (!Created || Running || !_enabled || Ending || IsDestroyed || !Item.ActiveInHierarchy)
            return;
        Running = true;
        if (!Started)
            FrameLoop.WaitForStart(this);
        Call(static n => n.OnEnabled());
    }

    internal void SwitchOff()
    {
        if (Running)
        {
            Running = false;
            Call(static n => n.OnDisabled());
        }
        StopRoutines();
    }

    internal void Start()
    {
        if (Started || !Running)
            return;
        Started = true;
        Call(static n => n.OnStarted());
    }

    internal void Frame() => OnFrame();
    internal void LateFrame() => OnLateFrame();
    internal void AppFocusChanged(bool focused) => OnAppFocusChanged(focused);
    internal void AppPause(bool paused) => OnAppPause(paused);
    internal void AppQuit() => OnAppQuit();
    internal void DebugDraw() => OnDebugDraw();
    internal void Validated() => Call(static n => n.OnValidated());

    internal void DestroyedCallback()
    {
        Ending = true;
        if (!Created)
            return;
        Created = false; // once only
        FrameLoop.Unregister();
        Call(static n => n.OnDestroyed());
    }

    /// <summary>Destroys this component alone; its item lives on.</summary>
    internal override void DestroyCore()
    {
        if (this is Transform)
        {
            Log.Error($"A transform goes with its item only: {Describe()}", this);
            return;
        }
        if (Ending)
            return; // one of its callbacks destroys it again
        Ending = true;
        SwitchOff();
        DestroyedCallback();
        Item.Drop(this);
        MarkDestroyed();
        Release();
    }

    /// <summary>Exceptions are logged with the item's path, and not rethrown.</summary>
    internal void Call(Action<SceneNode> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}

/// <summary>Marks classes whose late callbacks run after all others, because they read positions that the others set.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunLastAttribute : Attribute;
