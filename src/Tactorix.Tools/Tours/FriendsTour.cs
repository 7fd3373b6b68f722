/*
 * Walks the collection first as a new player has it, then again after a league, the forge, cards
 * and equipment have been granted. Walk's order matters: Collection leaves the collection open,
 * Page opens a friend from it and stops on the Story tab, and Everybody turns the pages from
 * there. Everybody then returns to the hub and runs LockedAndShining, which alters static data and
 * the profile for states that play has not brought about.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;

namespace Tactorix.Tools.Tours;

/// <summary>The collection with its filters, and a friend's page: seasoning, dressing, and everybody's story.</summary>
internal sealed class FriendsTour : Tour
{
    private const int Quilthorn = 27, Locked = 60;

    protected override void Walk()
    {
        Game.OpenCollection();
        Look("new");
        Game.OpenFriend(1);
        Look("new");
        Game.Tap("Back");
        Game.Tap("TopLeft/Back");

        Game.ReachLeague(5);
        Game.UnlockForge();
        Game.Receive(
            "resource gold 90000", "monster 27 400", "monster 28 14", "monster 48 52",
            "monster 51 31", "monster 17 64", "monster 39 1", "monster 43 12", "monster 58 2");
        // Names the friends received above except 17, who has 64 cards but is left out here.
        UserArmyModule.instance.EnableToPromote([Quilthorn, 28, 48, 51, 39, 43, 58]);
        Game.GrantEquipment("""
            paper_hat_1*5 paper_hat_3 paper_apron_1*2 paper_neckerchief_2*3 paper_shoes_1*4 paper_ladle_1*6 paper_sling_1*2 paper_ring_1 wicker_hat_4 wicker_ring_2
            wicker_ladle_2*3 wicker_shoes_1*2 enamel_apron_5 enamel_neckerchief_2 enamel_ladle_1*3 enamel_hat_4*2 silver_ladle_4 china_shoes_2*3
            """);
        Collection();
        Page();
        Everybody();
    }

    private void Collection()
    {
        var collection = Game.OpenCollection();
        Game.Tap("Filters/Toggles/Improve");
        Look("ready");
        // The second tap takes the toggle back, so that the filters below start without it.
        Game.Tap("Filters/Toggles/Improve");
        foreach (var filter in (string[])["EquipState", "Rarity", "Class", "Race"])
        {
            Game.Tap("Filters/" + filter);
            Look(filter);
            // Rows count from zero: Rarity takes the fourth, the other filters the second. No
            // choice is undone between passes; the Init after the loop refreshes the settings.
            Game.Click(collection.Top.GetMetaDropList().Rows[filter == "Rarity" ? 3 : 1]);
            Game.Rest();
            Read("the collection, filtered by " + filter);
            if (filter == "Class")
                Look("filtered");
        }
        MetaWindow.instance.Init(refreshSettings: true, null);
        Game.Rest();
        Look();
        // Stops at every eighth card, as reading them all would take long: with 20 cards, at 0, 8
        // and 16.
        foreach (var place in collection.Cards.visualAdapters.Where((_, i) => i % 8 == 0))
        {
            collection.Cards.CenterOnElement(place, animated: false);
            Game.Rest(0.5f);
            Read("the collection at " + place.Name);
        }
        Look("end");
    }

    private void Page()
    {
        var page = Game.OpenFriend(Quilthorn);
        Game.Click(FriendShortcuts.PromoteButton);
        // Looks while the promotion is still playing, and gives it two more seconds before
        // anything is dragged.
        Game.Rest(0.45f, ServedGame.Frame);
        Look("seasoning");
        Game.Rest(2);
        Game.Drag(FriendShortcuts.PageCell("paper_hat_1").Owner, page.GetMonsterInfoView().MonsterSlots[0].Owner);
        Game.Rest();
        Game.Tap("Stage/Slots/Weapon/Swap");
        Game.Rest(2);
        Look();
        ReadHints("a friend's page", page);
        Game.Tap("Sheet/Drawer/FilterButton");
        Look("filter");
        Game.Click(ServedGame.PlaceOf(page.GetMonsterInfoView().MonsterSlots[5].Owner));
        Game.Tap("Sheet/Drawer/Best");
        Game.Tap("Stage/Stars/Star3");
        Game.Hold(FriendShortcuts.PromoteButton, 6);
        Game.Tap("Tabs/Story");
        Look("story");
        ReadHidden("a friend's page", page);
    }

    private void Everybody()
    {
        // The loop only counts: with 12 friends shown, Next is clicked 12 times, starting from the
        // page that Page left open.
        foreach (var _ in MetaWindow.instance.ShownMonsters)
        {
            Game.Click("Stage/Next");
            Game.Rest(0.3f);
            Read("a friend's story");
        }
        Game.Tap("Back");
        Game.OpenFriend(MetaWindow.instance.ShownMonsters[^1].monsterId);
        Look("not invited");
        Game.Tap("Back");
        Game.Tap("TopLeft/Back");
        LockedAndShining();
    }

    /// <summary>
    /// Starts from the hub. The lock is set before the collection opens, so that the cards and the
    /// page are built with it.
    /// </summary>
    private void LockedAndShining()
    {
        // No friend waits for a league yet, so the tour locks one itself.
        MonsterDataHelper.GetMonsterStaticData(Locked, 1).monsterUnlock = new UnlockData("min_best_league", "30");
        Game.OpenCollection();
        Game.OpenFriend(Locked);
        Look("locked");
        Game.Tap("Back");
        Look("locked");
        // The static data outlives this window, so the lock is taken off again before the
        // animation is started by hand on the friend's card.
        MonsterDataHelper.GetMonsterStaticData(Locked, 1).monsterUnlock = null;
        MetaWindow.instance.Cards.visualAdapters
            .Select(place => place.VisualElement).OfType<MetaMonsterVisual>()
            .Single(card => card.Monster.monsterId == Locked).PlayUnlockAnimation();
        Game.Rest(0.85f, ServedGame.Frame);
        Look("unlocking");
        Game.Rest();
        Game.Tap("TopLeft/Back");

        Game.ReachLeague(20);
        var threshold = LeagueModule.instance.GetCurrentLeague()!.GetRecommendedPromoteWithOffset();
        // Leaves the friend one promotion short, so that the single click below reaches the
        // threshold: for a threshold of 12 the profile gets 11. The gold and cards that follow pay
        // for it.
        Game.EditProfile(profile => profile.Bits["ArmyBit"]!["collection"]![$"{Quilthorn}"]!["promote_num"] = threshold - 1);
        Game.Receive("resource gold 900000", $"monster {Quilthorn} 9000");
        Game.OpenCollection();
        Game.OpenFriend(Quilthorn);
        Game.Click(FriendShortcuts.PromoteButton);
        Game.Rest(1.1f, ServedGame.Frame);
        Look("shining");
        Game.Rest(3);
    }
}
