/*
 * Drives the idle chest and the fast rewards of the campaign map, mostly by clicks in a running
 * game whose clock the tests move. The tests of the screens open the map first, let time pass with
 * Skip or Rest, and compare the wallet before and after with the texts in the windows. The tests
 * of the arithmetic take a row of the chest table, alter a copy and roll an IdleChestYield with
 * the fixed draw of Always, so that chance plays no part.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Presets;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Journey;
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Map;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Results;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>The idle chest and fast rewards. The first sector's chest pays 4 gold a minute, for eight hours.</summary>
public sealed class IdleChestTests : SideTrackTest
{
    private const int FullChest = 4 * 60 * 8, TwoHoursFromCellEight = 608;

    private static IIdleChestDataCollection Rows => Locator.Require<IIdleChestDataCollection>();

    [Fact]
    public void The_chest_follows_the_servers_clock_up_to_its_cap_and_pays_once()
    {
        Game.OpenMap();
        Game.SeeThrough();
        var gold = Gold;
        Game.Skip(TimeSpan.FromHours(1));
        Game.Open<IdleChestView>("Basket");
        // Opening the window already pays: 60 minutes at 4 gold make 240, and the seconds that
        // pass meanwhile may add one more. Gold is read before the window is closed.
        Assert.InRange(Gold - gold, 240, 241);
        Assert.StartsWith("01:00:", TextOf("Time/Value"));
        Game.Press("Frame/Close"); // the rewards are claimed without the collect button
        Game.CloseRankUps();

        gold = Gold;
        Game.Open<IdleChestView>("Basket");
        var time = TextOf("Time/Value");
        // The time shown has to run on while the window is open. Two seconds at 4 gold a minute
        // are far less than one gold, so this second opening must leave the wallet as it was.
        Game.Rest(2);
        Assert.NotEqual(time, TextOf("Time/Value"));
        Game.Press("Leave");
        AssertAtRestIn<SectorView>();
        Assert.Equal(gold, Gold);

        Game.Skip(TimeSpan.FromDays(3));
        Game.Open<IdleChestView>("Basket");
        // Three days are cut to the cap of eight hours, and the label then carries a colour tag.
        Assert.Equal("<color=#F53B3D>08:00:00", TextOf("Time/Value"));
        var paid = Gold;
        Assert.InRange(paid - gold, FullChest, int.MaxValue); // a rank gained adds its own
        Game.Start(); // with the window open
        Game.Settle();
        Assert.Equal(paid, Gold);
        Assert.InRange(Locator.Require<IJourneyModule>().GetFillPercent(), 0, 0.01f);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_rank_gained_from_the_chest_is_announced_once_after_the_claim()
    {
        Game.OpenMap();
        Game.SeeThrough();
        var ranks = Locator.Require<IRankModule>();
        // Leaves the player one point short of the next rank, so that the experience from ten
        // minutes in the chest crosses the border once.
        Game.Grant("rank", "exp", ranks.GetExperienceForNextRank - ranks.GetCurrentExperience - 1);
        Game.Skip(TimeSpan.FromMinutes(10));
        Game.Open<IdleChestView>("Basket");
        AssertAtRestIn<IdleChestView>();
        Game.Press("Collect");
        Game.ClaimRewards();
        Assert.Equal(1, Game.CloseRankUps());
        AssertAtRestIn<SectorView>();
        Game.CheckAgreement();
    }

    [Theory]
    [InlineData("Basket", "Collect")]
    [InlineData("FastRewards", "Take")]
    public void The_counter_rises_when_the_claimed_gold_arrives(string window, string claim)
    {
        Game.WinCampaign(7);
        Game.OpenMap();
        Game.SeeThrough();
        Game.Skip(TimeSpan.FromHours(1));
        // Read before the click, because the basket pays on opening. The counters must keep this
        // old number while the reward window is shown and right after it is dismissed, and show
        // the new one after the 2.5 seconds that follow.
        var gold = Gold;
        Game.Click(window);
        Game.Rest(2);
        Game.Press(claim);
        Game.UntilShown<BankRewardWindow>();
        Assert.All(GoldCounters(), counter => Assert.Equal(gold, counter.DisplayedCount));
        Game.ClaimRewards();
        Assert.All(GoldCounters(), counter => Assert.Equal(gold, counter.DisplayedCount));
        Game.Rest(2.5f);
        Assert.Equal(Gold, Assert.Single(GoldCounters()).DisplayedCount);
        Assert.True(Gold > gold);
    }

    [Fact]
    public void The_map_gets_its_counters_back_when_the_window_is_hidden_from_outside()
    {
        var map = Game.OpenMap();
        Game.SeeThrough();
        Game.Open<IdleChestView>("Basket");
        // Goes round the view's own close button, so the map has to get its counters back from the
        // hiding itself.
        WindowManager.HideWindow(IdleChestView.NAME);
        AssertAtRestIn<SectorView>();
        Assert.True(map.GetResourcesContainer().ActiveInHierarchy);
    }

    [Theory]
    [InlineData(1, 2, 5, 5)]
    [InlineData(2, 1, 3, 10)]
    [InlineData(5, 3, 10, 45)]
    [InlineData(0, 0, 0, null)]
    public void A_cell_gets_the_last_row_before_it(int island, int sector, int cell, int? row)
    {
        // Reading the property starts the game, which fills the Locator that Rows asks. A cell
        // needs no row of its own: 2-1-3 gets row 10, while 0-0-0 lies before the first row and
        // gets null.
        _ = Game;
        Assert.Equal(row, Rows.GetChestData(new(island, sector, cell))?.Id);
    }

    // "chest_count" is 1 after two hours and 2 after four, "chest_grade" 1.25 for the first slot and 1.5 for the second.
    [Theory]
    [InlineData(0.245, false, 0.0, "")]
    [InlineData(0.245, true, 0.0, "")]
    [InlineData(0.25, false, 0.49, "3")]
    [InlineData(0.25, false, 0.51, "")]
    [InlineData(1, false, 0.9, "3 3")]
    [InlineData(1, false, 0.4, "3 4")]
    [InlineData(1, true, 0.9, "4 4 4")]
    public void A_fractional_reward_count_is_a_chance_of_one_more(double multiplier, bool getBest, double draw, string grades)
    {
        // After four hours the count is 2 times the multiplier. At 0.25 that is 0.5, so a draw of
        // 0.49 gives one item and 0.51 none; at 0.245 it is 0.49, which gives nothing even for a
        // draw of 0. Grades work alike: a draw of 0.4 is above the 0.25 of the first slot, which
        // stays at 3, but below the 0.5 of the second, which rises to 4. With getBest there is one
        // item more, and all are of grade 4.
        _ = Game;
        var row = (IdleChestData)Rows.GetChestData(Cell.Default)!;
        var equipment = (IdleChestRandomReward)row.RandomRewards[1];
        var counts = new PresetInfo(equipment.CountPresetData.preset, (decimal)multiplier);
        // The with expressions copy the row and its reward, so the game's own table keeps its
        // values. 14401 seconds are one more than four hours, just past the second step of the
        // count.
        var rewards = new IdleChestYield(
            row with { RandomRewards = [row.RandomRewards[0], equipment with { CountPresetData = counts }] },
            14401, getBest, new Always(draw)).Roll();
        // The last character of an id is compared as its grade, in the order in which the items
        // were rolled.
        Assert.Equal(
            grades, string.Join(' ', rewards.Where(reward => reward.RewardType == RewardType.equip).Select(reward => reward.idStr[^1])));
    }

    [Theory]
    [InlineData(119, 0, 0)]
    [InlineData(120, 0, 1)]
    [InlineData(120, 121, 0)]
    public void Fixed_rewards_are_rounded_down_and_wait_for_their_time(int seconds, int afterTime, int gold)
    {
        _ = Game;
        // At 0.5 gold a minute, 119 seconds make 0.99 and pay nothing, while 120 make exactly 1. A
        // reward that begins after 121 seconds is still closed at 120. The souls are set to zero
        // because the sum below takes in the quantities of all rewards.
        var row = (IdleChestData)Rows.GetChestData(Cell.Default)! with
        {
            SoulsPerMinute = 0,
            Rewards = [new IdleChestReward(afterTime, AbstractRewardType.Resource, "gold", 0.5m)],
        };
        Assert.Equal(gold, new IdleChestYield(row, seconds, getBest: false, new Always(0)).Roll().Sum(reward => reward.Quantity));
    }

    [Fact]
    public void The_doubled_claim_pays_the_same_rewards_again()
    {
        Game.OpenMap();
        Game.SeeThrough();
        Game.Skip(TimeSpan.FromMinutes(5));
        var gold = Gold;
        var view = Game.Open<IdleChestView>("Basket");
        // What the opening has paid. The claim with the factor 2 adds the same amount once more,
        // so the total becomes twice this and not three times.
        var once = Gold - gold;
        ((IIdleChestEventReceiver)view.EventListener!).OnCollectAction(2);
        Game.ClaimRewards();
        Assert.Equal(2 * once, Gold - gold);
        AssertAtRestIn<SectorView>();
        Game.CheckAgreement();
    }

    [Fact]
    public void Fast_rewards_get_dearer_run_out_and_come_back_while_the_window_is_open()
    {
        Game.WinCampaign(7);
        // Covers the three paid uses of the day: 20, 40 and 80 gems after a free one.
        Game.Grant("resource", "gems", 140);
        Game.OpenMap();
        Game.SeeThrough();
        var experience = Locator.Require<IRankModule>().GetCurrentExperience;
        Game.Open<FastRewardsView>("FastRewards");
        foreach (var price in new[] { 0, 20, 40, 80 })
        {
            // Taken anew for each use, so that its gold and its price are checked on their own.
            // The window is opened once for all four uses and has given way to the map after the
            // last.
            var (gold, gems) = (Gold, Gems);
            Game.Press("Take");
            Game.ClaimRewards();
            Game.Rest();
            Assert.Equal(gold + TwoHoursFromCellEight, Gold);
            Assert.Equal(gems - price, Gems);
        }
        AssertAtRestIn<SectorView>();
        Assert.Equal(experience, Locator.Require<IRankModule>().GetCurrentExperience);

        Game.Open<FastRewardsView>("FastRewards");
        // No use is left, so the press must not bring the count below 0.
        Game.Press("Take");
        Assert.Equal("0", TextOf("Uses/Value"));
        // Goes to ten seconds before four o'clock on the next day; from 10:00 that is 17 hours, 59
        // minutes and 50 seconds. The rest of 12 seconds then crosses the hour with the window
        // open, which has to refresh itself.
        Game.Skip(Game.Now.Date.AddDays(1).AddHours(4).AddSeconds(-10) - Game.Now);
        Assert.Equal("0", TextOf("Uses/Value"));
        Game.Rest(12);
        Assert.Equal("4", TextOf("Uses/Value"));
        Assert.Equal("Free", TextOf("Take/Face/Label"));
        Game.CheckAgreement();
    }

    [Fact]
    public void Fast_rewards_are_not_paid_without_the_gems_and_extra_uses_are_free()
    {
        Game.WinCampaign(7);
        Game.OpenMap();
        Game.SeeThrough();
        // More uses than the four of a day. They count as free, and the map is opened again after
        // each change of the record.
        Store("JourneyBit", "fast_rewards_count", 9);
        Game.OpenMap();
        Game.Open<FastRewardsView>("FastRewards");
        Assert.Equal("Free", TextOf("Take/Face/Label"));

        Store("JourneyBit", "fast_rewards_count", 1);
        // Spends all but 79 gems. With one use left the price is 80, so exactly one gem is
        // missing.
        Game.Change(UpdateActionType.UseItem, action => UserResourceModule.instance.SpendResource(ResourceType.gems, Gems - 79, action));
        Game.OpenMap();
        var offer = Game.Open<FastRewardsView>("FastRewards");
        Game.Press("Take");
        Game.Rest(1.5f);
        // Whatever has come up over the offer is dismissed until the offer has the focus again.
        // Neither the gems nor the use may be gone then.
        Game.SeeThrough(until: () => offer.isFocused);
        AssertAtRestIn<FastRewardsView>();
        Assert.Equal(79, Gems);
        Assert.Equal("1", Stored("JourneyBit", "fast_rewards_count"));
    }

    [Fact]
    public void All_side_tracks_work_when_the_campaign_is_finished()
    {
        Game.WinWithTrophy(150);
        Game.OpenMap();
        Game.SeeThrough();
        Game.Skip(TimeSpan.FromHours(1));
        var gold = Gold;
        Game.Open<IdleChestView>("Basket");
        Assert.Equal("The Midnight Basket", TextOf("Title/Label"));
        // An hour at the end of the campaign is worth at least 1584 gold, or 26.4 a minute. The
        // range is open above because a rank gained may add its own.
        Assert.InRange(Gold - gold, 1584, int.MaxValue);
        Game.SeeThrough();
        Game.Open<FastRewardsView>("FastRewards");
        Game.SeeThrough();
        Game.Open<GemFundView>("GemFund");
        Game.SeeThrough();
        Game.Open<TrophyView>("Trophies");
        // Its button lies inside the trophy window, so that window is not dismissed first, unlike
        // the others.
        Game.Open<TrophyPremiumView>("Buy");
        Assert.Equal("At once: Top Table", TextOf("All/Caption"));
        Game.SeeThrough();
        Game.CheckAgreement();
    }

    /// <summary>Those that the player sees.</summary>
    private static List<AutoResourceContainerCNVS> GoldCounters()
    {
        var counters = new List<AutoResourceContainerCNVS>();
        foreach (var window in WindowManager.instance.windows.Values)
            window.GetAllInChildren(counters, inactive: false);
        // A counter below a hidden parent is not active in the hierarchy and drops out here.
        return counters.FindAll(counter => counter.Resource == ResourceType.gold && counter.Owner.ActiveInHierarchy);
    }

    /// <summary>
    /// Gives the same draw each time. The seed only satisfies the base constructor; Next is not
    /// overridden and would still follow the seed.
    /// </summary>
    private sealed class Always(double draw) : Random(0)
    {
        public override double NextDouble() => draw;
    }
}
