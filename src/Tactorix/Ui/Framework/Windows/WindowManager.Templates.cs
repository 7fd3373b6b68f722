namespace Tactorix.Ui.Framework.Windows;

// Windows are created from their templates at their first use, or preloaded.
public sealed partial class WindowManager
{
    private const string TemplateFolder = "Blueprints/Windows/";

    private static readonly string[] windowsToPreload =
    [
        "MainWindow", "BankWindow", "BankRewardWindow", "BattlefieldWindow", "BattleShopWindow",
    ];

    /// <summary>Windows that wait for <see cref="ShowAllDelayedWindows"/>; each calls back when it is shown.</summary>
    public static Dictionary<string, Action<Action>> TempDelayedWindows { get; } = [];

    public static bool windowsDelayed { get; private set; }

    /// <summary>Makes the windows that the player meets first, as far as the game has them.</summary>
    public static void PreloadStartWindows()
    {
        foreach (var name in windowsToPreload)
        {
            if (GetWindowPref(name) != null)
                instance.PreloadWindow(name);
        }
    }

    /// <summary>Whether the game has a window of that name.</summary>
    public static bool CanMake(string windowName) =>
        WindowLoader.GetWindowPref(windowName) != null || Resources.HasBlueprint(TemplateFolder + windowName);

    /// <summary>Takes a window out of memory unless it is shown.</summary>
    public static void TryUnloadWindow(string windowName) => instance.Unload(windowName);

    public static void SetNewWindowsDelayed(bool delayed = true) => windowsDelayed = delayed;

    /// <param name="onComplete">Runs when all of them are shown, at once if there are none.</param>
    public static void ShowAllDelayedWindows(Action? onComplete)
    {
        var left = TempDelayedWindows.Count;
        if (left < 1)
        {
            onComplete?.Invoke();
            return;
        }
        var shows = TempDelayedWindows.Values.ToList();
        TempDelayedWindows.Clear();
        foreach (var show in shows)
        {
            show(() =>
            {
                if (--left == 0)
                    onComplete?.Invoke();
            });
        }
    }

    /// <summary>Makes a window, hidden, unless it is there.</summary>
    /// <exception cref="ArgumentNullException">There is no such template.</exception>
    public void PreloadWindow(string new_window_name)
    {
        if (HasWindowInStack(new_window_name))
            return;
        var template = GetWindowPref(new_window_name).Live() ?? throw new ArgumentNullException($"Cant find window {new_window_name}");
        Make(new_window_name, template);
    }

    /// <summary>The window of that class, made if needed. Null if another class has its name.</summary>
    /// <exception cref="ArgumentNullException">There is no such template.</exception>
    public T? LoadWindow<T>()
        where T : WindowScriptCore<T>
    {
        var name = WindowScriptCore<T>.NAME;
        if (!HasWindowInStack(name))
        {
            PreloadWindow(name);
            WindowScriptCore<T>.SetAsInstantiated();
        }
        return _windows[name] as T;
    }

    /// <summary>A window by its name alone, made if needed. Null, with an error in the log, while the game has no such window.</summary>
    public WindowScript? FindWindow(string name)
    {
        if (HasWindowInStack(name))
            return _windows[name];
        if (GetWindowPref(name).Live() is not { } template)
        {
            Log.Error($"There is no window {name}");
            return null;
        }
        return Make(name, template);
    }

    /// <summary>Unloads all hidden windows, for a restart, and drops their pending callbacks.</summary>
    public void UnloadAllWindows()
    {
        foreach (var name in Registry.Keys.ToList())
            Unload(name, tellsEnd: false);
    }

    public void UnloadWindowsBeforeFight()
    {
        foreach (var (name, window) in Registry.ToList())
        {
            if (window.unloadBeforeFight)
                Unload(name);
        }
    }

    private static SceneItem? GetWindowPref(string name) =>
        WindowLoader.GetWindowPref(name).Live() ?? Resources.Load<SceneItem>(TemplateFolder + name);

    private WindowScript Make(string name, SceneItem template)
    {
        if (template.Get<WindowScript>() is not { } plan)
            throw new ArgumentException($"The template of {name} has no window on it");
        var isCanvas = plan.UIType == WindowType.CNVS;
        var item = Blueprint.Clone(template, isCanvas ? cnvsRoot : Transform, keepWorld: !isCanvas);
        item.Name = name;
        var window = item.Get<WindowScript>()!;
        _windows.Add(name, window);
        item.SetActive(false);
        window.isShown = false;
        return window;
    }

    /// <param name="tellsEnd">If the window is being hidden, runs its hide callbacks now, because they can't run later.</param>
    private void Unload(string name, bool tellsEnd = true)
    {
        if (!Registry.TryGetValue(name, out var window) || window.isShown)
            return;
        if (tellsEnd && window.isAnimating)
            window.OnHidden();
        RemoveLocker(window);
        if (Coming.Remove(window, out var shown))
            shown.Reject();
        window.Dispose();
        if (window != null)
        {
            window.Owner.SetActive(false); // it may still be fading, and its next frame would miss the services that a restart has removed
            Destroy(window.Owner);
        }
        _windows.Remove(name);
        OnWindowUnloaded?.Invoke(name);
    }
}
