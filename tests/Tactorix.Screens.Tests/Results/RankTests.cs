/*
 * Checks how experience turns into ranks, gold and rank-up windows, and that the server objects to
 * ranks that are not due. Experience enters through the rank module, inside an action or by
 * Game.GainExperience, and the expected thresholds and rewards are read from the ranks table, so
 * most numbers follow the game's data. Game.CheckAgreement then compares with the server and
 * throws if it has noted an error.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Meta.Results;
using Tactorix.Meta.Results.Ranks;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests.Results;

public sealed class RankTests : ScreenTest
{
    /// <summary>
    /// Asked of the locator on each read, so that a test which restarts the game doesn't hold on to
    /// an earlier module.
    /// </summary>
    private static IRankModule Ranks => Locator.Require<IRankModule>();

    private static IRanksDataHelper Table => Locator.Require<IRanksDataHelper>();

    private static int Gold => UserResourceModule.instance[ResourceType.gold];

    [Fact]
    public void Two_rewards_of_one_action_pay_each_rank_once()
    {
        Game.Settle();
        // The table gives totals counted from the start, not steps. The first reward therefore
        // ends exactly on rank 2, and the second is the difference, which passes rank 3 and ends
        // on rank 4.
        var (gold, second, fourth) = (Gold, Table.GetExperienceForRank(2), Table.GetExperienceForRank(4));
        Game.Change(UpdateActionType.UseItem, action =>
        {
            Ranks.ApplyReward(second, action);
            Ranks.ApplyReward(fourth - second, action);
        });
        Game.CheckAgreement();
        // The restart comes before the checks, so they see what was stored and not just what was
        // in memory.
        Game.Start();

        Assert.Equal(4, Ranks.GetCurrentRank);
        Assert.Equal(fourth, Ranks.GetCurrentExperience);
        Assert.Equal(gold + GoldOf(2) + GoldOf(3) + GoldOf(4), Gold);
    }

    [Fact]
    public void Ranks_gained_together_show_as_one_card_and_only_once()
    {
        Game.Settle();
        // Halfway between two thresholds: with 300 for rank 3 and 500 for rank 4 it would be 400,
        // which is rank 3 with a progress of 0.5. Ranks 2 and 3 are gained at once, and their gold
        // is added up on one card.
        var half = (Table.GetExperienceForRank(3) + Table.GetExperienceForRank(4)) / 2;
        Game.GainExperience(half);
        Assert.Equal(0, Ranks.LastProgress);
        Assert.Equal(0.5f, Ranks.GetProgress, 0.01f);
        Assert.True(Ranks.ShouldShowRankUpWindow);

        var hidden = Ranks.ShowRankUpWindow();
        var card = Assert.Single(Game.UntilShown<RankUpWindow>().Shown<RewardVisualContainer>());
        Assert.Equal(GoldOf(2) + GoldOf(3), card.CurrentReward!.Quantity);
        // The rank-up is used up as soon as its window shows, before the reward is taken.
        Assert.False(Ranks.ShouldShowRankUpWindow);
        Game.Click("Sheet/Take");
        Game.Await(hidden);

        Game.GainExperience(1);
        Assert.False(Ranks.ShouldShowRankUpWindow);
        Game.GainExperience(10_000_000); // beyond the table
        Game.GainExperience(1000);
        Assert.False(Ranks.ShouldShowRankUpWindow);
        Game.CheckAgreement();
    }

    [Fact]
    public void Rank_ups_that_were_held_back_come_in_their_order()
    {
        Game.Settle();
        var story = new List<string>();
        RankUpWindow.instance.BlockWindow();
        // Carries the rewards of two ranks, hence two cards in the first window and one in the
        // second.
        RankUpWindow.ShowRankUpWindow(7, [.. Table.GetRankReward(5), .. Table.GetRankReward(7)], () => story.Add("7"));
        RankUpWindow.ShowRankUpWindow(8, Table.GetRankReward(8), () => story.Add("8"));
        Game.Rest();
        Assert.False(RankUpWindow.instance.Owner.ActiveSelf);

        RankUpWindow.instance.UnblockWindow(() => story.Add("on"));
        foreach (var (rank, cards) in new[] { ("7", 2), ("8", 1) })
        {
            var window = Game.UntilShown<RankUpWindow>();
            Assert.Equal(rank, window.TextAt("Sheet/Star/Number"));
            Assert.Equal(cards, window.Shown<RewardVisualContainer>().Count);
            Game.Click("Sheet/Take");
            Game.Rest();
        }
        // The callback given to UnblockWindow runs once at the start and again after each window,
        // so "on" stands around both ranks.
        Assert.Equal(["on", "7", "on", "8", "on"], story);
    }

    [Theory]
    [InlineData(2)] // had already
    [InlineData(3)] // not earned
    public void The_server_notes_a_rank_that_is_not_due(int rank)
    {
        Game.Settle();
        Game.GainExperience(Table.GetExperienceForRank(2));
        // Sends the request past the rank module, which would not ask for such a rank, so that the
        // server has to notice it.
        new RankServerDeliveryDataController().SendRankUpRequest(rank, []);
        Assert.Contains("a rank rewarded twice", Assert.Throws<InvalidOperationException>(Game.CheckAgreement).Message);
    }

    [Fact]
    public void An_unreadable_rank_stops_the_start_and_stays_as_it_is_stored()
    {
        Game.Allow("JSON");
        Game.Allow("OnErrorRecieved");
        Game.Allow("ShowError");
        var broken = new JsonObject { ["exp"] = "much", ["rank"] = 9 };
        // A clone goes into the profile because a JSON node can have only one parent, and `broken`
        // is still needed for the comparison.
        Assert.Throws<InvalidOperationException>(() => Game.EditProfile(profile => profile.Bits["RankBit"] = broken.DeepClone()));
        Assert.True(JsonNode.DeepEquals(broken, Game.StoredProfile().Bits["RankBit"]));
    }

    /// <summary>
    /// Counts only gold and gives 0 for a rank that pays none.
    /// </summary>
    private static int GoldOf(int rank) => Table.GetRankReward(rank)
        .Where(reward => reward is { RewardType: RewardType.resource, ResourceType: ResourceType.gold })
        .Sum(reward => reward.Quantity);
}
