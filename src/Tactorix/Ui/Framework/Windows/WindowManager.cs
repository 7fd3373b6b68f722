namespace Tactorix.Ui.Framework.Windows;

/// <summary>
/// Shows, hides and stacks the windows of the game, each known by the name of its class: <see cref="ShowWindow"/> and
/// <see cref="HideWindow"/>. One component of the main scene.
/// </summary>
public sealed partial class WindowManager : SceneNode
{
    private const int WindowLayers = 1 << 14;

    private static WindowManager? _instance;

    // In the order of their coming, which decides between windows of equal depth.
    private readonly OrderedDictionary<string, WindowScript> _windows = [];
    private bool _knowsChildren;

    /// <summary>Raised with the name of a window that has been unloaded.</summary>
    public static event Action<string>? OnWindowUnloaded;

    public static WindowManager instance
    {
        get
        {
            if (_instance == null)
                _instance = SceneItem.FindNode<WindowManager>();
            return _instance != null ? _instance : throw new InvalidOperationException("There is no window manager in the loaded scenes");
        }
    }

    /// <summary>The camera that draws the windows.</summary>
    public Camera windowCamera { get; set; } = null!;

    /// <summary>Above all windows of the canvas toolkit.</summary>
    public Transform cnvsRoot { get; set; } = null!;

    /// <summary>The layer over the windows.</summary>
    public Transform guiRoot { get; set; } = null!;

    /// <summary>All windows that have been made, by name.</summary>
    public IReadOnlyDictionary<string, WindowScript> windows => Registry;

    private OrderedDictionary<string, WindowScript> Registry
    {
        get
        {
            if (!_knowsChildren)
                RegisterChildren();
            foreach (var window in _windows.Values)
            {
                if (window != null)
                    continue;
                DropDestroyed();
                break;
            }
            return _windows;
        }
    }

    public bool HasWindowInStack(string windowName) => Registry.ContainsKey(windowName);

    public bool IsWindowShown(string windowName) => Registry.TryGetValue(windowName, out var window) && window.isShown;

    protected override void OnStarted()
    {
        windowCamera.CullingMask = WindowLayers;
        PointerDispatch.IgnoresPress = item =>
            _tutorials.Value?.TakesPress(item) == true || item.Live()?.GetInParents<WindowScript>().Live()?.IgnoresPress() == true;
    }

    protected override void OnFrame()
    {
        ReleaseOldLockers();
        CheckHearing();
        CheckOrientation();
        if (Input.KeyDown(Key.Tab) && TopOpenedWindow().Live() is { } top)
            TextFocus.GoOn(top.Owner);
    }

    /// <summary>Also clears the static state when the scene ends.</summary>
    protected override void OnDestroyed()
    {
        OnWindowUnloaded = null;
        TempHiddenWindows.Clear();
        TempDelayedWindows.Clear();
        Coming.Clear();
        windowsBlocked = windowsDelayed = WidgetTools.IgnoreAllEvents = false;
        foreach (var locker in ButtonLockers.ToList())
            RemoveLocker(locker.Window);
    }

    /// <summary>Registers the windows that the scene contains from the beginning.</summary>
    private void RegisterChildren()
    {
        _knowsChildren = true; // not again: unloaded windows stay in the scene until the end of their last frame
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform[i].Get<WindowScript>() is { } window)
                _windows.TryAdd(window.GetType().Name, window);
        }
    }

    private void DropDestroyed()
    {
        foreach (var (name, window) in _windows.ToList())
        {
            if (window != null)
                continue;
            Log.Error($"[WindowManager] {name} is null!!!");
            _windows.Remove(name);
        }
    }
}
