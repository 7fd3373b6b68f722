/*
 * Builds the scene in which the window tests run. The constructor first writes the templates into
 * the content folder and then places the fade, the manager with its roots, camera and event
 * systems, and a tutorial controller that records triggers. Derived tests open windows with Open
 * and read the result through Stack and Told. The small window classes at the end differ in their
 * base class and in the settings their templates give them.
 */
using Tactorix.Battle.View.Gestures;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tests.Ui.Framework.Windows;

/// <summary>A small main scene with the window manager and templates for the windows below.</summary>
public abstract class WindowTest : GameTest
{
    protected WindowTest()
    {
        // The events at the end of Show and Hide call OnShown and OnHidden, through which a window
        // learns that its animation is over. Each event time equals the length of its state; keep
        // them equal when changing one.
        WriteAsset("Animators/Window", """
            <asset type="AnimatorController">
              <on trigger="ShowTrigger" go="Show"/><on trigger="HideTrigger" go="Hide"/>
              <state name="Hidden" default="true"/>
              <state name="Show" length="0.25"><event t="0.25" call="OnShown"/></state>
              <state name="Hide" length="0.15"><event t="0.15" call="OnHidden"/></state>
            </asset>
            """);
        WriteWindow<PlainWindow>();
        WriteWindow<SolidWindow>("hasSolidBg='true'");
        WriteWindow<SlowWindow>(
            "_windowAnimator='@SlowWindow' lockButtonsOnHide='true'",
            "<node type='Animator' Controller='res:Animators/Window' KeepStateOnDisable='true'/>");
        // An animator without a controller never sends the closing event, which makes this window
        // the stuck one.
        WriteWindow<StuckWindow>("_windowAnimator='@StuckWindow'", "<node type='Animator'/>");
        WriteWindow<PaperWindow>("unloadAfterHide='true'", panel: "Canvas");
        Place<Initializer>();
        Place<MonsterActionListener>();
        MonsterActionListener.SetMonsterActionsEnabled(true);
        var fade = Place<FadeManager>();
        fade.FadeSprite = new SceneItem("Dark", fade.Owner).Add<SpriteWidget>();
        FadeManager.HideFade();
        Manager = Place<WindowManager>();
        Manager.windowCamera = new SceneItem("UI_Camera") { Tag = "MainCamera" }.Add<Camera>();
        Manager.cnvsRoot = new SceneItem("Canvases").Add<Canvas>().Owner.Transform;
        Manager.guiRoot = new SceneItem("Gui").Transform;
        Manager.wdgtEventSystems = [Manager.windowCamera.Owner.Add<WidgetEventCamera>()];
        Manager.cnvsEventSystems = [Manager.windowCamera.Owner.Add<EventSystem>()];
        Locator.Register<ITutorialController>(new Tutorials(Told));
        // One frame lets the placed components start before a test uses them.
        Frames(1);
    }

    protected WindowManager Manager { get; }

    /// <summary>The triggers that the tutorials have received, without the general ones.</summary>
    protected List<string> Told { get; } = [];

    /// <summary>Shows a window at once, over the others.</summary>
    protected static IPromise Open(string name, Action? onHide = null) =>
        WindowManager.ShowWindow(name, hide_other_windows: false, showFade: false, onHide: onHide);

    /// <summary>
    /// Lists the shown windows from the lowest depth up, each as its name without "Window", its
    /// depth and a dash if its object is inactive, such as "Plain30- Solid60".
    /// </summary>
    protected string Stack() => string.Join(' ', Manager.windows.Values.Where(w => w.isShown).OrderBy(w => w.currentDepth)
        .Select(w => $"{w.Name[..^6]}{w.currentDepth}{(w.Owner.ActiveSelf ? "" : "-")}"));

    protected void WriteAsset(string path, string xml)
    {
        var file = Path.Combine(ContentFolder, "resources", path + ".xml");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
    }

    /// <summary>
    /// The file, the item and the component all carry the name of the type, so a window is found by
    /// its class name. Extra fields go on the component, and extra nodes come before it.
    /// </summary>
    private void WriteWindow<T>(string fields = "", string more = "", string panel = "Panel") => WriteAsset(
        $"Blueprints/Windows/{typeof(T).Name}",
        $"<item name='{typeof(T).Name}'><node type='{panel}'/>{more}<node type='{typeof(T).Name}' {fields}/></item>");

    private sealed class Tutorials(List<string> told) : ITutorialController
    {
        public bool IsTutorialActive => false;

        public void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null)
        {
            // A trigger about one window has two underscores: "window_shown_PlainWindow" is kept
            // as "shown_PlainWindow". With one underscore or none it is general and is left out.
            if (trigger.Count(c => c == '_') > 1)
                told.Add(trigger["window_".Length..]);
        }

        public void Reset() => told.Add("reset");
    }
}

public sealed class PlainWindow : WindowScriptCore<PlainWindow>;

public sealed class SolidWindow : WindowScriptCore<SolidWindow>;

public sealed class SlowWindow : WindowScriptCore<SlowWindow>
{
    public bool ClosesAtOnce { get; set; }

    /// <summary>
    /// The base call comes first, so the hiding meets a window that is already on its way in.
    /// </summary>
    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        if (ClosesAtOnce)
            WindowManager.HideWindow(NAME);
    }
}

/// <summary>Its animation never ends.</summary>
public sealed class StuckWindow : WindowScriptCore<StuckWindow>;

public sealed class PaperWindow : CNVSBaseWindow<PaperWindow>;
