/*
 * Gives the widget toolkit one place to reach what the game supplies, such as cameras, the UI
 * root, button hooks and localization. A concrete subclass sits in the scene as a component.
 * Instance finds it there and keeps it, and the static shortcuts for localization and fonts go
 * through Instance.
 */
namespace Enginekit;

/// <summary>What the widget toolkit asks of the game. One such component lives in the game's scene.</summary>
public abstract class WDGTDependencyResolver : SceneNode
{
    private static WDGTDependencyResolver? _instance;

    /// <summary>The first active one of the scene; null while there is none.</summary>
    public static WDGTDependencyResolver? Instance
    {
        get
        {
            // The scene is searched only when the kept resolver is gone; while none is found, each
            // read searches again.
            if (Gone(_instance))
                _instance = SceneItem.FindNode<WDGTDependencyResolver>();
            return _instance;
        }
    }

    /// <summary>
    /// Null both without a resolver and when the resolver has no localization to give.
    /// </summary>
    internal static ILocalization? Localization => Instance is { } found ? found.GetLocalization() : null;

    internal static ILocalizationFonts? Fonts => Instance is { } found ? found.GetLocalizationFonts() : null;

    public abstract (Transform? First, Transform? Second) GetInitialCorners();
    public abstract List<Camera> GetAllCameras();
    public abstract Camera GetUICamera();
    public abstract UIRoot GetGUIRoot();
    public abstract bool ShouldResizeUi();
    public abstract bool IsIphoneXOrNewer();
    public abstract void AddButtonClickFunction(SceneItem button, Action onClick);
    public abstract void AddButtonDownFunction(SceneItem button, Action onClick);
    public abstract void AddButtonUpFunction(SceneItem button, Action onClick);
    public abstract void AndroidAddFunctionToBackButton(Action action);
    public abstract void AndroidAddPopBackButtonFunction();
    public abstract ILocalization? GetLocalization();
    public abstract ILocalizationFonts? GetLocalizationFonts();
    public abstract IAtlasHandler? GetAtlasHandler();
    public abstract IWebGLInputSettings? GetWebGLInputSettings();
}
