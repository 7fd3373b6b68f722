namespace Tactorix.Foundation.Async;

/// <summary>The layers of the interface, each with a root and a camera of its own.</summary>
public enum LayerName
{
    LoadingLayer = 0,
    WindowLayer = 1,
    Error = 2,
    GUI = 3,
}

// The roots of the interface, which the main scene's file hands over.
public partial class Initializer
{
    private static Camera? _uiCamera;

    private UIRoot _loadingRoot = null!;
    private UIRoot _windowRoot = null!;
    private UIRoot _errorRoot = null!;
    private UIRoot _guiRoot = null!;

    private Dictionary<LayerName, UIRoot>? _rootDict;
    private List<Camera>? _allCameras;

    /// <summary>The camera of the windows.</summary>
    public static Camera? UiCamera
    {
        get
        {
            if (_uiCamera == null && SceneItem.Find("UI_Camera") is { } item)
                _uiCamera = item.Get<Camera>();
            return _uiCamera;
        }
    }

    public IReadOnlyDictionary<LayerName, UIRoot> RootDict => _rootDict ??= new()
    {
        [LayerName.LoadingLayer] = _loadingRoot,
        [LayerName.WindowLayer] = _windowRoot,
        [LayerName.Error] = _errorRoot,
        [LayerName.GUI] = _guiRoot,
    };

    /// <summary>The cameras of the roots, in the order of the layers.</summary>
    public IReadOnlyList<Camera> AllCameras => _allCameras ??= [.. RootDict.Values.Select(root => root.Camera!)];

    /// <summary>Fails when the main scene has no such root.</summary>
    public static UIRoot GetUIRoot(LayerName rootLayer) =>
        instance.RootDict.TryGetValue(rootLayer, out var root) && root != null
            ? root
            : throw new InvalidOperationException($"GetUIRoot. cant find root for {rootLayer}");

    /// <summary>Shows or hides a whole layer.</summary>
    public static void SetUIRootActive(LayerName rootLayer, bool active) => GetUIRoot(rootLayer).Owner.SetActive(active);
}
