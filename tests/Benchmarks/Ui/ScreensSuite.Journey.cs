/*
 * Measures the way from the hub to the map, first cold and then repeated, and between them the
 * bytes of a frame while the map rests.
 */
using System.Diagnostics;
using Tactorix.Journey.Map;
using Tactorix.Tools.Harness;
using Tactorix.Ui.Framework.Windows;

namespace Benchmarks.Ui;

public sealed partial class ScreensSuite
{
    private void MeasureJourney(ServedGame game)
    {
        // Timed by hand, because Milliseconds keeps the best of eight runs and would hide the slow
        // first one.
        var clock = Stopwatch.StartNew();
        Open();
        Report("from the hub to the map, the first time", clock.Elapsed.TotalMilliseconds, "ms", 1000);
        game.Rest(2);
        Report("a frame of the map", BytesOfFrame(() => { }), "bytes", 0);
        Close();
        Report("from the hub to the map again", Milliseconds(Open, Close), "ms", 1000);

        void Open() => game.Await(WindowSwitcher.GoToJourney(fromMainWindow: true));

        void Close()
        {
            game.Rest();
            SectorView.instance.Close();
            game.Rest(2);
        }
    }
}
