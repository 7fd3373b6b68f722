/*
 * Visits the three summon pages inside one bank window, so each part has to close what it opened
 * before the next clicks its tab. The forge, the league and the currency come first, because the
 * pages and purchases need them. A purchase follows one pattern: click, WatchSummon, Look,
 * CloseSummon. Where a stop belongs in the middle of the show, the tour waits for the reward
 * window and rests a fraction before watching on.
 */
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Screens.Summons;
using Tactorix.Economy.Shop.Tables;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Tools.Tours;

/// <summary>The three pages of summons, and their shows.</summary>
internal sealed class SummonTour : Tour
{
    protected override void Walk()
    {
        Game.UnlockForge();
        Game.ReachLeague(4);
        // Pays for the purchases below; a further purchase needs more here.
        Game.Receive("resource gems 2900", "item scroll_uncommon 2", "item major_summon_resource 3");
        Game.OpenBank(Page.SummonMonsters);
        Friends();
        Equipment();
        Major();
    }

    private void Friends()
    {
        Look("friends");
        Game.Click("Third/PriceCounter");
        Game.Rest();
        Look("counter");
        Game.Back();
        LookAtChances("Second/Info", "friends");
        Game.Click("First/One/Buy");
        Game.UntilShown<SummonRewardWindow>();
        Game.Rest(0.45f, ServedGame.Frame);
        Look("sealed");
        Game.WatchSummon();
        Look("one");
        Game.CloseSummon();
        Game.Rest(1.1f, ServedGame.Frame);
        Look("filling");

        Game.Click("Third/Many/Buy");
        Game.UntilShown<SummonRewardWindow>();
        Game.Rest(1.5f, ServedGame.Frame);
        Look("arriving");
        Game.WatchSummon();
        Look("five");
        // Closing after the first five leads on to the rest of the ten, so the show is watched a
        // second time.
        Game.Click("Buttons/Close");
        Game.WatchSummon();
        Look("ten");
        Game.CloseSummon();
        Game.Rest(4);
        Look("full");
        Game.Click("Bar/Board/Chest");
        Game.Rest();
        Look("chest");
        Game.Back();
        Game.Rest();
        Game.Click("Bar/Board/Claim");
        Game.ClaimRewards();
    }

    private void Equipment()
    {
        Game.Click("Tabs/SummonEquip");
        Game.Rest(2);
        Look("equipment");
        LookAtChances("Third/Info", "equipment");
        Game.Click("First/Many/Buy");
        Game.WatchSummon();
        Game.Click("Again/OpenAll");
        Game.WatchSummon();
        // The state "equipment" occurs three times, but on different windows, whose names keep the
        // pictures apart.
        Look("equipment");
        Game.CloseSummon();

        // Shows chosen rewards without a purchase, so that the picture doesn't depend on what a
        // summon happens to bring.
        Show(
            Page.SummonEquip, SummonEquipDataHelper.SummonData[0],
            "equip china_hat_2 1", "equip wicker_ring_1 1", "equip moonware_ladle_5 1");
        Look("treasures");
        Game.CloseSummon();
    }

    private void Major()
    {
        Game.Click("Tabs/MajorSummon");
        Game.Rest(2);
        Look("major");
        // Clicks another entry of the ring and rests until it has turned, before buying.
        Game.Click("Ring/U15");
        Game.Rest(2);
        Look("major-turned");
        Game.Click("Buttons/One/Buy");
        Game.WatchSummon();
        Look("major");
        Game.CloseSummon();
    }

    private void Show(Page page, BankSummonLot lot, params string[] rewards)
    {
        // The rewards are really received, and only their presentation is started by hand.
        SummonRewardWindow.ShowSummonRewardWindow(page, lot, Game.Receive(rewards), null, null);
        Game.WatchSummon();
    }

    /// <summary>
    /// Returns to the page it came from, so the caller can go on clicking there.
    /// </summary>
    private void LookAtChances(string button, string state)
    {
        Game.Click(button);
        Game.UntilShown<SummonRarityWindow>();
        Game.Rest();
        Look(state);
        Game.Back();
        Game.Rest();
    }
}
