/*
 * Runs the dark screen, the clouds and the windows of the built interface through failures,
 * interruptions and a restart. The constructor clones the whole interface from the built content
 * for each test, and Frames lets the animations play. Actions queued with a cover run only later,
 * behind it, so the tests note them in a list and then check that the cover has gone. FadeManager,
 * CloudsManager and WindowManager are reached through static members, which is why a restart has
 * to clear what they hold.
 */
using Tactorix.Assets.Progress;
using Tactorix.Battle.Screens.Settings;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;
using Tactorix.Ui.Framework.Windows.Dialogs;
using CanvasButtons = Tactorix.Ui.Framework.CanvasButtons.ButtonEventListener;

namespace Tactorix.Tests.Ui.Framework.Windows;

/// <summary>The dark screen and the clouds of the game's own interface, when something goes wrong behind them.</summary>
public sealed class CoverTests : GameTest
{
    private readonly List<string> _done = [];

    public CoverTests()
    {
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!);
        Frames(1);
    }

    protected override string ContentFolder => BuiltContent.Folder;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_action_that_fails_stops_neither_the_next_nor_the_uncovering(bool clouds)
    {
        // Both actions are queued before any frame, so the failing one comes first behind the same
        // cover. Its exception is logged, and neither the next action nor the end of the cover may
        // depend on its success.
        Queue(clouds, () => throw new InvalidOperationException("spilled"));
        Queue(clouds, () => _done.Add("next"));
        Assert.Empty(_done);
        Frames(120);
        Assert.Equal(["next"], _done);
        Assert.False(FadeManager.FadeContinues);
        Assert.False(CloudsManager.CloudsContinues);
        ExpectLogged("spilled");
    }

    [Fact]
    public void Clouds_that_were_stopped_while_they_closed_come_again()
    {
        var dropped = WindowManager.ShowWindow(InfoWindow.NAME, showFade: false, showClouds: true);
        Frames(5);
        // After five frames the clouds are still closing, so stopping them gives up the window
        // that waited for them: its deferred is rejected and it never appears. The next action
        // must get clouds of its own.
        CloudsManager.HideClouds();
        Assert.True(BaseDeferred.IsRejected(dropped));
        Queue(clouds: true, () => _done.Add("later"));
        Frames(120);
        Assert.Equal(["later"], _done);
        Assert.False(CloudsManager.CloudsContinues);
        Assert.False(InfoWindow.IsInstantiatedAndShown());
    }

    [Fact]
    public void Nothing_behind_closed_clouds_can_be_pressed_until_they_open()
    {
        CloudsManager.SimpleShowClouds(() => _done.Add("closed"));
        Frames(240);
        Assert.Equal(["closed"], _done);
        Assert.True(CloudsManager.IsCovering);
        CloudsManager.SimpleHideClouds();
        // Checked without a frame between: the cover counts as gone as soon as the clouds begin to
        // open.
        Assert.False(CloudsManager.IsCovering);
    }

    [Fact]
    public void A_dark_screen_stays_dark_while_windows_change_behind_it()
    {
        FadeManager.GetFadeIn(null, 0, 1);
        Frames(5);
        Queue(clouds: false, () => _done.Add("changed"));
        // The alpha is checked in every frame until the queued action has run, so even a short
        // flash of light between the two fades would be caught.
        while (_done.Count == 0)
        {
            Assert.Equal(1, FadeManager.Instance.FadeSprite.Alpha, 0.01);
            Frames(1);
        }
        Frames(60);
        Assert.False(FadeManager.Instance.FadeSprite.Owner.ActiveSelf);
    }

    [Fact]
    public void A_restart_leaves_no_lock_and_no_window_on_its_way()
    {
        var coming = WindowManager.ShowWindow(InfoWindow.NAME);
        // When the restart rejects the first window, this handler asks for it once more. That
        // request must be dropped as well, or a window would appear after the restart.
        coming.Fail(() => WindowManager.ShowWindow(InfoWindow.NAME));
        CloudsManager.SimpleShowClouds(() => _done.Add("closed"));
        CanvasButtons.AllButtonsInteractive = false;
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(() => { });
        // The button lock, the back function and the waiting clouds above are left behind on
        // purpose. The restart must clear them, and the services are registered anew before any
        // frame runs.
        UiServices.Restart();
        UiServices.Register();
        Frames(120);
        Assert.Empty(_done);
        Assert.True(BaseDeferred.IsRejected(coming));
        Assert.True(CanvasButtons.AllButtonsInteractive);
        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.False(AndroidBackButtonGlobalListener.IsLockedOrBusy());
        Assert.False(InfoWindow.IsInstantiated());
    }

    [Theory]
    [InlineData(WindowType.WDGT)]
    [InlineData(WindowType.CNVS)]
    public void The_top_window_never_stays_deaf(WindowType heard)
    {
        WindowManager.ShowWindow(heard == WindowType.WDGT ? PatchUpdateWindow.NAME : InfoWindow.NAME);
        Frames(60);
        // Input is switched by hand after the window has opened. Within the following frames it
        // must return to the kind of the window on top.
        WindowManager.instance.SetEventSystemState(heard);
        Frames(120);
        Assert.True(WindowManager.instance.EventSystemIsActive(WindowManager.instance.TopOpenedWindow()!.UIType));
    }

    [Fact]
    public void The_reconnect_window_shows_its_button_again_when_a_retry_is_possible()
    {
        // With null there is nothing to retry. The window is then hidden and shown again with an
        // action, so a button hidden the first time must not stay hidden.
        ReconnectWindow.ShowReconnect(null);
        Frames(60);
        WindowManager.HideWindow(ReconnectWindow.NAME);
        Frames(60);
        ReconnectWindow.ShowReconnect(() => _done.Add("again"));
        Frames(60);
        Assert.True(ReconnectWindow.instance.Transform.Child("Frame/Buttons/Again")!.Owner.ActiveInHierarchy);
    }

    /// <summary>
    /// Lets one test cover both screens, as each keeps its own queue.
    /// </summary>
    private static void Queue(bool clouds, Action action)
    {
        if (clouds)
            CloudsManager.AddFadeAction(action, "test");
        else
            FadeManager.AddFadeAction(action, "test");
    }
}
