/*
 * Maps the actions of the campaign, the idle chest, playtime gifts, the gem fund and trophies to
 * handlers that write the player's save bits. Many entries are delegates built by PlayerRules.Copy
 * or ClaimAll; the others fetch a bit through Changes and edit it in place. What breaks a rule is
 * noted in changes.Breaches, and the handler then carries on with its writes. Only a finished
 * level is checked against the content tables, through CheckNextCell and the sorted Cells.
 */
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Updates.Rules;

/// <summary>The campaign, and its rewards for time away.</summary>
internal static class CampaignRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.JourneyLevelComplete] = (changes, action) =>
        {
            // Has to run before the copy below, because it reads the stored island, sector and
            // level. After the copy it would look for the cell behind the new one and note a
            // breach for a correct step.
            CheckNextCell(changes, action);
            PlayerRules.Copy("JourneyBit",
                ("new_island", "island"), ("new_sector", "sector"), ("new_level", "level"),
                ("levels_completed", "levels_completed"))(changes, action);
            PlayerRules.Copy("TrophyBit", ("trophy_progress", "progress"))(changes, action);
        },
        [UpdateActionType.ShowJourneyDialog] = PlayerRules.Copy("JourneyBit", ("dialog_id", "dialog_shown")),
        [UpdateActionType.InitIdleChest] = (changes, action) =>
        {
            // The start date goes into the same field that ClaimIdleChest overwrites later, so one
            // date serves both as the start and as the last claim.
            changes.Bit("JourneyBit")["is_inited_idle_chest"] = true;
            PlayerRules.Copy(
                "JourneyBit", ("start_idle_chest_dt", "claimed_idle_chest_dt"),
                ("fast_rewards_count", "fast_rewards_count"))(changes, action);
        },
        [UpdateActionType.ClaimIdleChest] = PlayerRules.Copy("JourneyBit", ("claimed_dt", "claimed_idle_chest_dt")),
        [UpdateActionType.ClaimFastRewards] = PlayerRules.Copy("JourneyBit", ("fast_rewards_count", "fast_rewards_count")),
        [UpdateActionType.RefreshFastRewards] = PlayerRules.Copy("JourneyBit",
            ("fast_rewards_count", "fast_rewards_count"), ("fast_rewards_refresh_dt", "fast_rewards_refresh_dt")),
        [UpdateActionType.RefreshIdleRewards] = (changes, action) =>
        {
            var bit = changes.Bit("IdleRewardsBit");
            bit["CurrentRewards"] = action.Map("generated_rewards").DeepClone();
            bit["RefreshTime"] = Json.Date(action.Text("refresh_time"));
            // With an empty list the same reward ids can be claimed again for the new set of
            // rewards.
            bit["ClaimedRewards"] = new JsonArray();
            bit["CurrentPlaytime"] = 0;
            bit["TotalPlaytime"] = 0;
        },
        [UpdateActionType.ClaimIdleReward] = (changes, action) =>
        {
            PlayerRules.Claim(changes, changes.Bit("IdleRewardsBit").List("ClaimedRewards"), action.Number("reward_id"), "a playtime gift");
            // Only the current playtime starts over with a claim; the total runs on until
            // RefreshIdleRewards.
            changes.Bit("IdleRewardsBit")["CurrentPlaytime"] = 0;
        },
        [UpdateActionType.ApplyPlaytime] = (changes, action) =>
        {
            changes.Bit("IdleRewardsBit").Raise("CurrentPlaytime", action.Number("playtime"));
            changes.Bit("IdleRewardsBit").Raise("TotalPlaytime", action.Number("playtime"));
        },
        [UpdateActionType.GemFundStart] = PlayerRules.Copy("GemFundBit", ("started_on", "OfferStartDate"), ("id", "GemFundId")),
        [UpdateActionType.GemFundClaim] = PlayerRules.ClaimAll("GemFundBit", "steps", "ClaimedSteps", "a step of the Travel Fund"),
        [UpdateActionType.TrophyUpdate] = (changes, action) =>
        {
            // A new bit takes the place of the old one, so the steps claimed for the former trophy
            // don't count against the next.
            var trophy = SaveBits.Make("TrophyBit", changes.Now);
            changes.Profile.Bits["TrophyBit"] = trophy;
            trophy["trophy_id"] = action.Number("trophy_id");
            trophy["start_datetime"] = Json.Date(action.Text("update_time"));
        },
        [UpdateActionType.TrophyClaim] = (changes, action) =>
        {
            PlayerRules.ClaimAll("TrophyBit", "free_steps", "claimed_free_steps", "a step of a trophy")(changes, action);
            PlayerRules.ClaimAll("TrophyBit", "premium_steps", "claimed_premium_steps", "a golden step of a trophy")(changes, action);
        },
    };

    /// <summary>After the last cell any position is accepted.</summary>
    private static void CheckNextCell(Changes changes, UpdateAction action)
    {
        var (bit, cells) = (changes.Bit("JourneyBit"), Cells.Of(changes.Content).InOrder);
        // A stored position that the table doesn't have gives -1, and then no check is made. With
        // the cells (1,1,1), (1,1,2) and (1,2,1), a player at (1,1,2) may only go on to (1,2,1).
        var at = cells.IndexOf((Json.Number(bit["island"]), Json.Number(bit["sector"]), Json.Number(bit["level"])));
        if (at >= 0 && at + 1 < cells.Count
            && cells[at + 1] != (action.Number("new_island"), action.Number("new_sector"), action.Number("new_level")))
            changes.Breaches.Add("a cell of the campaign that is not the next");
    }

    private sealed record Cells(List<(int, int, int)> InOrder)
    {
        public static Cells Of(Content.ContentSet content) => content.Derived(set =>
        {
            // The three columns are joined row by row. The values become numbers before they are
            // sorted, so level 10 follows level 9, and the tuples order by island, then sector,
            // then level.
            var levels = set.Columns<JourneyLevelsConfigData>("JourneyLevels");
            return new Cells([.. levels.island.Zip(levels.sector, levels.level)
                .Select(cell => (Json.Number(cell.First), Json.Number(cell.Second), Json.Number(cell.Third))).Order()]);
        });
    }
}
