/*
 * Turns one row of the rewards table into a reward on a trophy's free or premium track. The
 * columns are parsed while the object is built, so a row that can't be read fails during loading
 * and not when a player reaches the step.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey.Trophies;

public enum TrophyAccess
{
    Free = 0,
    Premium = 1,
}

/// <summary>The reward of one step on one of a trophy's two tracks.</summary>
public interface ITrophyReward
{
    int Id { get; }

    /// <summary>The number of won fights that it needs.</summary>
    int StepNum { get; }

    int TrophyId { get; }

    IRewardInfo RewardInfo { get; }

    IReward Reward { get; }

    bool EyeCatch { get; }

    TrophyAccess TrophyAccess { get; }

    /// <summary>The same reward, wrapped for the campaign's screens.</summary>
    IRewardInfo JourneyRewardInfo { get; }
}

/// <inheritdoc/>
public sealed class TrophyReward(TrophyRewardsConfigData table, int row) : ITrophyReward
{
    public int Id { get; } = Int(table.id[row]);

    public int StepNum { get; } = Int(table.step_num[row]);

    public int TrophyId { get; } = Int(table.trophy_id[row]);

    /// <summary>
    /// An empty cell means false and never reaches Bool.
    /// </summary>
    public bool EyeCatch { get; } = !string.IsNullOrEmpty(table.eye_catching[row]) && Bool(table.eye_catching[row]);

    /// <summary>
    /// Case matters, and text that can't be parsed gives Free: "Premium" is on the premium track,
    /// "premium" on the free one.
    /// </summary>
    public TrophyAccess TrophyAccess { get; } = MyUtil.TryParseEnum<TrophyAccess>(table.access_type[row], out var access, ignoreCase: false)
        ? access
        : TrophyAccess.Free;

    public IReward Reward { get; } = RewardFactory.CreateReward(table.reward_type[row], table.reward_id[row], table.reward_qty[row])
        .PromisedFor($"trophy {table.id[row]}");

    public IRewardInfo RewardInfo => Reward;

    /// <summary>
    /// Built on first use and then kept, so later reads get the same wrapper.
    /// </summary>
    public IRewardInfo JourneyRewardInfo => field ??= new AbstractRewardInfo(Reward);
}
