/*
 * Exercises RewardUtils, RewardFactory and RewardDataHelper on rewards that are never applied to
 * the player. Text turns a reward list into "id quantity" pairs, so order, ids and amounts are
 * compared in one string. The tests on chest tables first put rows in place with Store and then
 * let a RewardDataHelper read them into the static Rewards.
 */
using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Player;

/// <summary>Describing, copying and adding up rewards, before anything is granted.</summary>
public sealed class RewardModelTests : PlayerTest
{
    public RewardModelTests() => Login();

    /// <summary>
    /// Type names must match exactly: "Monster" and the number "2" are both refused. The last row
    /// has two types for a single id and quantity.
    /// </summary>
    [Theory]
    [InlineData("resource", "gold", "1-2-3", "Failed to parse signature 1-2-3")]
    [InlineData("resource", "gold", "many", "Quantity many not supported!")]
    [InlineData("Monster", "1", "2", "Reward type no is not implemented! rewardId: 1 quantity: 2")]
    [InlineData("2", "gold", "2", "Reward type no is not implemented!")]
    [InlineData("chest", "golden", "1", "Can't find chest golden")]
    [InlineData("quest_points", "monthly", "1", "Unknown metatype monthly")]
    [InlineData("battle_pass", "level", "1", "Unknown battle pass reward type level")]
    [InlineData("resource, resource", "gold", "1", "Failed to parse rewards: ")]
    public void A_description_that_makes_no_sense_names_its_fault(string types, string ids, string quantities, string message) =>
        Assert.Contains(message, Assert.ThrowsAny<Exception>(() => RewardUtils.ParseRewards(types, ids, quantities)).Message);

    [Theory]
    [InlineData("resource", "gold")]
    [InlineData("monster", "from:all")]
    [InlineData("avatar", "cook")]
    public void A_clone_keeps_what_was_rolled(string type, string id)
    {
        // The range is this wide so that a clone which rolled afresh would hardly ever show the
        // same number.
        var reward = RewardFactory.CreateReward(type, id, "1-100000");
        var rolled = Text([reward]);
        var clone = reward.Clone();
        Assert.Equal(rolled, Text([clone]));
        // Rolling the clone again must leave the original alone, so the two may not share their
        // rolled state.
        clone.Randomize();
        Assert.Equal(rolled, Text([reward]));
    }

    [Fact]
    public void Lists_are_opened_combined_and_subtracted()
    {
        var rewards = RewardUtils.ParseRewards("resource,chest,item", "GOLD,wooden,scroll_common", "100,1,2");
        var opened = RewardUtils.OpenRewardsFromChest(rewards);
        // The wooden chest is replaced by its gems 5, gold 10 and gold 10, which come first and
        // are not added together. The chest also leaves the list that was passed in. The id GOLD
        // was read as gold.
        Assert.Equal("gems 5, gold 10, gold 10, gold 100, scroll_common 2", Text(opened));
        Assert.Equal("gold 100, scroll_common 2", Text(rewards));

        var left = RewardUtils.SubtractRewards(
            opened, false, RewardUtils.ParseRewards("resource,resource,resource", "gold,gems,gold", "20,5,10"), false);
        // Entries of one id count together: gold 10 + 10 + 100 - 20 - 10 = 90. Gems 5 - 5 leaves
        // nothing, so the entry disappears.
        Assert.Equal("gold 90, scroll_common 2", Text(left));

        left[0].AddQuantity(left[1]);
        // AddQuantity looks only at the number, 90 + 2, although the ids differ; MergeReward
        // refuses the same pair.
        Assert.Equal(92, left[0].Quantity);
        Assert.Throws<ArgumentException>(() => left[0].MergeReward(left[1]));
    }

    [Fact]
    public void Merged_chests_keep_the_contents_of_each()
    {
        var chests = RewardUtils.CombineSameTypeRewards(RewardUtils.ParseRewards("chest,chest", "wooden,wooden", "1,2"));
        // One chest merged with two gives a single reward that still holds three separate sets of
        // contents.
        Assert.Equal(3, RewardUtils.GetChestRewards(Assert.Single(chests))!.Count);
    }

    [Fact]
    public void A_chest_may_hold_those_that_stand_above_it()
    {
        Store("Rewards", Rows.Of<RewardConfigData>(
            new
            {
                reward_id = "inner", reward_type = "from_pool:1", guaranteed_type = "resource,resource",
                guaranteed_id = "gems,gold", guaranteed_qty = "5,1",
            },
            new
            {
                reward_id = "outer", reward_type = "by_chance", rew_type = "chest,resource,resource",
                rew_id = "inner,gold,gems", rew_qty = "1,1,1", rew_chance = "101%, 0, often",
            }));
        _ = new RewardDataHelper(readXml: false);

        // Of the chances, 101% gives its reward, while 0 and the unreadable "often" give none, so
        // only the inner chest is left.
        var inner = Assert.Single(RewardDataHelper.Rewards["outer"].GetRewards());
        Assert.Equal("gems 5, gold 1", Text(RewardUtils.GetChestRewardsList(inner)!));
    }

    [Fact]
    public void A_table_with_a_bad_row_changes_no_chest()
    {
        var reader = new RewardDataHelper(readXml: true);
        var before = RewardDataHelper.Rewards;
        // The good row stands first, so a reader that filled the live table row by row would be
        // noticed. The old table must stay the same object.
        Store("Rewards", Rows.Of<RewardConfigData>(new { reward_id = "fine" }, new { reward_id = "bad", chest_type = "Chest" }));

        Assert.ThrowsAny<Exception>(reader.ReadObjectsListFromConfig);
        Assert.Same(before, RewardDataHelper.Rewards);
    }

    private static string Text(IEnumerable<IReward> rewards) =>
        string.Join(", ", rewards.Select(reward => $"{reward.GetID()} {reward.Quantity}"));
}
