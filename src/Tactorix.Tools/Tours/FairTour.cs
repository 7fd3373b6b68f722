/*
 * Goes through the pages of the live events in the order in which the events come, letting days
 * pass between them. Welcome, Codes and Letters share one visit to the fair, which Letters ends.
 * From Wheel on, each step enters from the hub and goes back to it, because waiting for an event
 * may restart the game. Rewards must be dismissed after each purchase before the next click.
 */
using Tactorix.Events.Views;
using Tactorix.Meta.Quests;

namespace Tactorix.Tools.Tours;

/// <summary>Every kind of page of the fair: new, half done and finished.</summary>
internal sealed class FairTour : Tour
{
    /// <summary>
    /// Asks the quest module each time, so the first entry is the errand that is current at that
    /// moment.
    /// </summary>
    private static List<IQuestData> Errands => QuestUtils.QuestModule!.GetActiveQuestsByMetatype(QuestMetatype.MiniEvents);

    protected override void Walk()
    {
        Game.OpenFair();
        Game.EnterFair();
        Welcome();
        Codes();
        Letters();
        Wheel();
        Ladder();
        Later(41, "lanterns");
        Letter();
        Later(43, "night");
        Later(51, "weekend");
    }

    private void Welcome()
    {
        Look("gifts");
        Game.Click("Take");
        Game.DismissRewards();
        Game.Rest(2);
        Look("gifts taken");

        Game.OpenEvent(2);
        Look("errands");
        Errand(collect: false);
        Look("errands done");
        Errand(collect: true);
        Look("errands next");

        // The goods of the stall are paid for with this item, so it is granted before the page
        // opens.
        Game.Grant("item", "event_shop_novice", 100);
        Game.OpenEvent(3);
        Look("stall");
        foreach (var lot in new[] { 1, 3, 4 })
        {
            // The card is found by the id of its lot, not by its position. Single fails if the lot
            // is not on view or appears twice.
            Game.Click(Shown<MiniEventShopLot>().Single(card => card.CurrentEventShopLot.MiniEventShopLotConfigData.Id == lot).Transform
                .Child("Card/Buy")!.Owner);
            Game.DismissRewards();
            Game.Rest(2);
        }
        Look("stall bought");
    }

    private void Codes()
    {
        Game.OpenEvent(0);
        Look("codes");
        Game.Click("Field");
        Game.Type("apple pie");
        Game.Rest();
        Look("code typed");
        Game.Click("Redeem");
        Game.Rest(2);
        Look("code wrong");
        // Puts away the answer to the wrong code; the fair itself stays open for Letters.
        Game.Back();
        Game.Rest();
    }

    private void Letters()
    {
        Game.OpenSection("news");
        Look("news");
        Game.Back();
        Game.Rest();
    }

    /// <summary>A letter that is newer than the player's account.</summary>
    private void Letter()
    {
        // Walk calls this after days have passed for the events, which is why there is now a
        // letter newer than the account.
        Game.EnterFair();
        Game.OpenSection("news");
        Look("letter");
        Game.Click("Collect");
        Game.DismissRewards();
        Game.Rest(2);
        Look("letter read");
        Game.Back();
        Game.Rest();
    }

    private void Wheel()
    {
        Game.WaitForEvent(21);
        Game.Grant("item", "lucky_coin", 20);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(21);
        Look("wheel");
        Game.Click("Chest1/Touch");
        Game.Rest();
        Look("wheel chest");
        // The second touch closes what the first one opened, before the wheel is spun.
        Game.Click("Chest1/Touch");
        Game.Click("SpinOnce");
        // Short enough to catch the wheel while it still turns.
        Game.Rest(2.5f);
        Look("wheel turning");
        Game.DismissRewards();
        Game.Rest(3);
        Look("wheel turned");
        Game.Click("SpinTen");
        Game.DismissRewards(); // of the spins
        Game.DismissRewards(); // and of each chest
        Game.DismissRewards();
        Game.Rest(5);
        Game.Click("Skip");
        Game.Click("SpinTen");
        Game.DismissRewards();
        Game.DismissRewards();
        Game.Rest(3);
        Look("wheel finished");
        // This event lies in the same section as the wheel, so only its tab has to be clicked.
        Game.OpenEvent(22);
        Look("beans");
        Game.Back();
        Game.Rest();
    }

    private void Ladder()
    {
        Game.WaitForEvent(31);
        Game.Grant("resource", "gems", 100);
        Game.EnterFair();
        Game.OpenSection("fair");
        Game.OpenEvent(31);
        Look("ladder");
        foreach (var lot in new[] { 1, 2, 3 })
        {
            // Rows without a lot give null here, which equals no id, so they are passed over.
            Game.Click(Shown<MiniEventChainLot>().Single(row => row.CurrentChainLot?.MiniEventChainLotConfigData.Id == lot).Transform
                .Child("Card/Buy")!.Owner);
            Game.DismissRewards();
            Game.Rest(3);
        }
        Look("ladder climbed");
        Game.OpenEvent(32);
        Look("ladder gifts");
        Game.Back();
        Game.Rest();
    }

    /// <summary>
    /// Looks at all tabs that are there once the event runs, not only at its own. The looks are
    /// numbered from 1, as in "night 1" and "night 2".
    /// </summary>
    private void Later(int eventId, string name)
    {
        Game.WaitForEvent(eventId);
        var window = Game.EnterFair();
        // The list is copied first, so that clicking a tab cannot disturb the loop.
        foreach (var (i, tab) in window.Tabs.ToList().Index())
        {
            Game.Click(tab);
            Game.Rest(2);
            Look($"{name} {i + 1}");
        }
        Game.Back();
        Game.Rest();
    }

    /// <summary>
    /// Leaves out inactive nodes, so that cards which are not on view cannot be clicked or upset a
    /// Single.
    /// </summary>
    private static List<T> Shown<T>()
        where T : SceneNode
    {
        var nodes = new List<T>();
        MiniEventsMainWindow.instance.GetAllInChildren(nodes, inactive: false);
        return nodes;
    }

    /// <summary>
    /// Either collects the reward of the first errand on view, or completes the current errand and
    /// returns to its page. Welcome calls it in that order: done first, then collected.
    /// </summary>
    private void Errand(bool collect)
    {
        if (collect)
        {
            Game.Click(Shown<MiniEventQuestVisual>()[0].Transform.Child("Note/Button")!.Owner);
            Game.DismissRewards();
        }
        else
        {
            Game.Advance(Errands[0]);
            Game.Rest(6); // until the notice is gone
            // Leaving the page and coming back makes it show the progress, which was made behind
            // its back.
            Game.OpenEvent(3);
            Game.OpenEvent(2); // as after a match
        }
        Game.Rest(3);
    }
}
