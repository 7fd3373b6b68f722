namespace Tactorix.Foundation.FrameTimers;

public interface IExecuteManager
{
    void RunOnLastAwake(Action action);

    void RaiseLastAwake();
}

/// <summary>Gathers actions until one call runs them all, in their order.</summary>
public class ExecuteManager : IExecuteManager
{
    private readonly List<Action> _lastAwakeActions = [];

    public void RunOnLastAwake(Action action) => _lastAwakeActions.Add(action);

    /// <summary>An action that fails, or that adds another one, ends the run with an error and keeps the list.</summary>
    public void RaiseLastAwake()
    {
        foreach (var action in _lastAwakeActions)
            action();
        _lastAwakeActions.Clear();
    }
}

/// <summary>Lets a plain object follow the life of an item.</summary>
public class ScenicProxy : SceneNode
{
    public Action OnScenicStart { get; set; } = () => { };

    public Action OnScenicUpdate { get; set; } = () => { };

    public Action OnScenicDestroy { get; set; } = () => { };

    protected override void OnStarted() => OnScenicStart();

    protected override void OnFrame() => OnScenicUpdate();

    protected override void OnDestroyed() => OnScenicDestroy();
}

/// <summary>A plain object with the steps of a component.</summary>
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
