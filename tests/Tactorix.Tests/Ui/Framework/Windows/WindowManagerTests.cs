/*
 * Takes the window manager through its rules on order, focus, input locks, fades, promises and
 * unloading. The tests open windows with Open or ShowWindow, let time pass with Frames and then
 * read the outcome from Stack, from the recorded triggers or from the list of callbacks that have
 * run. Frame counts are chosen against the animations of SlowWindow, 0.25 s to show and 0.15 s to
 * hide, so changing those lengths in the base class shifts what these tests meet.
 */
using Tactorix.Battle.View.Gestures;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tests.Ui.Framework.Windows;

public sealed class WindowManagerTests : WindowTest
{
    /// <summary>
    /// Holds the callbacks in the order they ran, so one comparison checks both which came and
    /// when.
    /// </summary>
    private readonly List<string> _seen = [];

    /// <summary>
    /// Buttons and monster actions are locked separately; a test that expects freedom needs both
    /// open.
    /// </summary>
    private static bool Unlocked => ButtonListener.AllButtonsInteractive && MonsterActionListener.MonsterActionsEnabled;

    [Fact]
    public void Windows_stack_in_the_order_of_their_coming()
    {
        Open(PlainWindow.NAME);
        Open(SolidWindow.NAME);
        Frames(2);
        // The number is the depth and the dash marks an inactive object. PlainWindow still counts
        // as shown, but it is switched off beneath the solid background of SolidWindow.
        Assert.Equal("Plain30- Solid60", Stack());
        Open(PlainWindow.NAME); // comes to the top again
        Frames(2);
        // The depths are dealt out anew: SolidWindow drops from 60 to 30. It stays active, because
        // PlainWindow has no solid background to cover it.
        Assert.Equal("Solid30 Plain60", Stack());
        WindowManager.HideWindow(PlainWindow.NAME);
        Assert.True(SolidWindow.instance.isFocused);
        Assert.False(PlainWindow.instance.isFocused);
        // The old window loses the focus before the new one is reported as shown. Coming to the
        // top again gives no hidden trigger, and on closing, the focus goes to the window below
        // before the closed one is reported as hidden.
        Assert.Equal(
            "shown_PlainWindow focused_PlainWindow unfocused_PlainWindow shown_SolidWindow focused_SolidWindow unfocused_SolidWindow " +
            "shown_PlainWindow focused_PlainWindow unfocused_PlainWindow focused_SolidWindow hidden_PlainWindow",
            string.Join(' ', Told));
    }

    [Fact]
    public void A_window_that_comes_back_while_it_hides_takes_the_focus_alone()
    {
        Open(PlainWindow.NAME);
        Open(SlowWindow.NAME);
        Frames(20);
        WindowManager.HideWindow(SlowWindow.NAME);
        // Two frames are less than the hide animation needs, so the next call brings the window
        // back halfway.
        Frames(2);
        Open(SlowWindow.NAME);
        Assert.False(PlainWindow.instance.isFocused);
        Frames(20);
        // Taking away the lower window must not disturb the one that came back.
        WindowManager.HideWindow(PlainWindow.NAME);
        Frames(20);
        Assert.Same(SlowWindow.instance, Manager.TopOpenedWindow());
    }

    [Fact]
    public void A_window_that_closes_itself_at_once_leaves_the_focus_below()
    {
        Open(PlainWindow.NAME);
        Open(SlowWindow.NAME);
        Frames(20);
        WindowManager.HideWindow(SlowWindow.NAME);
        Frames(20);
        // The first round of showing and hiding leaves an instance on which this flag can be set.
        // The next Show then calls HideWindow before it has returned.
        SlowWindow.instance.ClosesAtOnce = true;
        Open(SlowWindow.NAME);
        Frames(20);
        Assert.Same(PlainWindow.instance, Manager.TopOpenedWindow());
        Assert.True(PlainWindow.instance.isFocused);
        Assert.True(Unlocked);
    }

    [Fact]
    public void Nothing_can_be_pressed_while_a_window_comes_or_goes()
    {
        Open(SlowWindow.NAME).Done(() => _seen.Add("stands"));
        Assert.False(Unlocked);
        // Enough for the show animation, whose closing event calls OnShown; the lock opens and the
        // promise is kept.
        Frames(17);
        Assert.True(Unlocked);
        Assert.Equal(["stands"], _seen);
        WindowManager.HideWindow(SlowWindow.NAME, onComplete: () => _seen.Add("gone"));
        Frames(2);
        // This window locks while it goes because its template sets lockButtonsOnHide.
        Assert.False(Unlocked);
        Frames(10);
        Assert.True(Unlocked);
        Assert.False(SlowWindow.instance.Owner.ActiveSelf);
        Assert.Equal(["stands", "gone"], _seen);
    }

