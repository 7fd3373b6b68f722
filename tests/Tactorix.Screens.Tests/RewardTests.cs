/*
 * Follows rewards from the moment they are granted to the cards that show them and the profile
 * that stores them. Game.Receive grants rewards written as short texts and returns them for
 * BankRewardWindow or ClaimRewardWindow, while Game.DealCards opens the window with the cards to
 * turn. The tests then click, wait and compare the visible cells with the stored profile, often
 * across a restart. Cells, Stored, Find and Wealth do the reading. The windows are shared static
 * instances, so waits between the steps matter: many checks concern what happens while an
 * animation is still running.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Flights;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests;

public sealed class RewardTests : ScreenTest
{
    /// <summary>A reward, and where the profile keeps it: "*" is replaced by the reward's resolved id.</summary>
    private static readonly (string Reward, string Path)[] Kinds =
    [
        ("resource gold 100-900", "ResourceBit/resources/*"),
        ("resource gems pay_souls:2", "ResourceBit/resources/*"),
        ("monster from:unlocked 2-90", "ArmyBit/collection/*/souls"),
        ("item rarity:epic 2-9", "ItemBit/itemCollection/*"),
        ("equip actual_grade:2 2-9", "ItemBit/equipCollection/*"),
        ("rank exp 2-9", "RankBit/exp"),
        ("quest_points Daily 2-9", "QuestBit/questPoints/*"),
        ("quest_points Weekly 2-9", "QuestBit/questPoints/*"),
        ("arena rooftop 1", "ItemBit/arenaCollection/*"),
        ("avatar lastly 1", "ItemBit/avatarCollection/*"),
        ("magic_equip forkley_fork_rare_1_m 1", "ItemBit/magicEquipCollection/*"),
        ("chest subscription_base_day 3", "ResourceBit/resources/*"),
    ];

    /// <summary>
    /// The test framework creates a new instance for each test and each row of data, so all of them
    /// start from a settled game.
    /// </summary>
    public RewardTests() => Game.Settle();

    [Fact]
    public void Each_kind_of_reward_is_stored_as_it_was_shown()
    {
        foreach (var (reward, path) in Kinds)
        {
            // Has to be read before Game.Receive in the next line grants the reward. It is read
            // anew for each kind, as all kinds run in one game and their amounts add up.
            var before = Game.StoredProfile();
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive(reward));
            Game.Rest(3);
            Game.MeetNewKeepsakes();
            var shown = Assert.Single(Cells()).CurrentReward!;
            // The text may leave the choice to the game, such as an epic item or 100 to 900 gold.
            // The id and the quantity are therefore taken from the card, and the path is completed
            // with that id.
            var (id, quantity) = (shown.GetID(), shown.Quantity);
            Game.Start();
            Game.CheckAgreement();
            var after = Game.StoredProfile();
            // What was stored must have grown by just what the card showed: 500 gold before and
            // 900 after need a card of 400. An entry that is missing before counts as 0, so a
            // first avatar gives 1.
            Assert.True(
                quantity == Stored(after.Peek, path, id) - Stored(before.Peek, path, id), $"{reward}: {quantity} of {id} were shown");
        }
    }

    /// <summary>These have no card: they are paid for, and their own screens show them.</summary>
    [Theory]
    [InlineData("gemfund gemfund 1", "GemFundBit/GemFundBought")]
    [InlineData("trophy premium 1", "TrophyBit/is_premium")]
    [InlineData("subscription 2 604800", "SubscriptionBit/subscriptions/2/rewards_to_collect")]
    public void Features_opened_by_a_reward_stay_open_after_a_restart(string reward, string path)
    {
        Game.WinWithTrophy(1);
        // Makes sure that the feature starts closed, or the check after the restart would prove
        // nothing.
        Assert.False(IsOpen());
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive(reward));
        Game.ClaimRewards();
        Game.CheckAgreement();
        Game.Start();
        Game.CheckAgreement();
        Assert.True(IsOpen());

        // Compares the JSON text, so that a flag of true and a number of 1 both count as open. A
        // path that leads nowhere gives null and counts as closed.
        bool IsOpen() => Find(Game.StoredProfile().Peek, path)?.ToJsonString() is "true" or "1";
    }

    [Fact]
    public void Sixty_cards_scroll_without_allocating()
    {
        string[] rewards =
        [
            "resource gold 1200", "resource gems 400", "item scroll_common 2", "rank exp 3",
            .. UserArmyModule.instance.GetCollection().Select(monster => $"monster {monster.monsterId} 400"),
            .. EquipDataHelper.GetAvailableItems(skipLock: true).Select(item => $"equip {item.UID} 2"),
        ];
        // The list is cut to 60 cards. The range throws if the collection and the equipment yield
        // fewer, so the test can't pass with a shorter list.
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive(rewards[..60]));
        Game.Rest(8);
        Game.Settle();
        var list = BankRewardWindow.instance.GetInChildren<RecyclingList>()!;
        // The distance that can be scrolled: content 3000 wide in a viewport of 800 leaves 2200.
        var way = list.Content!.Rect.Width - list.Viewport!.Rect.Width;

        ScrollToAndFro(); // fills the pools
        // The frames of the first two passes are dropped; only the third is measured, when the
        // cells and buffers it needs exist already.
        ScrollToAndFro();
        var frames = ScrollToAndFro();
        Assert.True(frames.Sum() == 0, $"Bytes in each frame: {string.Join(' ', frames)}");

        long[] ScrollToAndFro()
        {
            // Created before the loop, so the array itself is not part of any frame's count.
            var bytes = new long[200];
            for (var frame = 0; frame < bytes.Length; frame++)
            {
                // Counts only this thread's allocations, so work on other threads doesn't disturb
                // the result.
                var before = GC.GetAllocatedBytesForCurrentThread();
                // Runs from the start to the far end and back: frame 0 gives 0, frame 50 gives
                // half the way to the left, frame 100 the whole way, and frame 150 half again.
                list.Content.AnchoredPosition = new((Math.Abs(frame - 100) / 100f - 1) * way, 0);
                Engine.Step(0);
                bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - before;
            }
            return bytes;
        }
    }

    [Fact]
    public void A_card_without_enough_gems_leads_to_the_bank_and_back()
    {
        // Grants the negative of the balance, which leaves exactly 0 gems.
        Game.Grant("resource", "gems", -UserResourceModule.instance[ResourceType.gems]);
        var closings = 0;
        var window = Game.DealCards(place: 1, () => closings++);
        Game.Click("Canvas/OpenAll");
        Game.Rest(2);
        // After OpenAll the cards that can still be opened are those that cost gems.
        var card = window.Cards.First(card => card.canOpen);
        Game.Click(card);
        Game.UntilShown<InstantBuyWindow>();
        Game.Rest();
        Game.Click("Frame/Close");
        Game.Rest(2);
        // Closing the offer must leave the card as it was, neither bought nor blocked.
        Assert.True(card.canOpen);

        Game.Click("Gems/Counter");
        Game.UntilShown<BankWindow>();
        Game.Rest(2);
        Game.Back();
        Game.Rest(2);
        // The visit to the bank must not count as the end of the cards; only "Next" may run the
        // callback.
        Assert.Equal(0, closings);
        Game.Click("Canvas/Next");
        Game.Rest(2);
        Assert.Equal(1, closings);
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData("monster 1 3", "MonsterInfoWindow")]
    [InlineData("arena rooftop 1", "CustomizationWindow")]
    [InlineData("avatar lastly 1", "CustomizationWindow")]
    public void A_card_opens_its_page_and_can_be_claimed_afterwards(string reward, string page)
    {
        var ends = 0;
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive(reward), () => ends++);
        Game.Rest(3);
        // A monster may be new to the player, and its greeting would otherwise lie above the card
        // that is clicked next.
        Game.MeetNewFriends();
        Game.Click(Assert.Single(Cells()));
        Game.Rest(3);
        Assert.Equal(page, ServedGame.TopWindow!.Name);
        Game.Back();
        Game.Rest(3);
        // Opening a page is not a claim, so the callback must wait until ClaimRewards.
        Assert.Equal(0, ends);
        Assert.Equal(Vector3.One, Assert.Single(Cells()).Transform.Child("Scale")!.LocalScale);
        Game.ClaimRewards();
        Game.Rest();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_turned_card_opens_its_friends_page_and_the_cards_go_on_afterwards()
    {
        var closings = 0;
        Game.Grant("resource", "gems", 100);
        var window = Game.DealCards(place: 1, () => closings++);
        // The search has a side effect: it turns the cards one after another and stops at the
        // first that holds a monster. If none does, First throws and the test fails. The next
        // click on that card then opens its page, since it is already turned.
        var friend = window.Cards.First(card =>
        {
            Game.Click(card);
            Game.Rest(2);
            return card.CurrentReward is MonsterReward;
        });
        Game.Click(friend);
        Game.Rest(3);
        Assert.Equal("MonsterInfoWindow", ServedGame.TopWindow!.Name);
        Game.Back();
        Game.Rest(3);
        Assert.Same(window, ServedGame.TopWindow);
        Assert.False(friend.GetInChildren<MonsterCardWDGT>() == null, "The card has lost its face");
        Assert.Equal(0, closings);
    }

    [Fact]
    public void Hasty_taps_and_a_second_gift_lose_nothing_and_leave_nobody_waiting()
    {
        var ends = new List<string>();
        var gold = UserResourceModule.instance[ResourceType.gold];
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            Game.Receive("resource gold 70", "resource gold 30"), () => ends.Add("first"));
        Game.Rest(2);
        // Two gifts of the same resource are merged into one card: 70 and 30 make 100.
        Assert.Equal(100, Assert.Single(Cells()).CurrentReward!.Quantity);
        // The gold has been granted already, but the counter must keep the old amount until the
        // cards are claimed.
        Assert.Equal(gold, BankRewardWindow.instance.GetInChildren<AutoResourceContainerCNVS>()!.DisplayedCount);

        // The first tap starts the claim and the second only hurries it, which shows as a time
        // scale of 3. The second gift below arrives while that claim is still running.
        Game.Click("Title");
        Game.Click("Title");
        Assert.Equal(3, Time.Scale);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            Game.Receive("monster from:locked 5"), () => ends.Add("second"), showPlayerInfo: true);
        Game.Rest(3);
        Assert.True(BankRewardWindow.instance.isShown, "The end of the first claim has closed the second gift");
        Assert.Empty(UserArmyModule.instance.NeedToShowUnlockMonsters);

        Game.ClaimRewards();
        Game.Rest();
        // Each callback must run once and in the order of the gifts, even though the second took
        // over the window of the first. The time scale has to be back at 1 as well.
        Assert.Equal(["first", "second"], ends);
        Assert.Equal(1, Time.Scale);
        Assert.False(ClaimRewardWindow.instance.isShown);
    }

    [Fact]
    public void A_new_friend_whom_the_player_has_met_elsewhere_is_not_greeted_later()
    {
        Game.MeetAllFriends();
        // Copied into a list, because the set changes as the windows below present their monsters.
        var strangers = UserArmyModule.instance.NeedToShowUnlockMonsters.ToList();

        // Looks through leagues 2 to 41 for the first whose rewards hold a new monster. Find gives
        // null for a league without one, which makes its MonsterId null and lets the search go on.
        var (league, ofLeague) = Enumerable.Range(2, 40)
            .Select(league => (league, LeagueModule.instance.LeagueUpRewards(league, league - 1).Find(RewardUtils.IsNewMonster)?.MonsterId))
            .First(gift => gift.MonsterId != null);
        LeagueUpWindow.ShowLeagueUpWindow(LeagueDataHelper.GetLeague(league)!, league, league - 1);
        Game.UntilShown<LeagueUpWindow>();
        Game.Rest(2);
        Game.Click("Tap");
        Game.Rest(2);
        // The league's monster has been met now. Taking it out makes sure that the strangers used
        // below are different ones.
        strangers.Remove(ofLeague!.Value);

        // The second way to meet a monster is a list of unlocked rewards, the third, further down,
        // its own info page. Neither is the window that usually greets new friends.
        UnlockBuildingsWindow.instance.Init(UnlockBuildingsWindow.Rating, [RewardFactory.CreateReward("monster", $"{strangers[0]}", 10)]);
        WindowManager.ShowWindow(UnlockBuildingsWindow.NAME, hide_other_windows: false, showFade: false);
        Game.UntilShown<UnlockBuildingsWindow>();
        Game.Rest();
        Game.Back();
        Game.Rest();

        Locator.Require<IMonsterInfoWindowController>().ShowWindow(
            UserArmyModule.instance.GetMonster(strangers[1])!, MonsterInfoState.Promote);
        Game.Rest();
        Game.Back();
        Game.Rest();

        int[] met = [ofLeague.Value, strangers[0], strangers[1]];
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive([.. met.Select(friend => $"monster {friend} 5")]));
        Game.Rest(3);
        // If any of the three still counted as new, its greeting would lie on top of the rewards
        // here.
        Assert.Same(BankRewardWindow.instance, ServedGame.TopWindow);
        // The counterpart: a monster met nowhere must still count as new, or the check above could
        // pass because nobody is ever greeted.
        Assert.True(RewardUtils.HasNewMonsters(Game.Receive($"monster {strangers[2]} 5")));
    }

    [Fact]
    public void All_resources_fly_even_on_a_slow_computer_when_the_window_closes_with_the_claim()
    {
        // The window closes itself at the moment the resources start to fly, so the flight must
        // not depend on the window staying open.
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            Game.Receive(
                "item scroll_common 2", "item scroll_uncommon 2", "item scroll_special 2",
                "item major_summon_resource 2", "resource gold 70"),
            onStartAnimatingResourcesAction: () => BankRewardWindow.instance.Close());
        Game.Rest(3);
        Game.Click("Title");
        // Two long frames of a quarter of a second stand for the slow computer. A flight must
        // still exist after them, even though much of the animation falls into a single step.
        Game.Step(0.25f);
        Game.Step(0.25f);
        Assert.NotNull(SceneItem.FindNode<ResourceFlyEffect>());
    }

    [Fact]
    public void A_duplicate_magic_item_turns_into_what_came_of_it()
    {
        // Only makes the player own the item; nothing is shown for it. The second gift then has to
        // appear as the item it was turned into, on one card.
        Game.Receive("magic_equip forkley_fork_rare_1_m 1");
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(Game.Receive("magic_equip forkley_fork_epic_1_m 2"));
        Game.Rest(3);
        Assert.Equal(RewardType.item, Assert.Single(Cells()).CurrentReward!.RewardType);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_claim_with_a_chest_ends_and_so_does_one_that_is_overtaken()
    {
        var ends = 0;
        ClaimRewardWindow.AnimateClaim(Game.Receive("chest daily_woodenspoon 1"), Vector3.Zero, onComplete: () => ends++);
        // Half a second is meant to leave the first claim unfinished when the second starts. Both
        // callbacks must run all the same, or whoever waits for the first would wait forever.
        Game.Rest(0.5f);
        ClaimRewardWindow.AnimateClaim(Game.Receive("resource gems 5"), Vector3.Zero, onComplete: () => ends++);
        Game.UntilGone<ClaimRewardWindow>();
        Assert.Equal(2, ends);
    }

    [Fact]
    public void A_long_list_has_cells_only_for_what_is_in_view()
    {
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
            [.. Enumerable.Range(1, 60).Select(id => RewardFactory.CreateReward("monster", $"{id}", 5))]);
        Game.Rest(4);
        var list = BankRewardWindow.instance.GetInChildren<RecyclingList>()!;
        // Sixty rewards need only about as many cells as fit into the view; a number near 60 would
        // mean that the recycling doesn't work.
        Assert.InRange(Cells().Count, 8, 12);

        // The negative of the scrollable distance puts the end of the list into view. The rewards
        // have ids 1 to 60, so the highest id among the cells proves that the last one is shown.
        list.Content!.AnchoredPosition = new(list.Viewport!.Rect.Width - list.Content.Rect.Width, 0);
        Game.Rest();
        Assert.Equal(60, Cells().Max(cell => cell.CurrentReward!.MonsterId));
        Assert.All(Cells(), cell => Assert.Equal(Vector3.One, cell.Transform.Child("Scale")!.LocalScale));
    }

    [Fact]
    public void A_used_cell_shows_a_host_as_a_new_one_does()
    {
        // For each blueprint one cell shows another reward first, while the other is new. Both
        // then get the same avatar, and any trace of the earlier reward shows up as a difference
        // in their descriptions.
        foreach (var (blueprint, before) in new[] { ("RewardCellBig", "resource gems 5"), ("RewardCellLot", "monster 4 3") })
        {
            var (used, fresh) = (Cell(blueprint), Cell(blueprint));
            Show(used, before);
            Game.Rest();
            Show(used, "avatar lastly 1");
            Show(fresh, "avatar lastly 1");
            Game.Rest();
            Assert.Equal(Look(fresh.Transform), Look(used.Transform));
        }

        static SceneItem Cell(string blueprint) =>
            Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Rewards/" + blueprint)!, WindowManager.instance.Transform);

        static void Show(SceneItem cell, string reward)
        {
            var words = reward.Split(' ');
            var shown = RewardFactory.CreateReward(words[0], words[1], words[2]);
            // A blueprint has one of the two containers or the other; the call on the missing one
            // is skipped.
            cell.Get<RewardVisualContainerBig>()?.Init(shown, "", RewardUtils.VisualOptions.None);
            cell.Get<RewardVisualContainerLot>()?.Init(shown, "", RewardUtils.VisualOptions.None);
        }

        // Describes a node and its children by name, position and sprite. A hidden node gives an
        // empty text together with everything below it, so leftovers that nobody sees don't count
        // as a difference.
        static string Look(Transform at) =>
            !at.Owner.ActiveSelf ? "" : $"{at.Owner.Name} {at.LocalPosition} {at.Owner.Get<CanvasImage>()?.Sprite.Live()?.Name}\n"
                + string.Concat(Enumerable.Range(0, at.ChildCount).Select(n => Look(at[n])));
    }

    [Theory]
    [InlineData("turned")]
    [InlineData("hidden")]
    [InlineData("killed")]
    public void The_free_cards_arrive_once_however_their_window_ends(string end)
    {
        var closings = 0;
        var window = Game.DealCards(place: 1, () => closings++);
        // Settling before any card is turned means that the free cards are already part of
        // `earned`. Whatever happens to the window afterwards must leave that amount unchanged.
        Game.Settle();
        var earned = Wealth();
        Game.Click(window.Cards.First());
        Game.Rest();

        if (end == "turned")
        {
            Game.Click("Canvas/OpenAll");
            Game.Rest(2);
            Game.Click("Canvas/Next");
        }
        else if (end == "hidden")
        {
            WindowManager.HideAllWindows();
        }
        else
        {
            Game.Start();
        }
        Game.Rest(2);

        Game.CheckAgreement();
        Assert.Equal(earned, Wealth());
        // A restart drops the window together with its callback, while the other two ends must
        // each report the closing once.
        Assert.Equal(end == "killed" ? 0 : 1, closings);
    }

    [Fact]
    public void A_card_costs_gems_only_when_its_price_has_been_seen()
    {
        Game.Grant("resource", "gems", 100);
        var window = Game.DealCards(place: 1);
        Game.Click("Canvas/OpenAll");
        var closed = window.Cards.Where(card => card.canOpen).ToList();
        // Comes straight after OpenAll without a pause, so the price has only just appeared. The
        // click must not buy anything.
        Game.Click(closed[0]);
        Assert.True(closed[0].canOpen, "A hasty click has bought a card");

        Game.Rest(2);
        var gems = UserResourceModule.instance[ResourceType.gems];
        // Of these three quick clicks only the first may buy: the second hits the same card, the
        // third another one while the first is still turning.
        Game.Click(closed[0]);
        Game.Click(closed[0]);
        Game.Click(closed[1]);
        Game.Rest(2);
        // The bought card may itself hold gems. With 100 gems and a card of 5 the balance must be
        // 100 - 10 + 5 = 95; a second purchase would take another 10.
        var won = closed[0].CurrentReward is { ResourceType: ResourceType.gems } reward ? reward.Quantity : 0;
        Assert.Equal(gems - 10 + won, UserResourceModule.instance[ResourceType.gems]);
        Game.CheckAgreement();
    }

    /// <summary>
    /// Collects only active cells, so those that the list keeps in reserve are left out.
    /// </summary>
    private static List<RewardVisualContainer> Cells()
    {
        var cells = new List<RewardVisualContainer>();
        BankRewardWindow.instance.GetAllInChildren(cells, inactive: false);
        return cells;
    }

    /// <summary>
    /// Puts the id in place of the "*" and takes a missing entry as 0.
    /// </summary>
    private static int Stored(Func<string, JsonObject?> bit, string path, string id) => (int?)Find(bit, path.Replace("*", id)) ?? 0;

    /// <summary>
    /// The first step of the path names the bit, the others lead down through its JSON. An object
    /// is entered by key, and a missing key gives null for the rest of the way. At an array the
    /// step is counted instead: "a" in ["a", "b"] gives 1, which lets a collection stored as a list
    /// of ids be compared like an amount.
    /// </summary>
    private static JsonNode? Find(Func<string, JsonObject?> bit, string path)
    {
        var steps = path.Split('/');
        return steps[1..].Aggregate(
            (JsonNode?)bit(steps[0]), (at, step) => at is JsonArray list ? list.Count(entry => (string?)entry == step) : at?[step]);
    }

    /// <summary>The server's amounts of everything that cards can give.</summary>
    private string Wealth()
    {
        var profile = Game.StoredProfile();
        // The souls of all monsters are added up, while resources and items stay as JSON text, so
        // two results are equal only if each of those entries is.
        var souls = profile.Peek("ArmyBit")!["collection"]!.AsObject().Sum(monster => (int)monster.Value!["souls"]!);
        return $"{souls} souls, {profile.Peek("ResourceBit")!["resources"]!.ToJsonString()}, {profile.Peek("ItemBit")!["itemCollection"]!.ToJsonString()}";
    }
}
