using Tactorix.Config.Texts;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework;

/// <summary>Provides the widget toolkit with the game's settings and services. A component of the main scene.</summary>
public sealed class WdgtProjectDependencyResolver : WDGTDependencyResolver
{
    private readonly IWebGLInputSettings _webGlInputSettings = new WebGLInputSettings();

    public override (Transform? First, Transform? Second) GetInitialCorners() => default;

    public override List<Camera> GetAllCameras()
    {
        var cameras = new List<Camera>();
        SceneItem.FindNodes(cameras);
        return cameras;
    }

    public override bool ShouldResizeUi() => true;

    public override bool IsIphoneXOrNewer() => ApplicationExt.IsIphoneXOrNewer;

    public override ILocalization GetLocalization() => Localization.instance;

    public override ILocalizationFonts? GetLocalizationFonts() => LocalizationFonts.Instance;

    public override IAtlasHandler? GetAtlasHandler() => AtlasHandler.instance;

    public override IWebGLInputSettings GetWebGLInputSettings() => _webGlInputSettings;

    public void AddButtonEventListenerFunction(SceneItem button, Action onClick) =>
        ButtonEventListener.AddFunctionToButton(button, onClick);

    // The game has several cameras and roots, and binds its buttons and the back key itself: no blueprint may make the toolkit call these.
    public override Camera GetUICamera() => throw new NotImplementedException();

    public override UIRoot GetGUIRoot() => throw new NotImplementedException();

    public override void AddButtonClickFunction(SceneItem button, Action onClick) => throw new NotImplementedException();

    public override void AddButtonDownFunction(SceneItem button, Action onClick) => throw new NotImplementedException();

    public override void AddButtonUpFunction(SceneItem button, Action onClick) => throw new NotImplementedException();

    public override void AndroidAddFunctionToBackButton(Action action) => throw new NotImplementedException();

    public override void AndroidAddPopBackButtonFunction() => throw new NotImplementedException();
}

/// <summary>The game doesn't run in a browser.</summary>
public sealed class WebGLInputSettings : IWebGLInputSettings
{
    public bool Available() => false;

    public float GetScrollWheelFactor() => 0;

    public float GetScrollWheelFactorFb() => 0;
}
