/*
 * Opens three pages of the bank in turn and reports what a frame allocates on each, going back
 * before the next.
 */
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Benchmarks.Ui;

public sealed partial class ScreensSuite
{
    private void MeasureBank(ServedGame game)
    {
        foreach (var page in (Page[])[Page.Gold, Page.SummonMonsters, Page.MajorSummon])
        {
            game.OpenBank(page);
            // The empty action leaves the page alone, so only the engine's step is measured.
            Report($"a frame of the bank's page {page}", BytesOfFrame(() => { }), "bytes", 0);
            game.Back();
            game.Rest();
        }
    }
}
