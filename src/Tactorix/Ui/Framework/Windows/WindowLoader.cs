namespace Tactorix.Ui.Framework.Windows;

/// <summary>Brings the templates of windows that belong to a scene; all others are loaded from the resources.</summary>
public sealed class WindowLoader : SceneNode
{
    private readonly Dictionary<string, SceneItem> _loadWindows = [];

    private bool _inited;

    public static WindowLoader? instance { get; private set; }

    /// <summary>The templates are known.</summary>
    public static bool isDone { get; private set; }

    public static float Progress => instance.Live()?.progress ?? 0;

    /// <summary>From the scene's file, as is <see cref="progress"/>.</summary>
    public List<SceneItem> PreloadWindows { get; set; } = [];

    public float progress { get; set; }

    public static bool HasLoadedWindowBlueprint(string name) => instance != null && instance._loadWindows.ContainsKey(name);

    public static SceneItem? GetWindowPref(string name) => HasLoadedWindowBlueprint(name) ? instance!._loadWindows[name] : null;

    public void InitRequests()
    {
        if (_inited)
            return;
        _inited = true;
        foreach (var template in PreloadWindows)
        {
            if (template != null)
                _loadWindows.TryAdd(template.Name, template);
        }
        isDone = true;
    }

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed() => isDone = false;
}
