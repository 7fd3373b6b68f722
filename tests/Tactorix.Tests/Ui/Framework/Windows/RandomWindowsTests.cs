/*
 * Puts the window manager under random load and checks that nothing is left behind. Each of five
 * rounds opens 100 windows through OpenAndClose, which hides some at random and finally hides all,
 * and then Measure takes the memory and the number of scene nodes. The rounds share one random
 * sequence and one counter of settled promises, so the totals at the end cover the whole run.
 */
using System.Reflection;
using Tactorix.Battle.View.Gestures;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Tests.Ui.Framework.Windows;

public sealed class RandomWindowsTests : WindowTest
{
    private static readonly string[] Names = [PlainWindow.NAME, SolidWindow.NAME, SlowWindow.NAME, PaperWindow.NAME];

    /// <summary>
    /// The fixed seed repeats the same sequence of windows, flags and pauses in each run, so that a
    /// failure can be reproduced.
    /// </summary>
    private readonly Random _random = new(7);
    /// <summary>
    /// Counts promises that ended either way, since Always runs after success and after failure.
    /// Five rounds of 100 must give 500; a smaller number means that somebody is still waiting.
    /// </summary>
    private int _settled;

    [Fact]
    public void A_hundred_windows_leave_no_lock_no_listener_and_no_memory()
    {
        var rounds = new List<(long Bytes, int Items)>();
        for (var i = 0; i < 5; i++)
        {
            OpenAndClose(100);
            rounds.Add(Measure());
        }
        // Five measurements pair up into four differences. Growths of 40000, 0, 0 and 0 bytes have
        // the minimum 0 and pass, while 6000 in each round fails.
        var growth = rounds.Zip(rounds.Skip(1), (before, after) => after.Bytes - before.Bytes);
        Assert.InRange(growth.Min(), long.MinValue, 5000); // a list may grow once; what is forgotten grows in every round
        Assert.Equal(rounds[0].Items, rounds[^1].Items);
        Assert.Equal(500, _settled);
        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.True(MonsterActionListener.MonsterActionsEnabled);
        Assert.False(FadeManager.FadeContinues);
        Assert.All(Manager.windows.Values, window => Assert.Equal(0, Listeners(window)));
    }

    /// <summary>As restless as no player is: every few frames something comes or goes, whatever is under way.</summary>
    private void OpenAndClose(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var name = Names[_random.Next(Names.Length)];
            WindowManager.ShowWindow(
                name, hide_other_windows: _random.Next(3) == 0, showFade: _random.Next(3) == 0, tempHideAllWindows: _random.Next(5) == 0)
                .Always(() => _settled++);
            // Pauses of 0 to 11 frames often end before a window has finished moving, so the next
            // call meets it halfway.
            Frames(_random.Next(12));
            if (_random.Next(2) == 0)
                WindowManager.HideWindow(Names[_random.Next(Names.Length)], showFade: _random.Next(4) == 0);
            Frames(_random.Next(12));
            if (i % 4 == 0)
                ComeToRest();
        }
        Frames(60);
        WindowManager.HideAllWindows();
        Frames(150);
        Assert.Empty(Stack());
        // The recorded triggers would otherwise pile up from round to round and count as memory
        // growth.
        Told.Clear();
    }

    /// <summary>Whatever was in progress, the player can use the topmost window.</summary>
    private void ComeToRest()
    {
        Frames(60);
        Assert.True(ButtonListener.AllButtonsInteractive);
        // Having no open window is allowed here; if there is one, it must be shown, focused and
        // served by the event system of its own toolkit. The stack is the message on failure.
        if (Manager.TopOpenedWindow().Live() is { } top)
            Assert.True(top.isShown && top.isFocused && Manager.EventSystemIsActive(top.UIType), Stack());
    }

    private static (long Bytes, int Items) Measure()
    {
        var nodes = new List<Transform>();
        SceneItem.FindNodes(nodes);
        return (GC.GetTotalMemory(forceFullCollection: true), nodes.Count);
    }

    /// <summary>
    /// The handlers sit in a private field that is found by its name, so renaming OnHide breaks
    /// this at run time and not in the build. The field is null when nobody listens, which counts
    /// as 0.
    /// </summary>
    private static int Listeners(WindowScript window) =>
        ((Delegate?)typeof(WindowScript).GetField("OnHide", BindingFlags.Instance | BindingFlags.NonPublic)!
            .GetValue(window))?.GetInvocationList().Length ?? 0;
}
