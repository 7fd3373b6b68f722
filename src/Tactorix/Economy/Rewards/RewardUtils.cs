namespace Tactorix.Economy.Rewards;

public static partial class RewardUtils
{
    /// <summary>The type of exactly this name; any other text is <see cref="RewardType.no"/>.</summary>
    public static RewardType ParseRewardType(string reward_str) =>
        Enum.TryParse<RewardType>(reward_str, out var type) && type.ToString() == reward_str ? type : RewardType.no;
}
