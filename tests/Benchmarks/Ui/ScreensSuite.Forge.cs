/*
 * Measures the forge: finding the best equipment for all friends, scrolling its drawer and opening
 * its window again. MeasureForge needs a started game whose player already has friends and
 * equipment, and it closes the forge when done.
 */
using System.Diagnostics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Player.Army;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;

namespace Benchmarks.Ui;

public sealed partial class ScreensSuite
{
    private void MeasureForge(ServedGame game)
    {
        // Runs the code once before the restart, so the timed question below is not the first to
        // go through it.
        AskForBetterOutfits();
        game.Restart(); // forgets what each piece is worth to whom; the loading screen hides the first question
        var clock = Stopwatch.StartNew();
        AskForBetterOutfits();
        Report("the best set for everybody after a restart", clock.Elapsed.TotalMilliseconds, "ms", 50);
        Takes("the best set for everybody", AskForBetterOutfits, 5000, runs: 5);

        var drawer = game.OpenForge().InventoryView.Page.ScrollRect;
        var frame = 0;
        Report("a frame of the scrolling drawer", BytesOfFrame(() => drawer.NormalizedPosition = new(0, Swing(frame++))), "bytes", 0);
        // The forge has to be closed here, because each timed run below begins with Open.
        Close();
        // Close runs between the timed runs, so its rests are not in the figure.
        Report("the forge opens again, with 3 frames", Milliseconds(Open, Close), "ms", FrameMilliseconds);

        void Open()
        {
            MonsterData.ForgeModule!.ShowWindow();
            for (var i = 0; i < 3; i++)
                Enginekit.Engine.Step(ServedGame.Frame);
            game.Check(ForgeWindow.instance.Owner.ActiveSelf, "The forge has not opened");
        }

        void Close()
        {
            game.Rest();
            ForgeWindow.instance.Close();
            game.Rest();
        }
    }

    private static void AskForBetterOutfits()
    {
        // Without this reset, repeated questions could be answered from the cache and the timing
        // would show little work.
        CreateBestSetUtils.ResetCachedEquipCollection();
        foreach (var friend in UserArmyModule.instance.GetCollection())
            CreateBestSetUtils.HasBestSet_WithCache(friend);
    }
}
