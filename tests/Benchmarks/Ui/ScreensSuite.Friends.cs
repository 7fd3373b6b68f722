/*
 * Measures the collection of friends and one friend's page, in both cases a frame while scrolling
 * and then opening again. Each window is first opened and scrolled, then closed, because the timed
 * openings start from the hub; CloseTop checks that the hub is back each time.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Foundation.Services;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Hub.Home;
using Tactorix.Player.Army;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;

namespace Benchmarks.Ui;

public sealed partial class ScreensSuite
{
    private void MeasureFriends(ServedGame game)
    {
        var shelves = game.OpenCollection().Cards.scroll;
        // Both scrolling measurements share this counter. The first uses 2,400 frames, six whole
        // rounds of 400, so the second starts at the same end of the swing.
        var frame = 0;
        Report("a frame of the scrolling collection", BytesOfFrame(() => shelves.DragAmount = new(Swing(frame++), 0)), "bytes", 0);
        CloseTop();
        Report(
            "the collection opens again, with 3 frames",
            Milliseconds(() => Open(() => MetaWindow.ShowMetaWindow()), CloseTop), "ms", FrameMilliseconds);

        OpenPage();
        game.Rest();
        // The drawer is taken after the page has opened and rested, since it belongs to the
        // window's instance.
        var drawer = MonsterInfoWindow.instance.TabsView.InventoryPage.ScrollRect;
        Report(
            "a frame of a friend's scrolling drawer", BytesOfFrame(() => drawer.NormalizedPosition = new(0, Swing(frame++))), "bytes", 0);
        CloseTop();
        Report("a friend's page opens again, with 3 frames", Milliseconds(() => Open(OpenPage), CloseTop), "ms", FrameMilliseconds);

        static void OpenPage() =>
            Locator.Require<IMonsterInfoWindowController>().ShowWindow(UserArmyModule.instance.GetMonster(1)!, MonsterInfoState.Promote);

        // The three frames are part of the time, so work that a window puts off to its first
        // frames counts too.
        static void Open(Action show)
        {
            show();
            for (var i = 0; i < 3; i++)
                Enginekit.Engine.Step(ServedGame.Frame);
        }

        // Rests before and after going back, so that neither the opening nor the closing reaches
        // into the next timed run.
        void CloseTop()
        {
            game.Rest();
            game.Back();
            game.Rest();
            game.Check(ServedGame.TopWindow is MainWindow, "The hub has not come back");
        }
    }
}
