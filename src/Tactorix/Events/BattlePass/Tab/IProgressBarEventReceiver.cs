namespace Tactorix.Events.BattlePass.Tab;

/// <summary>Receives the clicks on the track of rewards.</summary>
public interface IProgressBarEventReceiver
{
    void ClaimFinalReward();

    /// <param name="claimClick">True to collect the reward; false to show where to get stamps.</param>
    void OnEndlessRewardButtonClicked(bool claimClick);

    void OnFinalRewardClicked();

    /// <summary>Offers the premium track. False when the player has it.</summary>
    bool TryOpenPremiumOnRewardClicked();

    void OnRewardsClaimClick(BattlePassRewardBlock rewardClicked);
}

/// <summary>Which large rewards a season has at the end of its track.</summary>
public enum BattlePassConfiguration
{
    HasEndlessReward = 0,
    HasFinalReward = 1,
    HasBothRewards = 2,
    NoEndlessNoFinal = 3,
}