    [Fact]
    public void By_default_a_window_takes_the_place_of_all_others_behind_a_dark_screen()
    {
        Open(PlainWindow.NAME);
        Open(SolidWindow.NAME);
        Frames(2);
        // With the flags left at their defaults, the others are hidden and the change happens
        // behind a fade.
        WindowManager.ShowWindow(SlowWindow.NAME, () => _seen.Add("stands"));
        Frames(5);
        Assert.True(FadeManager.FadeContinues);
        // While the screen is still darkening, the old windows stay; they are gone by the twelfth
        // frame.
        Assert.True(SolidWindow.instance.isShown);
        Frames(7);
        Assert.False(SolidWindow.instance.isShown);
        Assert.False(PlainWindow.instance.isShown);
        Frames(30);
        Assert.False(FadeManager.FadeContinues);
        Assert.False(FadeManager.Instance.FadeSprite.Owner.ActiveSelf);
        // With both others gone, the new window gets the lowest depth, 30.
        Assert.Equal("Slow30", Stack());
        Assert.Equal(["stands"], _seen);
    }

    [Fact]
    public void Windows_that_change_places_behind_a_dark_screen_are_not_seen_fading()
    {
        ShowBehindDark(SlowWindow.NAME);
        // The screen has just begun to brighten, so the show animation must already be over,
        // although it would normally take 0.25 s.
        Assert.True(SlowWindow.instance is { isShown: true, isAnimating: false });
        Frames(30);
        ShowBehindDark(PlainWindow.NAME);
        Assert.False(SlowWindow.instance.Owner.ActiveSelf);

        // Returns in the first frame in which the screen is no longer fully dark. One frame passes
        // before the alpha is first read, to let the fade begin; the first loop then waits for 1
        // and the second for its end.
        static void ShowBehindDark(string window)
        {
            WindowManager.ShowWindow(window);
            var dark = FadeManager.Instance.FadeSprite;
            for (Frames(1); dark.Alpha < 1;)
                Frames(1);
            while (dark.Alpha == 1)
                Frames(1);
        }
    }

    [Fact]
    public void Without_a_fade_other_windows_stay_until_the_new_one_is_shown()
    {
        Open(PlainWindow.NAME);
        Frames(2);
        WindowManager.ShowWindow(SlowWindow.NAME, showFade: false);
        Frames(10);
        // After ten frames the new window is still moving in, so the old one must remain; ten more
        // complete the change.
        Assert.True(PlainWindow.instance.isShown);
        Frames(10);
        Assert.Equal("Slow30", Stack());
    }

    [Fact]
    public void The_promise_of_a_window_fails_when_it_is_not_shown()
    {
        // Listens for both outcomes, so each request leaves either its name or its name after
        // "no", and one that never settles is missing from the list.
        void Ask(string name, IPromise show) => show.Done(() => _seen.Add(name)).Fail(() => _seen.Add($"no {name}"));

        Ask("cut short", Open(SlowWindow.NAME));
        Frames(3);
        WindowManager.HideWindow(SlowWindow.NAME);
        Frames(20);
        Ask("dropped", WindowManager.ShowWindow(PlainWindow.NAME));
        // Asked for in the same frame as the one before, this request replaces it: "dropped" fails
        // and "last" succeeds.
        Ask("last", WindowManager.ShowWindow(SolidWindow.NAME));
        Frames(40);
        Ask("unloaded", Open(SlowWindow.NAME));
        Manager.UnloadAllWindows();
        // While windows are blocked, Open still returns a promise, but one that fails.
        WindowManager.SetWidnowsBlocked();
        Ask("blocked", Open(PlainWindow.NAME));
        WindowManager.SetWidnowsBlocked(false);
        // The animator of this window has no controller and so sends no event at the end. The
        // manager must give up waiting, log it and still keep the promise within the 70 frames.
        Ask("stuck", Open(StuckWindow.NAME));
        Frames(70);
        ExpectLogged("The animation of the window StuckWindow does not tell of its end.");
        Assert.Equal(["no cut short", "no dropped", "last", "no unloaded", "no blocked", "stuck"], _seen);
        Assert.True(Unlocked);
    }

    [Fact]
    public void A_window_that_is_unloaded_on_its_way_keeps_nobody_waiting()
    {
        Open(SlowWindow.NAME).Fail(() => _seen.Add("does not come"));
        Frames(3);
        // Unloading in the middle of the show animation must fail the promise; the second
        // unloading below meets the hide animation and must still run its callback.
        WindowManager.TryUnloadWindow(SlowWindow.NAME);
        Open(SlowWindow.NAME);
        Frames(20);
        WindowManager.HideAllWindows(onComplete: () => _seen.Add("gone"));
        Frames(3);
        WindowManager.TryUnloadWindow(SlowWindow.NAME);
        Frames(2);
        Assert.Equal(["does not come", "gone"], _seen);
        Assert.True(Unlocked);
        Assert.False(Manager.HasWindowInStack(SlowWindow.NAME));
    }

