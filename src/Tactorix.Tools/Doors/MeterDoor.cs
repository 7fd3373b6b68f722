/*
 * Swaps the registered server state for a stub that claims to be a developers' server, adds the
 * meters' blueprint under the window manager, and registers the real state again two frames later.
 * The game must therefore keep running frames after Open. AddButtons then fills the side column
 * found inside the same blueprint.
 */
using Tactorix.Meta.Hub.SideButtons;
using Tactorix.Startup;
using Tactorix.Startup.Meters;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Doors;

/// <summary>Shows the developers' meters over the running game, as on a developers' server, and the side buttons that no map has.</summary>
internal static class MeterDoor
{
    private const float EveryHalfSecond = 0.5f;

    public static SceneItem Open()
    {
        Profiler.Enabled = true;
        // Must be fetched before the stub is registered, or there would be no real state to put
        // back.
        var state = Locator.Require<IServerState>();
        Locator.Register(Stub.Of<IServerState>((nameof(IServerState.IsDevServerState), true)));
        Initializer.WaitForFramesCount(2, () => Locator.Register(state)); // the meters have asked by then
        var meters = WindowManager.instance.Owner.AddChild(Resources.Load<SceneItem>("Blueprints/DevTools/Meters")!);
        Initializer.GetUIRoot(LayerName.Error).Camera!.Enabled = true;
        MobileUtilsScript.FPSStringState(show: true);
        var rate = meters.Get<MobileUtilsScript>()!;
        rate.frequency = EveryHalfSecond;
        rate.RunRoutine(rate.FPS());
        AddButtons(meters.GetInChildren<MapSideButtonController>()!);
        return meters;
    }

    private static void AddButtons(MapSideButtonController column)
    {
        // The icon's name also serves as the button's key, by which RemoveButton finds it. The
        // index starts at 0, so i == 3 locks the button labelled 4.
        foreach (var (i, icon) in ((string[])["icon_gift", "icon_map", "icon_trophy", "icon_chat", "icon_calendar"]).Index())
            column.AddButton(
                i, icon, icon, button => button.SetLabel($"{i + 1}"), null, () => column.RemoveButton(icon), setLocked: i == 3);
        column.Buttons[0].SetPimpEnabled(true, "2");
        column.Buttons[0].SetArrowEnabled(true);
    }
}
