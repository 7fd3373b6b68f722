/*
 * Turns a reward id into points or the premium track when the reward is built, and hands it to the
 * running battle pass when it is applied. The pass itself writes to the update data; this class
 * only chooses the call and, for points, reports the progress to statistics.
 */
using Tactorix.Analytics;
using Tactorix.Events.BattlePass;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Economy.Rewards;

/// <summary>Points of the running battle pass, or its premium track. Without a running pass it gives nothing.</summary>
public sealed class BattlePassReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    public const string PointsSprite = "i_crown_lvl";

    public enum RewardTypes
    {
        points = 0,
        premium = 1,
    }

    public override RewardType RewardType => RewardType.battle_pass;

    /// <summary>
    /// Matches two spellings of each id, so "Points" works but "POINTS" throws here, in
    /// construction, and not later in ApplyReward.
    /// </summary>
    public RewardTypes Type { get; } = rewardId switch
    {
        "points" or "Points" => RewardTypes.points,
        "premium" or "Premium" => RewardTypes.premium,
        _ => throw new NotImplementedException("Unknown battle pass reward type " + rewardId),
    };

    public override string GetIcon() => Type == RewardTypes.points ? PointsSprite : "";

    public override string GetSprite() => GetIcon();

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        if (Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() is not { } pass)
        {
            Log.Warning("Battle pass is null, skip reward.");
            return;
        }
        if (Type == RewardTypes.premium)
        {
            pass.ApplyPremiumReward(updateData);
            return;
        }
        pass.ApplyBattlePointReward(Quantity, updateData);
        // Sent after the points are applied, so BattlePoints is read afterwards. With no handler
        // the arguments aren't evaluated either, and the league module isn't required.
        ThirdStatisticHandler.statisticsHandler?.SendBattlePassProgress(
            pass, updateData, pass.StartTime, Quantity, pass.BattlePoints, Required<ILeagueModule>().CurLeagueNum);
    }
}