    [Fact]
    public void A_window_that_goes_with_its_scene_leaves_no_buttons_locked()
    {
        Open(SlowWindow.NAME);
        // The object is destroyed without a call to the manager, which has to notice it in the
        // following frames, release the lock and drop the entry.
        SceneObject.Destroy(SlowWindow.instance.Owner);
        Frames(2);
        Assert.True(Unlocked);
        Assert.False(Manager.HasWindowInStack(SlowWindow.NAME));
        ExpectLogged("SlowWindow is null");
    }

    [Fact]
    public void A_window_that_is_called_back_while_it_goes_tells_both()
    {
        Open(SlowWindow.NAME, onHide: () => _seen.Add("first hidden"));
        Frames(20);
        WindowManager.HideWindow(SlowWindow.NAME, onComplete: () => _seen.Add("gone"));
        Frames(3);
        // Called back after three frames of hiding, the window first finishes its going for those
        // who wait on it, so both hide callbacks come before "back".
        Open(SlowWindow.NAME).Done(() => _seen.Add("back"));
        Frames(20);
        Assert.Equal(["first hidden", "gone", "back"], _seen);
        Assert.True(SlowWindow.instance.isShown);
        Assert.True(Unlocked);
    }

    [Fact]
    public void The_keyboard_goes_around_in_the_top_window_and_to_none_below_it()
    {
        Open(PlainWindow.NAME);
        List<WidgetInput> fields = [.. "123".Select(name => new SceneItem($"{name}", PlainWindow.instance.Owner).Add<WidgetInput>())];
        Frames(1);
        fields[1].IsSelected = true;
        // From the middle field, Tab goes to the last one, index 2, and then around to index 0.
        foreach (var next in (int[])[2, 0])
        {
            Host.PressKey((int)Key.Tab);
            Frames(1);
            Assert.Equal(next, fields.FindIndex(field => field.IsSelected));
        }
        Open(PaperWindow.NAME);
        // Opening a window above takes the selection away at once, with no frame in between.
        Assert.DoesNotContain(fields, field => field.IsSelected);
    }

    [Fact]
    public void Only_the_toolkit_of_the_top_window_hears_the_player()
    {
        Open(PlainWindow.NAME);
        Assert.True(Manager.EventSystemIsActive(WindowType.WDGT));
        Assert.False(Manager.EventSystemIsActive(WindowType.CNVS));
        Open(PaperWindow.NAME);
        Assert.True(WidgetTools.IgnoreAllEvents);
        Assert.False(Manager.wdgtEventSystems[0].Enabled);
        // Windows of this toolkit hang under their own root.
        Assert.Same(Manager.cnvsRoot, PaperWindow.instance.Transform.Parent);
        Frames(2);
        PaperWindow.instance.Close();
        // The lower window hears the player again as soon as Close returns; the object itself
        // needs further frames to go, since its template sets unloadAfterHide.
        Assert.False(WidgetTools.IgnoreAllEvents);
        Frames(2);
        Assert.False(PaperWindow.IsInstantiated());
        Assert.False(Manager.HasWindowInStack(PaperWindow.NAME));
    }

    /// <summary>
    /// With true, SlowWindow has come to rest and is hidden beneath PaperWindow, so PlainWindow
    /// ends on top. With false, SlowWindow is still coming when PaperWindow opens and closes, and
    /// it ends on top itself.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_focus_returns_although_a_lower_window_still_moves(bool lowerOneGoes)
    {
        Open(PlainWindow.NAME);
        Open(SlowWindow.NAME);
        Frames(lowerOneGoes ? 20 : 2);
        Open(PaperWindow.NAME);
        if (lowerOneGoes)
            WindowManager.HideWindow(SlowWindow.NAME);
        PaperWindow.instance.Close();
        Frames(30);
        Assert.True(Manager.TopOpenedWindow()!.isFocused);
        Assert.True(Manager.EventSystemIsActive(WindowType.WDGT));
    }

    [Fact]
    public void Hiding_all_windows_calls_back_after_the_last_one()
    {
        Open(PlainWindow.NAME);
        Open(SlowWindow.NAME);
        Frames(20);
        WindowManager.OnWindowUnloaded += name => _seen.Add(name);
        WindowManager.HideAllWindows(onComplete: () => _seen.Add("all gone"));
        // PlainWindow has no animation to wait for, yet the callback must not come before
        // SlowWindow has finished.
        Assert.Empty(_seen);
        Frames(12);
        Manager.UnloadAllWindows();
        Assert.Equal(["all gone", "PlainWindow", "SlowWindow"], _seen);
        Assert.False(PlainWindow.IsInstantiatedAndShown());
        SceneObject.DestroyNow(SlowWindow.instance.Owner);
        Assert.False(Manager.HasWindowInStack(SlowWindow.NAME));
        ExpectLogged("[WindowManager] SlowWindow is null!!!");
        // There is no template of this name, and the call throws instead of returning a failed
        // promise.
        Assert.Throws<ArgumentNullException>(() => Open("Nowhere"));
    }
}
