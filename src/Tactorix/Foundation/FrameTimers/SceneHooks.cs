namespace Tactorix.Foundation.FrameTimers;

public interface IExecuteManager
{
    void RunOnLastAwake(Action action);

    void RaiseLastAwake();
}

/// <summary>Collects actions until one call runs them all, in order.</summary>
/// <remarks>Not used yet. For changes that must wait for one moment.</remarks>
public class ExecuteManager : IExecuteManager
{
    private readonly List<Action> _lastAwakeActions = [];

    public void RunOnLastAwake(Action action) => _lastAwakeActions.Add(action);

    /// <summary>If an action throws or adds another one, the call throws and the list is kept.</summary>
    public void RaiseLastAwake()
    {
        foreach (var action in _lastAwakeActions)
            action();
        _lastAwakeActions.Clear();
    }
}

/// <summary>Forwards the start, frame and destroy callbacks of its item to actions.</summary>
/// <remarks>Not used yet. For plain objects that need frames; see the next class.</remarks>
public class ScenicProxy : SceneNode
{
    public Action OnScenicStart { get; set; } = () => { };

    public Action OnScenicUpdate { get; set; } = () => { };

    public Action OnScenicDestroy { get; set; } = () => { };

    protected override void OnStarted() => OnScenicStart();

    protected override void OnFrame() => OnScenicUpdate();

    protected override void OnDestroyed() => OnScenicDestroy();
}

/// <summary>A plain object with the callbacks of a component.</summary>
public abstract class ScenicBase
{
    public virtual void Start()
    {
    }

    public virtual void Update()
    {
    }
}

/// <summary>Distinguishes the first call from all later ones.</summary>
public struct Awaker
{
    private bool _isAwaked;

    /// <summary>False when read for the first time, true from then on.</summary>
    public bool IsAwaked
    {
        get
        {
            var before = _isAwaked;
            _isAwaked = true;
            return before;
        }
    }
}
