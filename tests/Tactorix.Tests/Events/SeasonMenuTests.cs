/*
 * Runs battle-pass seasons from small tables and a login record through levels, purchases, claims
 * and rotation. Start stores the tables with Read, logs in with the given progress and then
 * creates _progress, which the tests share with the code under test. Pass and Rotation build a new
 * object over _progress at each use, so assertions see what is stored there and not what an
 * earlier handler remembers. Told yields the messages sent since it was last asked, which shows
 * whether an action was told once or not at all.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass;
using Tactorix.Events.BattlePass.Catalogue;
using Tactorix.Events.BattlePass.Progress;
using Tactorix.Net;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using Tactorix.Tests.Player;

namespace Tactorix.Tests.Events;

/// <summary>Seasons of ten levels, 100 points each, with 10 gold on the free track and 20 on the premium one.</summary>
public sealed class SeasonMenuTests : PlayerTest
{
    private BattlePassServerUserData _progress = null!;

    private static IBattlePassConfig Seasons => BattlePassDataHelper.GetConfigHandler();

    /// <summary>
    /// Follows the current battlePassId, so after a change of season it gives a handler for the new
    /// one.
    /// </summary>
    private BattlePassHandler Pass => BattlePassHandler.TryMake(Seasons.GetBattlePassDataByID(_progress.battlePassId)!, _progress)!;

    [Fact]
    public void Contradictory_season_rows_are_corrected_and_reported()
    {
        // At step 4 two free lots compete and a premium lot asks for other points: both free ones
        // go and 13 stays. Lot 21 is lost because "premium" lacks its capital, while lot 1 is kept
        // in spite of the "x" in its season list.
        Read(
            [
                Lot(12, 4, 400), Lot(9, 4, 400), Lot(13, 4, 450, "Premium"), Lot(20, 5, 500), Lot(21, 5, 500, "premium"),
                new
                {
                    id = 1, use_in_bp = "x, 3", step_num = 1, battlepoints = 0, access_type = "Free",
                    reward_type = "resource", reward_id = "gold", reward_qty = 1, eye_catching = "1",
                },
            ],
            Season(3, final: "", cost: "0"));
        ExpectLogged("Free step with same step number 4 already exists");
        ExpectLogged("Free and Premium lots at step 4 have different battle points");
        ExpectLogged("The endless levels of battle pass 3 cost nothing");

        var season = Seasons.GetBattlePassDataByID(3)!;
        Assert.Equal([1, 20], season.GetFreeLots().Select(lot => lot.ID));
        Assert.Equal([13], season.GetPremiumLots().Select(lot => lot.ID));
        Assert.True(season.GetFreeLots()[0].IsEyeCatching);
        // An empty quantity means no final reward, a cost of 0 turns the endless levels off, and
        // -1 marks values that the row does not give.
        Assert.Null(season.FinalReward);
        Assert.False(season.EndlessRewardEnabled);
        Assert.Equal(-1, season.PremiumLotID);
        Assert.Equal(-1, season.GameModeOverride);
    }

    /// <summary>
    /// Level n begins at (n - 1) * 100 points, and past level 10 a level costs 150. So 1250 is 350
    /// above 900, which makes two more levels, and the next begins at 900 + 3 * 150 = 1350. Without
    /// endless levels 10 is the last, and -1 means that no next one exists.
    /// </summary>
    [Theory]
    [InlineData(false, 250, 3, 300)]
    [InlineData(false, 5000, 10, -1)]
    [InlineData(true, 1250, 12, 1350)]
    public void Points_make_levels(bool hasEndless, int points, int level, int next)
    {
        Start(1, 1, 0, hasEndless);
        Assert.Equal(level, Pass.GetLevelByPoints(points));
        Assert.Equal(next, Pass.GetNextLevelThreshold(level));
    }

    /// <summary>
    /// From 250 to 450 the count covers the 50 points left in level 3 and the 50 gained in level 5,
    /// skipping level 4. At 0.6 that is 60 of 100: 50 end level 3 and 10 lead to 410.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 250)]
    [InlineData(0.2, 3, 270)]
    [InlineData(0.6, 5, 410)]
    [InlineData(1, 5, 450)]
    public void Counting_new_points_up_leaves_out_the_levels_between(float progress, int level, int shown)
    {
        Start(1, 5, 450);
        var gain = new PointsGain(Pass, 250, 450);
        Assert.True(gain.RaisesLevel);
        var counted = gain.InLevel(progress);
        Assert.Equal(level, counted.Level);
        Assert.Equal(shown, (int)MathF.Round(counted.Points));
    }

    [Fact]
    public void One_reward_may_lead_past_the_last_level()
    {
        Start(1, 9, 850);
        // The reward is gathered in the action and told when it is finished. The sum of 1350 is
        // 450 above the start of level 10, hence three endless levels.
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.UseItem);
        Pass.ApplyBattlePointReward(500, action);
        ProfileHandler.Instance.FinishAction(action);
        AssertReached(level: 13, points: 1350);
        Assert.Contains("""sync{"battle_pass":{"BattlePassPoints":1350,"CurrentStep":13}}""", Assert.Single(Told()));
    }

    [Fact]
    public void Bought_levels_keep_the_surplus_and_pay_what_they_hold()
    {
        Start(1, 2, 140);
        Assert.Null(Pass.BuyLevels(3));
        ExpectLogged("Not enough gems to buy 3 levels.");
        Assert.Null(Pass.BuyEndlessLevels(1));
        ExpectLogged("Not enough gems to buy 1 levels.");
        // Going from 2 to 11 would pass level 10, which is what gets reported although the gems
        // are lacking too.
        Assert.Null(Pass.BuyLevels(9));
        ExpectLogged("exceeds max for BattlePass 1, 2/10");
        Assert.Empty(Told());

        // Three levels cost 3 * 40 = 120 gems. The 40 points above the start of level 2 are kept,
        // so 140 becomes 440, and levels 3 to 5 pay 10 gold each, merged into one reward of 30.
        GiveGems(200);
        Assert.Equal(30, Assert.Single(Pass.BuyLevels(3)!).Quantity);
        AssertReached(level: 5, points: 440);
        Assert.Equal(80, UserResourceModule.instance[ResourceType.gems]);
        Assert.Equal([3, 4, 5], _progress.GetFreeLotsSync());
        Assert.Contains("\"buy_levels\":3,\"new_step_num\":5,\"new_battlepoints\":440", Assert.Single(Told()));
    }

    [Fact]
    public void All_that_is_reached_is_claimed_by_one_action_and_once()
    {
        Start(1, 6, 500);
        // Premium is switched on without a message, so that the claim's message is the single one
        // told.
        _progress.ApplyPremium(ProfileUpdateData.DontSendMe);
        Assert.Equal((6 * 10) + (6 * 20), Assert.Single(Pass.ApplyUnclaimedRewards(LotType.None)).Quantity);
        Assert.Contains("\"AppliedPremiumSteps\":[1,2,3,4,5,6]", Assert.Single(Told()));
        // Index 0 is step 1, claimed above, and index 8 is step 9, beyond level 6.
        Pass.BuyLot(Pass.GetData().GetFreeLots()[0]);
        ExpectLogged("Lot for step 1 is already bought!");
        Pass.BuyLot(Pass.GetData().GetFreeLots()[8]);
        ExpectLogged("exceeds current step 6");
        Assert.Empty(Told());
    }

    [Fact]
    public void A_season_pays_at_its_end_what_was_not_claimed()
    {
        // Level 12 begins at 900 + 2 * 150 points. With free steps 1 to 8 claimed, steps 9 and 10,
        // two endless rewards and the final reward are still due; premium is not owned and adds
        // nothing.
        Start(1, 12, 1200, steps: "[1,2,3,4,5,6,7,8]");
        var rotation = Rotation();
        var next = rotation.GetNewBattlePass()!;
        // The arguments are worked out before the call, so the unclaimed lots and the handler
        // still belong to season 1.
        _progress.StartBattlePass(next.GetData(), Pass.GetUnclaimedLots(), Pass, rotation);
        var told = Assert.Single(Told());
        Assert.Equal(2, Count("\"quantity\":10,")); // two lots
        Assert.Equal(2, Count("\"quantity\":7,")); // two helpings
        Assert.Contains("\"include_final\":true", told);
        Assert.Contains("\"collected_queue\":[1]", told);
        Assert.Equal(2, _progress.battlePassId);
        AssertReached(level: 1, points: 0);
        Assert.Equal(0, Pass.ClaimedEndlessRewards);
        Assert.False(_progress.IsFinalRewardApplied());

        // Splitting gives one piece more than the part occurs.
        int Count(string part) => told.Split(part).Length - 1;
    }

    [Theory]
    [InlineData("", "1,2,3,4,1,2,3,4,1,2")]
    [InlineData("1,2,3,4", "1,2,3,4,1,2,3,4,1,2")]
    [InlineData("2", "1,2,3,4,1,3,4,1,3,4")] // what is still to be won comes first
    public void Seasons_follow_each_other_without_end(string won, string order)
    {
        Start(-1, 1, 0);
        var rotation = Rotation();
        var seen = new List<int>();
        IBattlePass? pass = null;
        for (var i = 0; i < 10; i++)
        {
            // A win is entered before the next season is asked for, because the choice depends on
            // it.
            if (pass != null && won.Split(',').Contains($"{pass.GetData().ID}"))
                rotation.AddToCollectedQueue(pass.GetData().ID);
            pass = rotation.GetNewBattlePass();
            _progress.StartBattlePass(pass!.GetData(), [], null, rotation);
            seen.Add(_progress.battlePassId);
        }
        Assert.Equal(order, string.Join(',', seen));
    }

    [Fact]
    public void New_seasons_come_first_and_those_that_are_gone_are_left_out()
    {
        // Season 4 is in the table but in no queue, so it goes to the front of the open seasons
        // and of the plan. The table has no season 8, so that one is dropped from both.
        Start(3, 1, 0, queues: ("[3,2,8]", "[1]", "[2,8]"));
        Assert.Equal("4,3,2 | 1 | 4,2", string.Join(" | ", new[]
        {
            _progress.UncollectedQueue, _progress.CollectedQueue, _progress.ResultQueue,
        }.Select(queue => string.Join(',', queue))));
    }

    [Fact]
    public void A_disabled_season_in_the_plan_is_passed_over()
    {
        Start(1, 1, 0, queues: ("[1,2,3,4]", "[]", "[2,3]"), disabled: 2);
        Assert.Equal(3, Rotation().GetNewBattlePass()!.GetData().ID);
    }

    [Fact]
    public void Progress_that_no_longer_fits_the_table_is_corrected_and_told()
    {
        // The table ends at level 10, so level 12 becomes 10 and 1500 points fall to 900, where
        // that level begins. AssertReached builds two handlers, yet the correction is told once.
        Start(1, 12, 1500, hasEndless: false);
        AssertReached(level: 10, points: 900);
        ExpectLogged("level not present in config");
        Assert.Contains("\"CurrentStep\":10", Assert.Single(Told()));
    }

    [Fact]
    public void Unreadable_progress_is_known_as_such()
    {
        Read(AllLots(), Season(1));
        // An array stands where the id should be a number. Start cannot write this, since it takes
        // an int.
        Login("""{"BattlePassBit":{"BattlePassId":[]}}""");
        Assert.True(new BattlePassServerUserData(Seasons).IsBroken);
        ExpectLogged("BattlePassId");
    }

    /// <summary>
    /// A track other than the exact "Free" pays 20.
    /// </summary>
    private static object Lot(int id, int step, int points, string track = "Free", string seasons = "3") => new
    {
        id, use_in_bp = seasons, step_num = step, battlepoints = points, access_type = track,
        reward_type = "resource", reward_id = "gold", reward_qty = track == "Free" ? 10 : 20,
    };

    private static object[] AllLots() =>
        [.. Enumerable.Range(1, 10).SelectMany(step =>
            new[] { Lot(step, step, (step - 1) * 100, "Free", "1,2,3,4"), Lot(step + 100, step, (step - 1) * 100, "Premium", "1,2,3,4") })];

    /// <summary>
    /// " true" and " 1" count as set in spite of the space, but "True" with a capital counts as
    /// off, which is how hasEndless = false is expressed.
    /// </summary>
    private static object Season(int id, string final = "1", string cost = "150", bool hasEndless = true, bool isDisabled = false) => new
    {
        id, duration = 1000, level = 1, buy_level = 40, Time_end_activate = 100, final_reward_enabled = " true",
        final_reward_type = "resource", final_reward_id = "gold", final_reward_qty = final,
        endless_enabled = hasEndless ? "true" : "True", endless_reward_type = "resource", endless_reward_id = "gold",
        endless_reward_qty = 7, endless_reward_cost = cost, is_disabled = isDisabled ? " 1" : "",
    };

    /// <summary>
    /// Both tables are stored before the helpers read them. The helpers are not kept here, because
    /// Seasons reaches the data through the static GetConfigHandler.
    /// </summary>
    private static void Read(object[] lots, params object[] seasons)
    {
        Store("BattlePassSteps", Rows.Of<BattlePassLotConfigData>(lots));
        Store("BattlePass", Rows.Of<BattlePassConfigData>(seasons));
        _ = new BattlePassLotDataHelper(read_xml: true);
        _ = new BattlePassDataHelper(read_xml: true);
    }

    /// <summary>
    /// The action is removed, not finished, so the gems arrive without a message that a later Told
    /// would return.
    /// </summary>
    private static void GiveGems(int count)
    {
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.UseItem);
        RewardFactory.CreateReward(ResourceType.gems, count).ApplyReward(action);
        ProfileHandler.Instance.RemoveAction(action);
    }

    private BattlePassRotationController Rotation() => new(_progress, Seasons, Stub.Of<IConstants>(("BattlePassQueueSize", 3)));

    private void AssertReached(int level, int points)
    {
        Assert.Equal(level, Pass.Level);
        Assert.Equal(points, Pass.BattlePoints);
    }

    /// <summary>
    /// A disabled of 0 turns off no season, because the ids run from 1 to 4.
    /// </summary>
    private void Start(
        int id, int level, int points, bool hasEndless = true, string steps = "[]",
        (string Uncollected, string Collected, string Plan)? queues = null, int disabled = 0)
    {
        Read(
            AllLots(),
            [.. Enumerable.Range(1, 4).Select(season => Season(season, hasEndless: hasEndless, isDisabled: season == disabled))]);
        var (uncollected, collected, plan) = queues ?? ("[1,2,3,4]", "[]", "[2,3]");
        // The last braces are spaced apart: with two dollar signs, a run of four after an inserted
        // value would not compile.
        Login($$"""
            {"BattlePassBit":{"BattlePassId":{{id}},"CurrentStep":{{level}},"BattlePassPoints":{{points}},"AppliedFreeSteps":{{steps}},
            "UncollectedQueue":{{uncollected}},"CollectedQueue":{{collected}},"ResultQueue":{{plan}} } }
            """);
        // Made after Login, whose record it takes up, and registered so that other code works on
        // the same object.
        _progress = new(Seasons);
        Locator.Register<IBattlePassUserData>(_progress);
    }
}
