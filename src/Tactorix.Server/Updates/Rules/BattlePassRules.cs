/*
 * Handles the battle pass changes by writing to BattlePassBit. Activating replaces the whole bit,
 * buying levels takes over the client's step and points, and claims only record what has been
 * taken. The rewards themselves aren't credited here, as GenericRule does that before a type's own
 * rule.
 */
using Tactorix.Net;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Updates.Rules;

internal static class BattlePassRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.ActivateFreeBattlePass] = (changes, action) =>
        {
            var pass = SaveBits.Make("BattlePassBit", changes.Now); // a new pass: what the last one still gave has been credited before
            // Replacing the bit also drops the premium flag, points and claimed steps of the last
            // pass.
            changes.Profile.Bits["BattlePassBit"] = pass;
            pass["BattlePassId"] = action.Number("battle_pass_id");
            // A date that can't be read becomes Json.Never.
            pass["StartedAt"] = Json.Date(action.Text("started_at"));
            foreach (var (from, to) in new[]
            {
                ("uncollected_queue", "UncollectedQueue"), ("collected_queue", "CollectedQueue"), ("result_queue", "ResultQueue"),
            })
                pass[to] = action.List(from).DeepClone();
        },
        [UpdateActionType.BuyBattlePassLevels] = BuyLevels,
        [UpdateActionType.BuyBattlePassEndlessLevels] = (changes, action) =>
        {
            BuyLevels(changes, action);
            // Bought endless levels count as claimed at once: buying 3 raises the count by 3, a
            // single claim by 1.
            changes.Bit("BattlePassBit").Raise("AppliedFreeEndlessRewards", action.Number("buy_levels"));
        },
        [UpdateActionType.ClaimBattlePassReward] = (changes, action) =>
        {
            if (action.Sync["battle_pass"] is null) // otherwise the lists are taken from there
                NoteStep(changes, action.Text("battle_pass_reward_id"));
        },
        [UpdateActionType.ClaimFinalBattlePassReward] = (changes, _) => changes.Bit("BattlePassBit")["FinalRewardApplied"] = true,
        [UpdateActionType.ClaimBattlePassEndlessReward] = (changes, _) =>
            changes.Bit("BattlePassBit").Raise("AppliedFreeEndlessRewards", 1),
    };

    /// <summary>
    /// Copy returns a rule, which is run at once; each pair names the field in the change, then the
    /// one in the bit.
    /// </summary>
    private static void BuyLevels(Changes changes, UpdateAction action) =>
        PlayerRules.Copy("BattlePassBit", ("new_step_num", "CurrentStep"), ("new_battlepoints", "BattlePassPoints"))(changes, action);

    private static void NoteStep(Changes changes, string rewardId)
    {
        var steps = changes.Content.Columns<BattlePassLotConfigData>("BattlePassSteps");
        var row = steps.id.IndexOf(rewardId);
        // An unknown reward id changes nothing. Otherwise the step's number is stored, not the
        // reward's id, and AddOnce makes a repeated claim harmless to the list. Any access type
        // but "Free" counts as premium.
        if (row >= 0)
            changes.Bit("BattlePassBit")
                .List(steps.access_type[row] == "Free" ? "AppliedFreeSteps" : "AppliedPremiumSteps")
                .AddOnce(int.Parse(steps.step_num[row]));
    }
}
